/*
 * Handles what a store changes in its accessories: categories on two levels, the accessories filed
 * under them, and the pieces booked in for each shop. Both levels share one table, in which a row
 * with a oneCategoryId belongs to the second level, and an accessory carries the ids of both.
 * Stock is kept apart from the accessory, in one row of pieces per accessory and shop, which
 * booking in adds to and deleting the accessory clears away.
 */
import type { AccessoryRecord } from '../data/accessories'
import type { Clerk } from '../machines'
import type { Operations } from '../operation'
import type { AccessoryInbound, CategoryOrder, SavedAccessory } from '@/records/accessories'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import { piecesOf } from '../accessories'
import { sum } from '../amounts'
import { mayKnow } from '../machines'
import { ok, refuse } from '../reply'

/**
 * A name that is missing, empty or made of blanks is refused; any other is stored without the
 * blanks around it.
 */
const nameOf = ({ body: { categoryName } }: Clerk): string => categoryName?.trim() || refuse('请输入分类名称')

/** Behind those of the same level. */
const lastOf = ({ own }: Clerk, oneCategoryId?: Id) =>
  Math.max(-1, ...own.accessoryCategories.filter(row => String(row.oneCategoryId ?? '') === String(oneCategoryId ?? '')).map(({ sort }) => sort)) + 1

/**
 * Keeps "nothing entered" apart from zero: undefined and '' give '', while '0' gives 0 and '12.50'
 * gives 12.5.
 */
const amountOf = (typed: Amount | undefined) => typed === undefined || typed === '' ? '' : Number(typed)

/** What the editor sends besides is for its own use. */
const toRecord = ({ accessoryName, accessoryNo, img, oneCategoryId, twoCategoryId, productId, productName, repair, purchaseAmount, wholesaleAmount, retailAmount }: SavedAccessory): Omit<AccessoryRecord, 'id' | 'tenantId'> => ({
  accessoryName,
  accessoryNo,
  img,
  oneCategoryId,
  twoCategoryId: twoCategoryId || undefined,
  productId,
  productName,
  repair,
  purchaseAmount: amountOf(purchaseAmount),
  wholesaleAmount: amountOf(wholesaleAmount),
  retailAmount: amountOf(retailAmount),
})

