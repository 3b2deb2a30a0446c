import type { Operations } from '../operation'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  /** 0: open, 1: not opened yet, 2: only an administrator can open it. */
  'GET /erp/zvt/getShopAuth': ({ own, user }) =>
    ok(own.marketplaceShops.rows.length ? 0 : user.tenantAdminFlag ? 1 : 2, { isAdmin: user.tenantAdminFlag }),
}

export const company: Operations<'company'> = {
  /** 1: not opened yet, 2: open. */
  'GET /erp/erpZvtShop/checkZvtShop': ({ own }) => ok(own.marketplaceShops.rows.length ? 2 : 1),
}
