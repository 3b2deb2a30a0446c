/*
 * Makes the sample parcels of company tenant 1, and the balances for couriers of four tenants.
 * Senders and receivers come from the address tables, prices from `freightPrice`, and waybill
 * numbers from the parcel's own id. Fourteen parcels carry odds and ends; after them comes one for
 * each machine of the tenant with status 614.
 */
import type { CompanyTables } from '../table'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { ParcelOrder, ParcelRecord } from '@/records/shipping'
import dayjs from 'dayjs'
import { sameId } from '@/utils/common/ids'
import { ago } from '../sample-time'
import { table } from '../table'
import { company as addressTables } from './addresses'
import { companyMachines } from './company-stock'
import { waybillNumber } from './orders'

/** 0 booked, 1 on its way, 2 delivered, 3 nobody was there for the courier. */
export const parcelStates = ['待揽件', '运输中', '已签收', '已取消'] as const

/**
 * The state is stored as a number, an index into `parcelStates`, which is why `statusName` is left
 * out of the record.
 */
export interface StoredParcel extends Omit<ParcelRecord, 'statusName'>, Pick<ParcelOrder, 'customOrderNo' | 'payMethod'> {
  tenantId: Id
  receiverTel: string
  state: 0 | 1 | 2 | 3
  /** What was said when it was booked. */
  price: number
  /**
   * Empty for a parcel that carries no machines from stock.
   */
  machineIds: Id[]
  /** When it went, and when it arrived. */
  sentTime?: string
  arrivedTime?: string
}

declare module '../table' {
  interface CompanyTables {
    parcels: Table<StoredParcel>
    /** What is left for couriers. */
    parvekAccounts: Table<{ tenantId: Id, accountBalance: Amount }>
  }
}

/** The first is 1 kg; each further one costs more. */
const tariffs: Record<string, [first: number, further: number]> = { 1: [13, 2.5], 2: [11, 1.8] }

/**
 * Each started kilogram after the first counts in full: type 1 at 1.2 kg costs 13 + 1 × 2.5 =
 * 15.5. Below 1 kg the first price stands. The type must be a key of `tariffs`, or the
 * destructuring throws.
 */
export function freightPrice(logisticsType: string, weight: number) {
  const [first, further] = tariffs[logisticsType]
  return Number((first + Math.ceil(Math.max(0, weight - 1)) * further).toFixed(2))
}

/** Ids count on from here; a waybill's number follows its parcel's. */
export const firstParcel = 5001

const contents = ['5台小米手机', '样机1台，附充电器', '退回配件：电池3块', '发票与合同', '2台iPad，易碎', '', '手机壳一箱', '顾客落下的手机卡']

export function company(): Partial<CompanyTables> {
  const { channelAddresses, userAddresses } = addressTables()
  const shipped = companyMachines().filter(({ tenantId, status }) => sameId(tenantId, 1) && status === 614)

  // `at` varies addresses, courier, weight and payment. For `at` 6 the type is 2 and the weight 3
  // kg, so the price is 11 + 2 × 1.8 = 14.6.
  const parcel = (at: number, special: Pick<StoredParcel, 'operateType' | 'createTime' | 'machineIds' | 'remark' | 'state'>, channelId?: Id): StoredParcel => {
    const receivers = channelAddresses!.filter({ tenantId: 1 })
    // Without a channel, or when it has no address, the receivers take turns; this needs at least
    // one address for tenant 1.
    const { contactName, contactPhontNumber, cityName } = receivers.find(address => channelId && sameId(address.channelId, channelId)) ?? receivers[at % receivers.length]
    const { userName, cityName: senderCity } = userAddresses!.filter({ tenantId: 1 })[at % 2]
    const logisticsType = at % 3 ? '1' : '2'
    const price = freightPrice(logisticsType, 1 + at % 4)
    // Counted from the booking: parcels leave after 2 hours and arrive after 48. Those in state 0
    // or 3 never left, so they get neither time nor freight.
    const later = (hours: number) => dayjs(special.createTime).add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss')
    return {
      orderId: firstParcel + at,
      tenantId: 1,
      customOrderNo: `sample${at}`,
      logisticsNo: waybillNumber(firstParcel + at, logisticsType),
      logisticsType,
      payMethod: at % 4 ? '1' : '2',
      sender: userName,
      senderCity,
      receiver: contactName,
      receiverTel: contactPhontNumber,
      receiverCity: cityName,
      price,
      freight: [1, 2].includes(special.state) ? price : null,
      ...[1, 2].includes(special.state) && { sentTime: later(2) },
      ...special.state === 2 && { arrivedTime: later(48) },
      ...special,
    }
  }

  // Parcels 0 and 1 are booked, 2 is on its way, 6 met nobody and the others are delivered.
  const plain = Array.from({ length: 14 }, (_, at) => parcel(at, {
    operateType: '5',
    createTime: ago(at * 2, 90 + at * 11),
    machineIds: [],
    remark: contents[at % contents.length],
    state: at < 2 ? 0 : at === 6 ? 3 : at < 3 ? 1 : 2,
  }))
  // Their ids go on after the plain ones, from 5015. The limit of 50 hours lies beyond the 48 that
  // delivery takes, so no arrival time is in the future.
  const withMachines = shipped.map((machine, at) => parcel(plain.length + at, {
    operateType: '4',
    createTime: machine.deliveryTime,
    machineIds: [machine.orderId],
    remark: '',
    state: dayjs().diff(machine.deliveryTime, 'hour') < 50 ? 1 : 2,
  }, machine.sellChannelId))
  return {
    parcels: table('orderId', [...plain, ...withMachines]),
    parvekAccounts: table('tenantId', [1, 2, 3, 4].map(tenantId => ({ tenantId, accountBalance: tenantId === 1 ? 268.5 : 60 }))),
  }
}
