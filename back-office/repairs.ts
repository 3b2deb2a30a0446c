/*
 * Prepares repair orders for reading and storing, and moves their parts in and out of stock.
 * `faultLinesOf` checks and trims the lines sent, `refuseMissingParts` compares them with the
 * stock without writing, and `exchangeParts` then does the moving. The pieces an order holds stand
 * in `repairPieces`, with the cost at which they were taken. `repairOf` goes the other way and
 * masks costs and profit for users who may not see them.
 */
import type { RepairRecord } from './data/repair-orders'
import type { Clerk } from './machines'
import type { FaultLine, RepairPart, WholeRepairOrder } from '@/records/repair'
import type { Id } from '@/records/reply'
import { fenToYuan, yuanToFen } from '@/utils/common/amounts'
import { sameId } from '@/utils/common/ids'
import { leftOf, returnPieces, takePieces } from './accessories'
import { kept, mask, sum } from './amounts'
import { mayKnow } from './machines'
import { groups, onDays } from './matching'
import { refuse } from './reply'

/**
 * The parts of all lines in one list; a line without parts adds none.
 */
const partsOf = (lines: FaultLine[]) => lines.flatMap(({ orderAccessoryVOList }) => orderAccessoryVOList ?? [])

function profitOf({ payStatus, frontAmount, actualAmount, orderFaultVOList: lines }: RepairRecord) {
  // Only an order with `payStatus` 2 has a profit. Null stays null for every user in `repairOf`,
  // whereas a real profit may be masked.
  if (payStatus !== 2)
    return null
  // Multiplied in whole fen, as yuan would gather rounding errors: 1.1 × 3 gives
  // 3.3000000000000003, but 110 × 3 is exactly 330.
  const parts = partsOf(lines).map(({ accessoryCostAmount, useNum }) => fenToYuan(yuanToFen(accessoryCostAmount, 'number') * useNum, 'number'))
  const costs = sum([...parts, ...lines.map(({ faultCostAmount }) => faultCostAmount ?? 0)])
  return sum([frontAmount, actualAmount ?? 0, -costs])
}

/** An order as the user may see it, with what there is now of its parts. */
export function repairOf(call: Clerk, record: RepairRecord): WholeRepairOrder {
  const { own, user } = call
  const sees = mayKnow(user, 'isCost')
  const totalAmount = sum(record.orderFaultVOList.map(({ actualPrice }) => actualPrice ?? 0))
  // Reckoned from the stored record, before any cost is masked; a mask can't be added up.
  const grossProfit = profitOf(record)
  // Parts without an `accessoryId` aren't in the catalogue, so there is no stock to look up and
  // they pass unchanged.
  const shown = (part: RepairPart) => part.accessoryId
    ? { ...part, invNum: leftOf(call, part.accessoryId, part.shopId), accessoryCostAmount: sees ? part.accessoryCostAmount : mask }
    : part
  // The totals are derived at each reading: lines of 300 with 100 paid in front leave a
  // `receAmount` of 200. A repairer's current name goes before the one written on the line.
  return {
    ...record,
    totalAmount,
    receAmount: sum([totalAmount, -Number(record.frontAmount)]),
    grossProfit: grossProfit === null || sees ? grossProfit : mask,
    orderFaultVOList: record.orderFaultVOList.map(line => ({
      ...line,
      repairUserName: (line.repairUserId && own.users.find(line.repairUserId)?.userName) || line.employeeName,
      orderAccessoryVOList: line.orderAccessoryVOList?.map(shown),
    })),
  }
}

export const repairsOn = (call: Clerk, from: string, to: string) =>
  call.own.repairOrders.filter(({ orderTime }) => onDays(from, to, orderTime)).map(order => repairOf(call, order))

