import type { AccessoryRecord } from './data/accessories'
import type { Clerk } from './machines'
import type { Accessory } from '@/records/accessories'
import type { Id } from '@/records/reply'
import { mask, sum } from './amounts'
import { refuse } from './reply'

/** The pieces of an accessory, in all branches or in one. */
export const piecesOf = ({ own }: Clerk, accessoryId: Id, shopId?: Id) =>
  own.accessoryPieces.filter(shopId ? { accessoryId, shopId } : { accessoryId })

/** An accessory as the user may see it, with what all branches have of it, or one. */
export function accessoryOf(call: Clerk, record: AccessoryRecord, shopId?: Id): Accessory {
  const { own, user } = call
  const pieces = piecesOf(call, record.id, shopId)
  const mayKnow = user.allAuth === 1 || user.isCost === 1
  const nameOf = (id?: Id) => (id && own.accessoryCategories.find(id)?.categoryName) || ''
  return {
    ...record,
    oneCategoryName: nameOf(record.oneCategoryId),
    twoCategoryName: nameOf(record.twoCategoryId),
    invNum: sum(pieces.map(({ residueNum }) => residueNum)),
    totalCost: mayKnow ? sum(pieces.map(({ totalCost }) => totalCost)) : mask,
    purchaseAmount: mayKnow ? record.purchaseAmount : mask,
  }
}

/** Takes pieces out of a branch at their average cost, and answers what they had cost. */
export function takePieces(call: Clerk, accessoryId: Id, count: number, shopId: Id): number {
  const [kept] = piecesOf(call, accessoryId, shopId)
  if (!kept || kept.residueNum < count)
    refuse(`${call.own.accessories.get(accessoryId).accessoryName}库存不足`)
  const cost = count === kept.residueNum ? Number(kept.totalCost) : sum([(Number(kept.totalCost) * count / kept.residueNum).toFixed(2)])
  kept.residueNum -= count
  kept.totalCost = sum([kept.totalCost, -cost])
  return cost
}
