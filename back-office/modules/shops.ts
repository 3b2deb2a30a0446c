/*
 * Lists a store's shops, marks those where the user works, and lets an administrator add, rename
 * or delete them. The first of the user's shops counts as the default.
 */
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import { holdsId, sameId } from '@/utils/common/ids'
import { refuseOthersThanAdministrator } from '../machines'
import { ok, refuse } from '../reply'

/** Where the user works. */
export const shopsOf = ({ own, user }: Clerk) => own.shops.filter(({ id }) => holdsId(user.shopId, id))

export const store: Operations<'store'> = {
  'GET /system/shop/getList': ({ own }) => ok(own.shops.rows),
  'GET /system/shop/getUserShopList': ({ own, user }) =>
    ok(own.shops.rows.map(shop => ({ ...shop, ownerShop: holdsId(user.shopId, shop.id) }))),
  'GET /system/shop/getUserShops': call => ok(shopsOf(call).map((shop, at) => ({ ...shop, isDefault: at === 0 }))),
  'POST /system/shop/insertOrUpdate': (call) => {
    refuseOthersThanAdministrator(call)
    const { own, user, body: { id, shopName } } = call
    if (!shopName)
      refuse('请输入分店名称')
    if (id) {
      // Machines carry a copy of the shop's name, so a rename has to reach them too.
      own.shops.get(id).shopName = shopName
      own.machines.update({ shopId: id }, { shopName })
    }
    else {
      // Whoever adds a shop works there from then on.
      user.shopId = [...user.shopId, own.shops.insert({ shopName }).id]
    }
    return ok()
  },
  'DELETE /system/shop/del/:id': (call) => {
    refuseOthersThanAdministrator(call)
    const { own, params: { id } } = call
    // Both stock checks come before the removal, so a refusal changes nothing.
    if (own.machines.some({ machineStatus: 2, shopId: id }))
      refuse('该门店还有库存机器，不能删除')
    // Pieces with nothing left don't hold the shop back.
    if (own.accessoryPieces.filter({ shopId: id }).some(({ residueNum }) => residueNum))
      refuse('该门店还有库存配件，不能删除')
    own.shops.remove(own.shops.get(id).id)
    // Otherwise users would keep the id of a shop that no longer exists.
    own.users.rows.forEach(user => user.shopId = user.shopId.filter(shop => !sameId(shop, id)))
    return ok()
  },
}
