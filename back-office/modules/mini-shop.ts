import type { Operations } from '../operation'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/store/getList': ({ own, user: { tenantId } }) => ok({ tenantId, storeName: own.tenants.get(tenantId).tenantName }),
}

export const company: Operations<'company'> = {
  'GET /erp/store/getList': ({ own }) => ok(own.miniShops.rows[0] ?? null),
  /** 1: nothing set yet, 2: set up. */
  'GET /erp/store/checkStore': ({ own }) => ok(own.miniShops.rows.length ? 2 : 1),
}