export const store: Operations<'store'> = {
  'POST /erp/accessory/insertAccessoryOneCategory': (call) => {
    // Without a parent, lastOf looks at the first level only. Behind rows sorted 0, 1 and 2 the
    // new one gets 3; if there are none yet, the -1 in Math.max makes it 0.
    call.own.accessoryCategories.insert({ categoryName: nameOf(call), sort: lastOf(call) })
    return ok()
  },
  'POST /erp/accessory/insertAccessoryTwoCategory': (call) => {
    // The parent is looked up before anything is inserted, and the id stored is the one in its
    // row, not the one sent.
    const { id: oneCategoryId } = call.own.accessoryCategories.get(call.body.oneCategoryId)
    call.own.accessoryCategories.insert({ categoryName: nameOf(call), oneCategoryId, sort: lastOf(call, oneCategoryId) })
    return ok()
  },
  'POST /erp/accessory/updateAccessoryOneCategory': (call) => {
    call.own.accessoryCategories.get(call.body.id).categoryName = nameOf(call)
    return ok()
  },
  'POST /erp/accessory/updateAccessoryTwoCategory': (call) => {
    const { own, body } = call
    const category = own.accessoryCategories.get(body.id)
    const { id: oneCategoryId } = own.accessoryCategories.get(body.oneCategoryId)
    category.categoryName = nameOf(call)
    // Only a real change of parent gives a new place, otherwise every renaming would send the
    // category to the end of its list. lastOf runs before the assignment, so it counts the new
    // parent's rows without this one: behind 0 and 1 it gets 2.
    if (category.oneCategoryId !== oneCategoryId) {
      Object.assign(category, { oneCategoryId, sort: lastOf(call, oneCategoryId) })
      // What is filed under it moves along.
      own.accessories.update({ twoCategoryId: category.id }, { oneCategoryId })
    }
    return ok()
  },
  'POST /erp/accessory/deleteCategory': ({ own, body: { categoryId } }) => {
    // Deletes categories of either level, which is why accessories are searched by both of their
    // category fields. All checks come before the removal, so that no row is left pointing to a
    // category that is gone.
    const { id } = own.accessoryCategories.get(categoryId)
    if (own.accessoryCategories.some({ oneCategoryId: id }))
      refuse('该分类下有二级分类，不能删除')
    if (own.accessories.some({ oneCategoryId: id }) || own.accessories.some({ twoCategoryId: id }))
      refuse('该分类下有配件，不能删除')
    own.accessoryCategories.remove(id)
    return ok()
  },
  'POST /erp/accessory/updateCategorySort': ({ own, body }) => {
    // Takes the positions as they are sent. Categories that aren't in the list keep theirs.
    for (const { id, sort } of (body as CategoryOrder).categorySortList)
      own.accessoryCategories.update(id, { sort })
    return ok()
  },

  'GET /erp/accessory/getAccessoryNo': ({ own }) =>
    ok(`PJ${Math.max(0, ...own.accessories.rows.map(({ accessoryNo }) => Number(/^PJ(\d{1,12})$/.exec(accessoryNo)?.[1] ?? 0))) + 1}`),
  'POST /erp/accessory/insertAccessory': ({ own, body }) => ok(own.accessories.insert(toRecord(body)).id),
  'POST /erp/accessory/updateAccessory': ({ own, user, body }) => {
    const accessory = own.accessories.get(body.id)
    // Whoever may not see the cost leaves it as it is.
    const purchaseAmount = mayKnow(user, 'isCost') ? body.purchaseAmount : Number(body.purchaseAmount) || accessory.purchaseAmount
    // toRecord names every field that can be edited, so one that is absent from the body isn't
    // kept: it is overwritten with undefined, or with '' if it is an amount. The editor has to
    // send the whole accessory.
    Object.assign(accessory, toRecord({ ...body, purchaseAmount }))
    return ok()
  },
  'GET /erp/accessory/deleteAccessory/:id': ({ own, params }) => {
    const { id } = own.accessories.get(params.id)
    own.accessories.remove(id)
    // Pieces refer to their accessory by id only and have to go with it, or stock would remain
    // that belongs to nothing.
    own.accessoryPieces.remove({ accessoryId: id })
    return ok()
  },

  'POST /erp/accessory/insertAccessoryIn': (call) => {
    const { shopId, purchaseChannelId, accessoryList } = call.body as AccessoryInbound
    const { id: branch } = call.own.shops.get(shopId)
    // Shop and accessories are all looked up before the loop writes anything, so a lookup that
    // fails halfway through the list doesn't leave half a delivery booked.
    const rows = accessoryList.map(({ id, num, purchaseAmount }) => ({ accessory: call.own.accessories.get(id), count: Number(num), cost: Number(purchaseAmount) }))
    for (const { accessory: { id: accessoryId }, count, cost } of rows) {
      // The default is evaluated only if piecesOf finds nothing, so a row is inserted just for the
      // first delivery of an accessory to this shop.
      const [pieces = call.own.accessoryPieces.insert({ accessoryId, shopId: branch, residueNum: 0, totalCost: 0, channelIds: [] })] = piecesOf(call, accessoryId, branch)
      // The Set keeps a channel from being listed again each time it delivers.
      pieces.channelIds = [...new Set([...pieces.channelIds, purchaseChannelId])]
      pieces.residueNum += count
      // Rounded to cents before it is added, as products of decimals drift: 1.1 * 3 is
      // 3.3000000000000003 and goes in as '3.30'.
      pieces.totalCost = sum([pieces.totalCost, (cost * count).toFixed(2)])
    }
    return ok()
  },
}
