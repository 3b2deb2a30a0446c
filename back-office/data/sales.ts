import type { StoreTables } from '../table'
import type { Id } from '@/records/reply'
import type { SaleRecord } from '@/records/sales'
import dayjs from 'dayjs'
import { table } from '../table'
import { customers, suppliers } from './channels'
import { sampleDeletedMachines, sampleMachines } from './stock'

declare module '../table' {
  interface StoreTables {
    /** A line for each machine that was sold. */
    sales: Table<SaleRecord & { tenantId: Id, sellUserId: Id }>
  }
}

/** Machines that were sold together share it. */
export const saleNumber = (count: number) => `XS${String(count).padStart(8, '0')}`

export function store(): Partial<StoreTables> {
  const sold = [...sampleMachines(), ...sampleDeletedMachines()].filter(({ machineStatus }) => machineStatus === 3)
  const sales = sold.map(({ machineId, purchaseAmount, purchaseTime }, at) => {
    // The first two machines went together.
    const sale = Math.max(at, 1)
    const sellTime = dayjs(purchaseTime).add(3, 'day').format('YYYY-MM-DD HH:mm:ss')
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
      createTime: sellTime,
      sellUserId: 1 + sale % 2,
      createBy: ['陈志强', '林小芳'][sale % 2],
      remark: sale % 3 === 0 ? '顺丰到付' : '',
      sellParentNo: saleNumber(sale),
    }
  })
  // The last two came back.
  const returned = sales.slice(-2).map(sale => ({
    ...sale,
    sellType: 2,
    returnTime: dayjs(sale.sellTime).add(1, 'day').format('YYYY-MM-DD HH:mm:ss'),
    refundAmount: sale.sellAmount,
    billAmount: sale.sellAmount,
  }))
  return { sales: table('sellId', [...sales.slice(0, -2), ...returned]) }
}
