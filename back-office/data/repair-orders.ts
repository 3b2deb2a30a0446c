/*
 * Builds the sample repair orders of a store and the stock pieces that they hold. Each short row
 * names a product, its faults and three states; orders expands it with faultLine and part, which
 * read prices and costs from the fault and accessory samples. The lines are then numbered, and
 * store derives the held pieces from the finished orders, so both tables agree. Fault ids,
 * accessory names and product names in the rows have to match those other samples.
 */
import type { StoreTables } from '../table'
import type { FaultLine, RepairPart, WholeRepairOrder } from '@/records/repair'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { svgAddress } from '@/utils/common/addresses'
import { ago } from '../sample-time'
import { table } from '../table'
import { store as accessoryTables } from './accessories'
import { models } from './catalogue'
import { customers, suppliers } from './channels'
import { store as faultTables } from './repair-faults'
import { phonePicture } from './stock'

/**
 * A stored row carries none of these three amounts, so changing its lines leaves no outdated total
 * behind in it.
 */
export type RepairRecord = Omit<WholeRepairOrder, 'totalAmount' | 'receAmount' | 'grossProfit'> & { tenantId: Id }

/** The pieces that an order holds, and what they had cost the stock. */
interface HeldPieces {
  id: Id
  tenantId: Id
  orderId: Id
  accessoryId: Id
  shopId: Id | null
  num: number
  /**
   * For all pieces of the row together, not for a single one.
   */
  cost: number
}

declare module '../table' {
  interface StoreTables {
    repairOrders: Table<RepairRecord>
    repairPieces: Table<HeldPieces>
  }
}

/**
 * Id 25 gives WX00000025. An id of more than eight digits is kept whole.
 */
export const repairNumber = (id: Id) => `WX${String(id).padStart(8, '0')}`

/** Every line of every order has a number of its own. */
export const numbered = (orderId: Id, lines: FaultLine[]): FaultLine[] => lines.map((line, at) => {
  const id = Number(orderId) * 1000 + at + 1
  return { ...line, id, orderAccessoryVOList: line.orderAccessoryVOList?.map((part, place) => ({ ...part, id: id * 10 + place + 1 })) ?? [] }
})

const signature = svgAddress('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 250 100"><rect width="250" height="100" fill="#fff"/><path d="M34 30q26-6 40-4M54 14q4 40-20 62M56 44q12 18 26 24M112 22q-2 30-10 54M96 40q30-8 44-8M128 20q4 30-2 56M160 34q20-6 34-6M176 16q2 40-4 66q-8 0-14-10M190 50q10 12 22 18" fill="none" stroke="#222" stroke-width="4" stroke-linecap="round"/></svg>')

/**
 * The position decides the user id as well: index 0 is user 1 and index 1 is user 2, so a changed
 * order has to be matched wherever these ids are used.
 */
const repairers = ['陈志强', '林小芳']

function faultLine(faultId: number, at: number, more: Partial<FaultLine> = {}): FaultLine {
  // The id is the fault's position in the flattened price list, so 1 is 外屏碎裂 and 6 is 不开机.
  const { itemName, price, warrantyDay, disclaimers } = faultTables().faults!.get(faultId)
  // Fault 6 has no price: price stays null, but Number(null) is 0, so 260 is charged. Anything in
  // more replaces the values above it.
  return {
    itemId: faultId,
    itemName,
    price,
    actualPrice: Number(price) || 260,
    warrantyDay,
    repairUserId: at % 2 + 1,
    employeeName: repairers[at % 2],
    faultCostAmount: '',
    disclaimers,
    orderAccessoryVOList: [],
    ...more,
  }
}

function part(accessoryName: string, useNum: number): RepairPart {
  // The accessory is found by its name, so a rename in the accessory sample has to be repeated
  // here. The cost taken from it is for one piece and is multiplied by useNum only when the held
  // pieces are worked out.
  const { id: accessoryId, accessoryNo, purchaseAmount } = accessoryTables().accessories!.get({ accessoryName })
  return { accessoryId, accessoryName, accessoryNo, shopId: 1, shopName: '华强北总店', accessoryCostAmount: purchaseAmount, useNum }
}

/**
 * Lines given in special replace those that would be made from faults, so the fault numbers of
 * such a row have no effect on the order.
 */
type Row = [days: number, productName: string, faults: number[], state: [custody: number, progress: number, payment: number], special?: Partial<RepairRecord>]

