/*
 * Wraps the company requests around parcels: the balance and the price before a booking, the two
 * ways to book, the machines that can go along, and a sent parcel's machines and route. Nothing is
 * kept between the calls. The bookings answer with the whole reply, whose `data` may be null, so
 * the caller has to provide for a parcel without details.
 */
import type { CompanyMachine } from '@/records/company-stock'
import type { Amount } from '@/records/money'
import type { ApiReply, Id, PageQuery } from '@/records/reply'
import type { BookedParcel, FreightEstimateRequest, LogisticsRoute, MachineParcelOrder, ParcelMachine, PlainParcelOrder, RouteQuery } from '@/records/shipping'
import { companyRequest } from '@/service/company-request/client'

export const getPvkDepositAmount = () =>
  companyRequest.figures<{ accountBalance: Amount | null }>('/erp/store/getPvkDepositAmount')

export const getPvkFreightEstimate = (parcel: FreightEstimateRequest) =>
  companyRequest.record<{ price: Amount }>('/erp/store/getPvkFreightEstimate', { body: parcel })

const seenIn = { seenIn: '查快递' }

/** Sends machines of the stock to whoever buys them. */
export const sellOnlyOutBound = (parcel: MachineParcelOrder) =>
  companyRequest.post<ApiReply<BookedParcel | null>>('/erp/store/sellOnlyOutBound', parcel, seenIn)

/**
 * Taken when a parcel has no `orderList`; one with machines goes through `sellOnlyOutBound`.
 */
export const createParvekOrder = (parcel: PlainParcelOrder) =>
  companyRequest.post<ApiReply<BookedParcel | null>>('/erp/store/ToPvkCreatOrder', parcel, seenIn)

/** A machine's number of one kind; the others go out empty. */
interface ShippableQuery {
  machineNoOrImei?: string
  platParentOrderIdSelect?: string
  purchaseMachineNo?: string
}

/**
 * `numbers` is spread last, so the one that is given replaces its blank: { purchaseMachineNo: 'A1'
 * } goes out with the other two as ''. Spread earlier, it would be blanked again.
 */
export const listByMachineNo = (numbers: ShippableQuery) =>
  companyRequest.list<CompanyMachine>('/erp/distribute/listByMachineNo', { params: { status: 220, storeFlag: 1, machineNoOrImei: '', platParentOrderIdSelect: '', purchaseMachineNo: '', ...numbers } })

export const getSellOnlyOutDetail = (query: PageQuery & { onlySellOutId: Id }) =>
  companyRequest.page<ParcelMachine>('/erp/sell/getSellOnlyOutDetail', { params: query })

export const getParcelRoute = (parcel: RouteQuery) =>
  companyRequest.ask<ApiReply<LogisticsRoute | null>>('/erp/check/getLogisticsInformation', parcel)
