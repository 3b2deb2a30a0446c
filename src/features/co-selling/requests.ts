import type { EditionBase } from '../edition-base'
import type { DepositPayment, OpenRegistration } from '@/records/co-selling'
import type { ApiReply, Id } from '@/records/reply'

/** What a registration still lacks, if there is one. */
export const getOpenRegistration = ({ request }: EditionBase) =>
  request.get<ApiReply<OpenRegistration | null>>('/erp/zvt/getTenantSignAndUnpaid')

export const getDepositPayment = ({ request }: EditionBase, dataId: Id | null) =>
  request.record<DepositPayment>('/erp/zvt/earnestMoneyOrder/getQrCode', { params: { dataId } })

/** Where the contract is signed; none while there is no contract yet. */
export const getContractAddress = ({ request }: EditionBase, dataId: Id | null) =>
  request.get<ApiReply<string | null>>('/erp/zvt/getCollectDataQysUrl', { params: { dataId } })

/** How many orders wait to be sent. */
export const getWaitingOrders = ({ request }: EditionBase) =>
  request.get<ApiReply<number | null>>('/erp/syncSell/getOrderDeliveryCount')
