import type { AccessoryRecord } from './data/accessories'
import type { Clerk } from './machines'
import type { WholeAccessory } from '@/records/accessories'
import type { Id } from '@/records/reply'
import type { WholeAccessorySale } from '@/records/sales'
import { fenToYuan, yuanToFen } from '@/utils/common/amounts'
import { holdsId } from '@/utils/common/ids'
import { mask, sum } from './amounts'
import { mayKnow } from './machines'
import { refuse } from './reply'

/** The pieces of an accessory, in all branches or in one. */
export const piecesOf = ({ own }: Clerk, accessoryId: Id, shopId?: Id) =>
  own.accessoryPieces.filter(shopId ? { accessoryId, shopId } : { accessoryId })

/** An accessory as the user may see it, with what all branches have of it, or one. */
export function accessoryOf(call: Clerk, record: AccessoryRecord, shopId?: Id): WholeAccessory {
  const { own, user } = call
  const pieces = piecesOf(call, record.id, shopId)
  const sees = mayKnow(user, 'isCost')
  const nameOf = (id?: Id) => (id && own.accessoryCategories.find(id)?.categoryName) || ''
  return {
    ...record,
    oneCategoryName: nameOf(record.oneCategoryId),
    twoCategoryName: nameOf(record.twoCategoryId),
    invNum: sum(pieces.map(({ residueNum }) => residueNum)),
    totalCost: sees ? sum(pieces.map(({ totalCost }) => totalCost)) : mask,
    purchaseAmount: sees ? record.purchaseAmount : mask,
  }
}

/** How many pieces are left, in all branches or in one. */
export const leftOf = (call: Clerk, accessoryId: Id, shopId?: Id | null) =>
  sum(piecesOf(call, accessoryId, shopId ?? undefined).map(({ residueNum }) => residueNum))

/** Nobody sells more than there is. */
export function refuseShortage(call: Clerk, accessoryId: Id, count: number, shopId?: Id | null) {
  if (!(count > 0) || leftOf(call, accessoryId, shopId) < count)
    refuse(`${call.own.accessories.get(accessoryId).accessoryName}库存不足`)
}

/** What one branch gives. */
function take(pieces: ReturnType<typeof piecesOf>[number], count: number): number {
  const cost = count === pieces.residueNum ? Number(pieces.totalCost) : sum([(Number(pieces.totalCost) * count / pieces.residueNum).toFixed(2)])
  pieces.residueNum -= count
  pieces.totalCost = sum([pieces.totalCost, -cost])
  return cost
}

/**
 * Takes pieces out of stock at their average cost, and answers what they had cost. Without a branch they come from the user's
 * own first.
 */
export function takePieces(call: Clerk, accessoryId: Id, count: number, shopId?: Id | null): number {
  const isOwn = ({ shopId }: { shopId: Id }) => holdsId(call.user.shopId, shopId)
  const branches = piecesOf(call, accessoryId, shopId ?? undefined).sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)))
  let left = count
  return sum(branches.filter(({ residueNum }) => residueNum).map((pieces) => {
    const taken = Math.min(left, pieces.residueNum)
    left -= taken
    return taken && take(pieces, taken)
  }))
}

/** Gives pieces back to their branch at what they had cost. */
export function returnPieces(call: Clerk, accessoryId: Id, count: number, cost: number, shopId?: Id | null) {
  const [pieces] = piecesOf(call, accessoryId, shopId ?? undefined)
  // The accessory may have been deleted meanwhile.
  if (pieces)
    Object.assign(pieces, { residueNum: pieces.residueNum + count, totalCost: sum([pieces.totalCost, cost]) })
}

/** All its pieces together; a gift costs nothing. */
export const paidFor = ({ isGift, sellAmount, sellNum }: Pick<WholeAccessorySale, 'isGift' | 'sellAmount' | 'sellNum'>) =>
  isGift === 2 ? 0 : fenToYuan(yuanToFen(sellAmount, 'number') * sellNum, 'number')
