import type { CompanyMachineRecord } from './company-stock'
import type { CostAdjustmentDetail } from '@/records/purchase'
import type { Id } from '@/records/reply'
import { adjustReasons } from '@/utils/common/adjust-reasons'
import { groups } from '../matching'

/** Its state, its time and its amounts are those of its machines. */
export interface PurchaseRecord {
  /** What its machines call it. */
  purchaseParentId: string
  tenantId: Id
  /** The supplier. */
  channelId: Id
  bankAccountId: Id
  /** Of the package. */
  logisticsNo: string
  remark: string
  /** 5 was purchased; others come back. */
  arrivalType: number
}

export type AdjustmentRecord
  = & Pick<CostAdjustmentDetail, 'adjustType' | 'adjustReason' | 'createTime' | 'createBy' | 'beforeAmount' | 'afterAmount' | 'remark'>
    & { id: Id, tenantId: Id, orderId: Id }

declare module '../table' {
  interface CompanyTables {
    purchases: Table<PurchaseRecord>
    /** The corrections of costs and incomes, a row a machine. */
    adjustments: Table<AdjustmentRecord>
  }
}

export const samplePurchases = (machines: CompanyMachineRecord[]) =>
  groups(machines, ({ tenantId, purchaseParentId }) => `${tenantId} ${purchaseParentId}`, ([first]): PurchaseRecord => ({
    purchaseParentId: first.purchaseParentId,
    tenantId: first.tenantId,
    channelId: first.purchaseChannelId,
    bankAccountId: '',
    logisticsNo: first.status === 215 || Number(first.orderId) % 5 === 0 ? '' : `SF14${88001300 + Number(first.orderId) * 17}`,
    remark: '',
    arrivalType: 5,
  }))

/** A machine remembers its last one. */
export const sampleAdjustments = (machines: CompanyMachineRecord[]) => machines
  .filter(({ adjustedTime }) => adjustedTime)
  .toSorted((one, other) => one.adjustedTime.localeCompare(other.adjustedTime))
  .map(({ tenantId, orderId, adjustUser, adjustReason, topAmount, adjustedAmount, adjustedTime }, at): AdjustmentRecord => {
    const { code, adjustType } = adjustReasons.find(({ name }) => name === adjustReason)!
    return {
      id: at + 1,
      tenantId,
      orderId,
      adjustType,
      adjustReason: code,
      createTime: adjustedTime,
      createBy: adjustUser,
      beforeAmount: topAmount,
      afterAmount: adjustedAmount,
      remark: at % 2 ? '' : '补邮费',
    }
  })
