import type { Operations } from '../operation'
import { lookupPrices } from '../data/lookups'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/ldx/getScore': ({ own }) => ok({ score: own.points.rows[0]?.score ?? 0 }),
  'GET /erp/ldx/consumeConfig': () => ok(lookupPrices),
}
