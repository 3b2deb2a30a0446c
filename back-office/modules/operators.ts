import type { Operations } from '../operation'
import type { SubUser } from '@/records/operators'
import { sameId } from '@/utils/common/ids'
import { ok } from '../reply'

export const store: Operations<'store'> = {
  'GET /system/user/getSubUserList': ({ own, query: { userId } }) => ok(own.users.rows
    .filter(user => !userId || sameId(user.userId, userId))
    .map(({ phonenumber, tenantAdmin, shopId, ...user }): SubUser => ({
      ...user,
      phone: phonenumber,
      relationship: '',
      isTenAdmin: tenantAdmin,
      shopIds: shopId,
      shopNames: shopId.flatMap(id => own.shops.find(id)?.shopName ?? []),
    }))),
}
