/*
 * Answers one configuration key, putting its stored value in the reply's msg.
 */
import type { Operations } from '../operation'
import { ok } from '../reply'

export const both: Operations = {
  'GET /system/config/configKey/:key': ({ all, params }) => ok(null, { msg: all.configuration.find(params.key)?.configValue ?? '' }),
}