/** Lines as they are stored. A cost that the user may not see is what it was, or what the catalogue knows. */
export function faultLinesOf({ own, user }: Clerk, lines: FaultLine[] = [], before: FaultLine[] = []): FaultLine[] {
  // The order's earlier cost goes first, so that a later change in the catalogue doesn't alter an
  // order that is merely edited.
  const known = (accessoryId: Id) =>
    partsOf(before).find(part => sameId(part.accessoryId, accessoryId))?.accessoryCostAmount ?? own.accessories.find(accessoryId)?.purchaseAmount
  // A cost that reads as a number other than 0 is taken as sent. Otherwise a user without sight of
  // costs gets the known one, while for a user who sees them an emptied field means 0.
  const costOf = ({ accessoryId, accessoryCostAmount }: RepairPart) =>
    Number(accessoryCostAmount) || (accessoryId && !mayKnow(user, 'isCost') && known(accessoryId)) || 0
  return lines.map(({ itemId = null, itemName, price, actualPrice, warrantyDay, repairUserId, employeeName, faultCostAmount, disclaimers, coustom, orderAccessoryVOList }) => {
    if (!itemName)
      refuse('故障名称不可为空')
    // Empty text needs its own test, because `Number('')` is 0 and would pass. The negated
    // comparison also catches NaN, so missing and unreadable amounts are refused; 0 is allowed.
    if (actualPrice === '' || !(Number(actualPrice ?? Number.NaN) >= 0))
      refuse('实收价格不正确')
    if (orderAccessoryVOList?.some(({ useNum }) => !(Number(useNum) > 0)))
      refuse('请填写配件数量')
    // Fields are picked by name, so what `repairOf` adds for display, such as `invNum`, isn't
    // stored when a screen sends it back.
    return {
      itemId,
      itemName,
      price: kept(price),
      actualPrice: Number(actualPrice),
      warrantyDay: kept(warrantyDay),
      repairUserId,
      employeeName,
      faultCostAmount: kept(faultCostAmount),
      disclaimers,
      coustom,
      orderAccessoryVOList: orderAccessoryVOList?.map(part => ({
        accessoryId: part.accessoryId,
        accessoryName: part.accessoryName,
        accessoryNo: part.accessoryNo,
        shopId: part.shopId,
        shopName: part.shopName,
        accessoryCostAmount: costOf(part),
        useNum: Number(part.useNum),
        custom: part.custom,
      })),
    }
  })
}

/** What these lines take out of each branch. */
const needsOf = (lines: FaultLine[]) =>
  groups(partsOf(lines).filter(({ accessoryId }) => accessoryId), ({ accessoryId, shopId }) => `${accessoryId} ${shopId}`, parts =>
    ({ accessoryId: parts[0].accessoryId!, shopId: parts[0].shopId ?? null, accessoryName: parts[0].accessoryName, num: sum(parts.map(({ useNum }) => useNum)) }))

/** All that is short is named at once. What the order already holds is there for it. */
export function refuseMissingParts(call: Clerk, lines: FaultLine[], orderId: Id = '') {
  const held = call.own.repairPieces.filter(pieces => sameId(pieces.orderId, orderId))
  // `needsOf` has already added up lines that want the same part from the same branch. With 1 in
  // stock and 2 held, a need of 3 passes and 4 is short.
  const short = needsOf(lines).filter(({ accessoryId, shopId, num }) => {
    // Branches are compared as text, so that 5 matches "5" and no branch matches no branch.
    const has = sum(held.filter(pieces => sameId(pieces.accessoryId, accessoryId) && String(pieces.shopId) === String(shopId)).map(({ num }) => num))
    return leftOf(call, accessoryId, shopId) + has < num
  })
  if (short.length)
    refuse(short.map(({ accessoryName }) => `${accessoryName}库存不足`).join())
}

/** The order gives back what it held, and takes what its lines need now. */
export function exchangeParts(call: Clerk, orderId: Id, lines: FaultLine[]) {
  const { own } = call
  // Giving back comes first: with none left in stock and 2 held, an order that still needs 2 could
  // otherwise not take them. Each piece returns at the cost noted when it was taken.
  for (const { accessoryId, num, cost, shopId } of own.repairPieces.remove({ orderId }))
    returnPieces(call, accessoryId, num, cost, shopId)
  for (const { accessoryId, shopId, num } of needsOf(lines))
    own.repairPieces.insert({ orderId, accessoryId, shopId, num, cost: takePieces(call, accessoryId, num, shopId) })
}
