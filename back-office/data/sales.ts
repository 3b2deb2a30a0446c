/*
 * Makes the sample sales of a store, one table for machines and one for accessories. Machine sales
 * are derived from the stock samples, so their prices and times follow each machine's purchase,
 * while accessory sales come from a short list and take names and costs from the accessory sample.
 * Customers and sellers are dealt out in turn by position. Adding a sold machine early in the
 * stock therefore changes the sales after it.
 */
import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { WholeAccessorySale, WholeSaleRecord } from '@/records/sales'
import dayjs from 'dayjs'
import { ago } from '../sample-time'
import { table } from '../table'
import { store as accessoryTables } from './accessories'
import { customers, suppliers } from './channels'
import { sampleDeletedMachines, sampleMachines, sampleSoldMachines } from './stock'

declare module '../table' {
  interface StoreTables {
    /** A line for each machine that was sold. */
    sales: Table<WholeSaleRecord & { tenantId: Id, sellUserId: Id }>
    /** A line for each accessory. `cost` is that of all its pieces. */
    accessorySales: Table<Omit<WholeAccessorySale, 'totalSellAmount' | 'totalCost' | 'grossProfit'> & { tenantId: Id, sellUserId: Id, accessoryId: Id, cost: number }>
  }
}

/** Machines that were sold together share it. */
export const saleNumber = (count: number) => `XS${String(count).padStart(8, '0')}`

/**
 * The ids have to exist in the accessory sample. A row without a last number gets isGift 1.
 */
const soldAccessories: [accessoryId: number, sellAmount: number, sellNum: number, days: number, isGift?: number][] = [
  [1, 49, 1, 0],
  [13, 20, 2, 0, 2],
  [16, 59, 1, 1],
  [17, 25, 3, 2],
  [10, 89, 1, 6],
  [18, 149, 1, 14],
  [14, 15, 4, 33],
]

/**
 * Sale numbers start at XS00000100 here and at 1 for machines, so the two stay apart for up to 100
 * machine sales.
 */
function accessorySales() {
  const { accessories, accessoryCategories } = accessoryTables()
  return soldAccessories.map(([accessoryId, sellAmount, sellNum, days, isGift = 1], at) => {
    const { accessoryName, accessoryNo, oneCategoryId, purchaseAmount } = accessories!.get(accessoryId)
    // The same remainder gives sellChannelId below; if only one were changed, name and id would
    // mean different customers.
    const [sellChannelName] = customers[at % customers.length]
    return {
      id: at + 1,
      tenantId: 1,
      accessoryId,
      accessoryName,
      accessoryNo,
      oneCategoryName: accessoryCategories!.get(oneCategoryId).categoryName,
      sellAmount,
      sellNum,
      cost: Number(purchaseAmount) * sellNum,
      otherAmount: '',
      isGift,
      collectionStatus: at === 3 ? 1 : 2,
      sellChannelId: suppliers.length + at % customers.length + 1,
      sellChannelName,
      sellTime: ago(days, (at + 1) * 60),
      sellUserId: 1 + at % 2,
      sellUserName: ['陈志强', '林小芳'][at % 2],
      remark: '',
      sellParentNo: saleNumber(100 + at),
    }
  })
}

export function store(): Partial<StoreTables> {
  const sold = [...sampleMachines(), ...sampleDeletedMachines()].filter(({ machineStatus }) => machineStatus === 3)
  // Taken before the machines of sampleSoldMachines are added, so the returns come from the end of
  // the stock's own sold machines.
  const cameBack = sold.slice(-2)
  const sales = [...sold, ...sampleSoldMachines()].map(({ machineId, purchaseAmount, purchaseTime }, at) => {
    // The first two machines went together.
    const sale = Math.max(at, 1)
    const sellTime = dayjs(purchaseTime).add(3, 'day').format('YYYY-MM-DD HH:mm:ss')
    // Customer, seller and number depend on sale, not on at: positions 0 and 1 both have 1 and so
    // share XS00000001, while each keeps its own sellId. A machine bought for 1000 sells for 1130.
    return {
      sellId: at + 1,
      tenantId: 1,
      machineId,
      sellType: 1,
      sellAmount: Math.round(Number(purchaseAmount) * 1.13),
      otherAmount: sale % 3 === 2 ? 15 : '',
      collectionStatus: sale % 4 === 2 ? 1 : 2,
      sellChannelId: suppliers.length + sale % customers.length + 1,
      sellChannelName: customers[sale % customers.length][0],
      sellTime,
      // Entered a little later.
      createTime: dayjs(sellTime).add(20, 'minute').format('YYYY-MM-DD HH:mm:ss'),
      sellUserId: 1 + sale % 2,
      createBy: ['陈志强', '林小芳'][sale % 2],
      remark: sale % 3 === 0 ? '顺丰到付' : '',
      sellParentNo: saleNumber(sale),
    }
  })
  // Keeps the sale as it was and adds the return a day later, with the full selling price as the
  // refund.
  const returned = (sale: typeof sales[number]) => ({
    ...sale,
    sellType: 2,
    returnTime: dayjs(sale.sellTime).add(1, 'day').format('YYYY-MM-DD HH:mm:ss'),
    refundAmount: sale.sellAmount,
    billAmount: sale.sellAmount,
  })
  // Returns are matched by machineId, because the sales are new objects and not the machines in
  // cameBack.
  return {
    sales: table('sellId', sales.map(sale => cameBack.some(({ machineId }) => machineId === sale.machineId) ? returned(sale) : sale)),
    accessorySales: table('id', accessorySales()),
  }
}
