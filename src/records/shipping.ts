import type { CompanyMachine } from './company-stock'
import type { Amount } from './money'
import type { Id, PageQuery, Sparse } from './reply'

/** Where a store sends from, as it arrives. Its region may be missing. */
export type TenantAddress = Sparse<WholeTenantAddress, 'id' | 'userName' | 'phoneNumber' | 'userDetailedAddress'>

/** All that there may be to know of it. */
export interface WholeTenantAddress {
  id: Id
  userName: string
  phoneNumber: string
  provinceCode: string
  cityCode: string
  townCode: string
  provinceName: string
  cityName: string
  townName: string
  userDetailedAddress: string
  /** 1: the default address. */
  defaultFlag: number
}

/** Without an id it becomes a new address. */
export interface TenantAddressForm extends Omit<WholeTenantAddress, 'id' | 'defaultFlag'> {
  id?: Id
}

/** Where a company sends from, as it arrives. Its region may be missing. */
export type UserAddress = Sparse<WholeUserAddress, 'id' | 'userName' | 'userPhoneNumber' | 'fullAddress'>

/** All that there may be to know of it. */
export interface WholeUserAddress extends Omit<WholeTenantAddress, 'phoneNumber'> {
  userPhoneNumber: string
  fullAddress: string
}

/** Without an id it becomes a new address. */
export interface UserAddressForm extends Omit<WholeUserAddress, 'id' | 'defaultFlag' | 'fullAddress'> {
  id?: Id
}

export interface UserAddressQuery {
  /** A name, a phone number or a part of the address. */
  selectParam?: string
  orderType?: 1
  sendOrReceive?: 1
  logisticsType?: 1
  defaultFlag?: 1
}

/** Calls a courier for a co-selling order; the machine leaves the stock with it. */
export interface DeliveryBooking {
  sellTime: string
  /** 1 顺丰, 2 京东. */
  logisticsType: 1 | 2
  outType: 1
  senderName: string
  senderPhone: string
  senderProvince: string
  senderCity: string
  senderDistrict: string
  senderAddress: string
  orderIds: Id[]
  sendStartTime: string
  /** The order's platform. */
  channelType: number
}

export interface DeliveryResult {
  /** The first entry answers the booking. */
  detail: {
    status: 'true' | 'false'
    msg: string | null
    logisticsNo: string
    orderNo: string
  }[]
}

export interface RouteQuery {
  logisticsNo: string
  logisticsType?: Id
}

export interface RouteStep {
  routeTime: string
  routeRemark: string
}

export interface LogisticsRoute {
  /** The oldest step first. */
  routeList?: RouteStep[] | null
}

export interface ParcelQuery extends PageQuery {
  logisticsNoOrReceiverOrPhone?: string
  orderBy?: 0 | 1
}

/** A parcel that a company has booked. */
export interface ParcelRecord {
  orderId: Id
  /** The waybill number. */
  logisticsNo: string
  /** "1" 顺丰, "2" 京东. */
  logisticsType: string
  /** "4": machines of the stock went with it. */
  operateType: string
  createTime: string
  /** What the courier has charged, in yuan. */
  freight?: Amount | null
  sender: string
  senderCity: string
  receiver: string
  receiverCity: string
  statusName: string
  remark?: string | null
}

export interface FreightEstimateRequest {
  senderAddress: string
  receiverAddress: string
  logisticsType: '1' | '2'
  payMethod: '1' | '2'
  operationType: 1
  expressType: 2
  /** In kilograms. */
  cargoTotalWeight: Amount
}

/** Calls a courier. */
export interface ParcelOrder {
  /** The same number is the same parcel, however often it is sent. */
  customOrderNo: string
  nowDate: string
  logisticsType: '1' | '2'
  sendStartTime: string
  /** "1" from the company's balance, "2" by the receiver. */
  payMethod: '1' | '2'
  sellChannelId?: Id
  pickupMethod: '2'
  senderName: string
  senderTel: string
  senderAddress: string
  senderProvince: string
  senderCity: string
  receiverName: string
  receiverTel: string
  receiverAddress: string
  receiverProvince: string
  receiverCity: string
}

/** The machines leave the stock with the parcel. */
export interface MachineParcelOrder extends ParcelOrder {
  orderList: CompanyMachine[]
  sellBy?: Id
}

export interface PlainParcelOrder extends ParcelOrder {
  weight: string
  /** What is in it. */
  remark: string
  operationType: '5'
}

export interface BookedParcel {
  /** The waybill number. */
  mailNumber: string
}

/** A machine that went with a parcel. */
export interface ParcelMachine extends Pick<CompanyMachine, 'brandName' | 'productName' | 'skuName' | 'pjtMemory' | 'pjtColor' | 'purchaseMachineNo'> {
  machineNo: string
  imeiNo?: string | null
}
