/*
 * Answers a banner request with the banners whose type equals the query's text.
 */
import type { Operations } from '../operation'
import { ok } from '../reply'

export const both: Operations = {
  'GET /system/sysBannerInfo/list': ({ all, query }) => ok(all.banners.filter(({ type }) => String(type) === query.type)),
}
