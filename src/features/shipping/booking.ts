import type { Pickup } from './pickup-slots'
import type { Contact } from '@/features/addresses/contact-books'
import type { Rule } from '@/framework'
import type { TenantType } from '@/records/account'
import type { CompanyMachine } from '@/records/company-stock'
import type { FreightEstimateRequest, ParcelOrder } from '@/records/shipping'
import { isSimple } from '@/features/company-stock/ledgers'
import { sentRecord } from '@/utils/common/amounts'
import { courierCodes } from './courier-codes'
import { stillToCome } from './pickup-slots'

export const couriers = [
  { value: 0, text: '顺丰速运', name: '顺丰', logisticsType: courierCodes.顺丰.parvek, colour: '#181818' },
  { value: 1, text: '京东快递', name: '京东', logisticsType: courierCodes.京东.parvek, colour: '#DD0E08' },
] as const

/** Machines leave the stock with the parcel (0), or anything is sent (1). */
const modes = [
  { value: 0, text: 'Zelvo-仅出库', caption: '使用ZelvoErp的用户' },
  { value: 1, text: '仅寄快递', caption: '不使用ZelvoErp的用户' },
] as const

/** Small companies don't ship their stock this way. */
export const modesOf = (tenantType?: TenantType) => modes.filter(({ value }) => value === 1 || !isSimple(tenantType))

export const payMethods = [
  { value: '1', text: '寄付月结', hint: '快递上门揽件后，确定实际运费后会扣除Parvek余额' },
  { value: '2', text: '到付现结', hint: '快递送达后，收件方现场支付快递费用' },
] as const

/** What one courier is called for. */
export interface Booking {
  courier: 0 | 1
  mode: 0 | 1
  sender?: Contact
  receiver?: Contact
  pickup?: Pickup
  payMethod: '' | '1' | '2'
  machines: CompanyMachine[]
  remark: string
  /** In kilograms, of what isn't machines. */
  weight: number | string
}

/** What the next parcel doesn't share with this one. */
export const emptyParcel = (): Pick<Booking, 'pickup' | 'payMethod' | 'machines' | 'remark' | 'weight'> =>
  ({ pickup: undefined, payMethod: '', machines: [], remark: '', weight: 0 })

export const bookingRules: Rule<Booking>[] = [
  [({ sender, receiver }) => sender && receiver, '寄件或收件地址不正确', 'addresses'],
  [({ pickup }) => stillToCome(pickup), '请选择取件时间', 'pickup'],
  [({ payMethod }) => payMethod, '请选择支付方式', 'payMethod'],
  [({ mode, machines }) => mode === 1 || machines.length, '请添加机器', 'machines'],
  [({ mode, weight }) => mode === 0 || Number(weight), '请完善物品重量', 'weight'],
]

/** Whoever receives machines of the stock is who buys them. */
export const soldTo: Rule<Pick<Contact, 'channelId'>> = [({ channelId }) => channelId, '当前地址没有关联客户，无法出库']

const weightPerMachine = 0.25
const twoDecimals = (weight: Booking['weight']) => Number(weight).toFixed(2)

/** What the freight depends on, once all of it is known. */
export function freightOf(booking: Booking): FreightEstimateRequest | undefined {
  const { courier, mode, sender, receiver, payMethod, machines, weight } = booking
  if (!bookingRules.every(([holds]) => holds(booking)))
    return
  return {
    senderAddress: sender!.fullAddress,
    receiverAddress: receiver!.fullAddress,
    logisticsType: couriers[courier].logisticsType,
    payMethod: payMethod as '1' | '2',
    operationType: 1,
    expressType: 2,
    cargoTotalWeight: mode === 0 ? Number(twoDecimals(machines.length * weightPerMachine)) : twoDecimals(weight),
  }
}

/** Without its number and the moment at which it is sent. */
export function parcelOf({ courier, mode, sender, receiver, pickup, payMethod, machines, remark, weight }: Booking) {
  // The whole address tells the region, too: one that was saved without it can be sent to.
  const [senderProvince, senderCity = sender!.cityName ?? ''] = sender!.cityStr.split('/')
  const [receiverProvince, receiverCity = receiver!.cityName ?? ''] = receiver!.cityStr.split('/')
  const parcel: Omit<ParcelOrder, 'customOrderNo' | 'nowDate'> = {
    logisticsType: couriers[courier].logisticsType,
    sendStartTime: stillToCome(pickup)!.value,
    payMethod: payMethod as '1' | '2',
    sellChannelId: receiver!.channelId,
    pickupMethod: '2',
    senderName: sender!.name,
    senderTel: sender!.phone,
    senderAddress: sender!.fullAddress,
    senderProvince,
    senderCity,
    receiverName: receiver!.name,
    receiverTel: receiver!.phone,
    receiverAddress: receiver!.fullAddress,
    receiverProvince,
    receiverCity,
  }
  return mode === 0
    ? { ...parcel, ...sentRecord({ orderList: machines }) }
    : { ...parcel, weight: twoDecimals(weight), remark, operationType: '5' as const }
}
