import type { OutboundAccessoryLine, OutboundMachineLine } from './baskets'
import type { Amount } from './money'
import type { Id } from './reply'

/** "1" still owed, "2" settled. */
export type SettleStatus = '1' | '2'

export interface OutboundRequest {
  machineIds: Id[]
  /** For all the machines together. */
  sellAmount: Amount
  paymentStatus: SettleStatus
  sellChannelId: Id
  sellChannelIdStr: string
  outboundDate: string
  otherAmount?: Amount
  remark?: string
  /** The bookkeeping entry that the sale belongs to. */
  flowId?: Id
}

/** Sells what is in the basket. */
export interface BasketSale {
  collectionStatus: SettleStatus
  sellChannelId: Id
  outboundDate: string
  remark: string
  machineDetails: OutboundMachineLine[]
  accessoryDetails?: OutboundAccessoryLine[]
}

/** One sale of a machine. */
export interface SaleRecord {
  sellId: Id
  machineId: Id
  /** 1 sold, 2 returned. */
  sellType: number
  sellAmount: Amount
  otherAmount: Amount
  /** 1 still owed, 2 settled. */
  collectionStatus: number
  sellChannelId: Id
  sellChannelName: string
  sellTime: string
  createTime: string
  createBy: string
  remark: string
  /** Machines sold together share it. */
  sellParentNo: string
  returnTime?: string
  refundAmount?: Amount
  billAmount?: Amount
}

/** All that went out in one sale. */
export interface SaleSummary {
  channelName: string
  totalAmount: Amount
  machineSellDetailResps: unknown[]
  accessorySellVOS?: unknown[]
}