/** The newest first. */
const rows = (): Row[] => [
  [0, 'iPhone 13', [1, 4], [2, 5, 1], {
    notes: '屏幕显示/触摸异常，充电/电池异常',
    frontAmount: 100,
    orderFaultVOList: [
      faultLine(1, 0, { orderAccessoryVOList: [part('iPhone 13 屏幕总成', 1)], faultCostAmount: 20 }),
      faultLine(4, 1, { orderAccessoryVOList: [part('iPhone 13 电池', 1), { accessoryName: '电池胶', accessoryCostAmount: 2, useNum: 2, custom: true }] }),
    ],
  }],
  [0, 'iPhone 12', [], [2, 1, 1], { notes: '软件/系统异常' }],
  [0, 'Mate 60 Pro', [2], [2, 2, 1], { imageLists: [phonePicture('雅川青'), phonePicture('雅川青', -24)], notes: '外观异常' }],
  [0, 'iPhone 11', [4], [1, 6, 2]],
  [1, '小米14', [5], [2, 3, 1], { frontAmount: 50 }],
  [1, 'iPhone 14 Pro', [2], [2, 6, 2], { stayMachineSign: signature, takeMachineSign: signature }],
  [1, 'iPhone 13 Pro', [6], [2, 4, 1]],
  [2, 'iPhone 12 Pro', [3], [1, 6, 2], { channelPhone: '', imei: '' }],
  [3, 'Pura 70 Pro', [1], [2, 3, 1], { frontAmount: 200 }],
  [4, 'iPhone 13', [4], [3, 6, 2], {
    stayMachineSign: signature,
    takeMachineSign: signature,
    orderFaultVOList: [faultLine(4, 1, { orderAccessoryVOList: [part('iPhone 13 电池', 1)] })],
  }],
  [5, 'iPhone 15', [1], [3, 6, 2], { orderFaultVOList: [faultLine(1, 0, { faultCostAmount: 120 })] }],
  [6, 'Redmi K70', [5], [1, 6, 2]],
  [8, 'iPhone 11', [4], [3, 6, 1]],
  [10, 'iPhone 14', [2, 3], [3, 6, 2], { orderFaultVOList: [faultLine(2, 1, { faultCostAmount: 310 }), faultLine(3, 0, { faultCostAmount: 95 })] }],
  [12, 'X100 Pro', [7], [3, 4, 2]],
  [14, 'iPhone 12 mini', [4], [1, 6, 2]],
  [17, 'iPhone 13 mini', [1], [3, 6, 2]],
  [20, 'Galaxy S24', [2], [3, 6, 2]],
  [24, 'iPhone 15 Pro', [1], [1, 6, 2]],
  [28, 'nova 12 Pro', [5], [3, 6, 2]],
  [32, 'iPhone 11 Pro', [4], [3, 6, 2]],
  [37, 'iPhone 14 Plus', [3], [1, 6, 2], { orderFaultVOList: [faultLine(3, 1, { faultCostAmount: 140 })] }],
  [43, 'iPad Air 第5代', [1], [3, 6, 2]],
  [49, 'Magic6 Pro', [4], [3, 6, 2]],
  [58, 'iPhone 12', [1, 4], [3, 6, 2]],
]

function orders() {
  const samples = rows()
  return samples.map(([days, productName, faults, [stayMachineStatus, repairStatus, payStatus], special], at): RepairRecord => {
    // Rows run from newest to oldest, so ids count down from 25 to 1. The reversal at the end then
    // puts them in ascending order.
    const id = samples.length - at
    const customer = at % customers.length
    // The first four orders share day 0, and the second argument, 5, 25, 45 and 65 in turn, tells
    // them apart.
    const orderTime = ago(days, at % 4 * 20 + 5)
    const lines = special?.orderFaultVOList ?? faults.map(fault => faultLine(fault, at))
    // Defaults come first so that special can override them, and the numbered lines come after
    // special, or its lines without ids would win. The amount is summed only for payStatus 2: the
    // oldest order, with faults 1 and 4, gets 280 + 159 = 439. Customer ids continue after those
    // of the suppliers. A custody state of 3 sets takeTime three hours after orderTime.
    return {
      id,
      tenantId: 1,
      orderNo: repairNumber(id),
      orderTime,
      channelId: suppliers.length + customer + 1,
      channelName: customers[customer][0],
      channelPhone: customers[customer][1],
      source: at % 5 + 1,
      productId: models.find(({ zvProductName }) => zvProductName === productName)!.zvProductId,
      productName,
      imei: `3567${String(11200345678 + at * 7919)}`,
      password: at % 3 ? '' : '135790',
      notes: '',
      frontAmount: '',
      stayMachineStatus,
      repairStatus,
      payStatus,
      actualAmount: payStatus === 2 ? lines.reduce((sum, { actualPrice }) => sum + Number(actualPrice), 0) : null,
      createBy: repairers[at % 2],
      takeTime: stayMachineStatus === 3 ? dayjs(orderTime).add(3, 'hour').format('YYYY-MM-DD HH:mm:ss') : null,
      imageLists: null,
      stayMachineSign: null,
      takeMachineSign: null,
      ...special,
      orderFaultVOList: numbered(id, lines),
    }
  }).reverse()
}

export function store(): Partial<StoreTables> {
  const samples = orders()
  // Parts without an accessoryId, such as 电池胶, hold nothing in stock and drop out. The assertion
  // on the list holds because numbered gives every line one. Order 16 comes first with its
  // battery, then order 25 with a screen and a battery, so the pieces get the ids 1 to 3.
  const held = samples.flatMap(({ id: orderId, orderFaultVOList }) => orderFaultVOList
    .flatMap(({ orderAccessoryVOList }) => orderAccessoryVOList!)
    .filter(({ accessoryId }) => accessoryId)
    .map(({ accessoryId, shopId, useNum, accessoryCostAmount }) =>
      ({ tenantId: 1, orderId, accessoryId: accessoryId!, shopId: shopId!, num: useNum, cost: Number(accessoryCostAmount) * useNum })))
  return {
    repairOrders: table('id', samples),
    repairPieces: table('id', held.map((pieces, at) => ({ id: at + 1, ...pieces }))),
  }
}
