import type { Operations } from '../operation'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  'GET /erp/wallet/openStatus': ({ own }) => ok(own.wallets.rows[0]?.status ?? 4),
  'GET /erp/wallet/info': ({ own }) => ok(own.wallets.rows[0] ?? null),
}
