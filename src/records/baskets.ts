import type { AccessoryDetail } from './accessories'
import type { Amount } from './money'
import type { AttachedReport } from './quality'
import type { Id } from './reply'
import type { MachineModel, StoreMachine } from './stock'

/** What one sale takes out of a store's stock. */
export interface OutboundDraft {
  machineList: OutboundMachineLine[]
  accessoryList: OutboundAccessoryLine[]
  /** What has gone out in a sale that wasn't answered: it may be sold. */
  sent?: { machineIds: Id[], accessoryIds: Id[] }
}

/** Amounts are as typed. */
export interface OutboundMachineLine extends StoreMachine {
  sellAmount: Amount
  otherAmount: Amount
}

/** `retailAmount` is what one piece goes for. */
export interface OutboundAccessoryLine extends AccessoryDetail {
  retailAmount: Amount
  invNum: number
  sellNum: number | string
  otherAmount: Amount
  isGift: boolean
  /** The branch that the pieces come from, if it was chosen. */
  shopId?: Id | null
  shopName?: string | null
}

/** An accessory as a sale sends it. */
export interface SoldAccessoryLine extends Omit<OutboundAccessoryLine, 'isGift'> {
  /** The same as `id`. */
  accessoryManagementId: Id
  /** Of one piece. */
  sellAmount: number
  /** 1 sold, 2 given away. */
  isGift: 1 | 2
}

/** What a company's forms say of a machine. A property group without a field here has one of its own beside these. */
export interface MachineEntries {
  buy_channel: string
  small_model: string
  color: string
  memory: string
  guarantee: string
  /** With its "%". */
  battery_health: string
  goodsLevel: string
  imeiNoFirst: string
  phoneDescribe: string
  /** The outside platform's number of the purchase. */
  purchaseMachineNo: string
  skuExt: string
  platChildOrderId: string
  wholesaleAmount: string
  retailAmount: string
}

/** A machine typed in for a company inbound and not booked yet. */
export interface PurchaseDraft extends MachineModel, MachineEntries {
  /** Made on the device; unique within the basket. */
  uuid: string
  purchaseAmount: string
  /** The property values in one line. */
  skuName: string
  /** "multiple": one of several that were entered without an IMEI. */
  tabsActive: 'single' | 'multiple'
  /** How many were entered at once. */
  imeiNumber: number
  /** "1": onto the marketplace. */
  zvtFlag: '1' | '2'
  orderCheckDetail: AttachedReport | null
  fileList: never[]
}

/** How a company has bought what it books in. */
export interface ManualInboundRequest {
  channelId: Id
  bankAccountId?: Id
  purchaseBy: Id
  purchaseTime: string
  /** 0 paid, 1 unpaid. */
  paymentStatus: number
  remark: string
  /** 0 arrived, 1 on its way. */
  logisticsStatus?: number | ''
  logisticsNo?: string
  totalFee: number
  productCount: number
  /** With the fields of a model's other property groups. */
  productParamList: (PurchaseDraft & { pjtColor: string, pjtMemory: string, pjtVersion: string, [group: string]: unknown })[]
}
