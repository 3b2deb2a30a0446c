/*
 * Books a sale that may hold both machines and accessories. What the lines have in common is
 * worked out once, then accessories are taken from stock and recorded, then machines are marked,
 * taken off their listings and recorded. The records go to two tables and are tied together by one
 * sale number, which the caller gets back.
 */
import type { MachineRecord } from './data/stock'
import type { Clerk } from './machines'
import type { SoldAccessoryLine } from '@/records/baskets'
import type { Amount } from '@/records/money'
import type { OutboundRequest } from '@/records/sales'
import { now } from '@/utils/common/times'
import { accessoryOf, takePieces } from './accessories'
import { kept } from './amounts'
import { saleNumber } from './data/sales'
import { withdrawListing } from './listings'
import { leaveMarketplace } from './marketplace'
import { ok } from './reply'

interface Line { sellAmount: Amount, otherAmount?: Amount }

/** Books out what goes out at once. It shares a number, which is the answer. */
export function recordSale(
  call: Clerk,
  { paymentStatus, sellChannelId, sellChannelIdStr, outboundDate, remark }: Omit<OutboundRequest, 'machineIds' | 'sellAmount'>,
  machines: (Line & { machine: MachineRecord })[],
  accessories: SoldAccessoryLine[] = [],
) {
  const { own, all, user } = call
  // An empty date counts as none, hence || and not ??.
  const sellTime = outboundDate || now()
  // Built before the loops because the number depends on how many sales both tables hold: with 10
  // machine sales and 5 accessory sales it is made from 116. Worked out inside a loop, it would
  // change with each line inserted.
  const sale = {
    collectionStatus: Number(paymentStatus),
    sellChannelId,
    sellChannelName: own.channels.find(sellChannelId)?.channelName ?? sellChannelIdStr,
    sellTime,
    sellUserId: user.userId,
    remark: remark ?? '',
    sellParentNo: saleNumber(all.sales.rows.length + all.accessorySales.rows.length + 101),
  }
  for (const { accessoryManagementId, sellNum, shopId, sellAmount, otherAmount, isGift } of accessories) {
    const { accessoryName, accessoryNo, oneCategoryName } = accessoryOf(call, own.accessories.get(accessoryManagementId))
    // Runs before the insert because the record needs the cost that it returns.
    const cost = takePieces(call, accessoryManagementId, Number(sellNum), shopId)
    own.accessorySales.insert({
      ...sale,
      accessoryId: accessoryManagementId,
      accessoryName,
      accessoryNo,
      oneCategoryName,
      sellNum: Number(sellNum),
      sellAmount,
      otherAmount: kept(otherAmount),
      isGift,
      cost,
      sellUserName: user.userName,
    })
  }
  for (const { machine, sellAmount, otherAmount } of machines) {
    // Changes the caller's object in place, with no update of the table, so it has to be the
    // stored row and not a copy.
    machine.machineStatus = 3
    withdrawListing(call, machine.machineId)
    leaveMarketplace(call, machine.machineId, 2)
    own.sales.insert({
      ...sale,
      machineId: machine.machineId,
      sellType: 1,
      sellAmount: kept(sellAmount),
      otherAmount: kept(otherAmount),
      createTime: now(),
      createBy: user.userName,
    })
  }
  return ok(sale.sellParentNo)
}
