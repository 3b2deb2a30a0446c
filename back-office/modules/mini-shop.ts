import type { Operations } from '../operation'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/store/getList': ({ own, user: { tenantId } }) => ok({ tenantId, storeName: own.tenants.get(tenantId).tenantName }),
}
