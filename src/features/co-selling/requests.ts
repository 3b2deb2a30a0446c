import type { EditionBase } from '../edition-base'
import type { DepositPayment, OpenRegistration } from '@/records/co-selling'
import type { ApiReply, Id } from '@/records/reply'
import { companyRequest } from '@/service/company-request/client'

/** What a registration still lacks, if there is one. */
export const getOpenRegistration = ({ request }: EditionBase) =>
  request.get<ApiReply<OpenRegistration | null>>('/erp/zvt/getTenantSignAndUnpaid')

export const getDepositPayment = ({ request }: EditionBase, dataId: Id | null) =>
  request.record<DepositPayment>('/erp/zvt/earnestMoneyOrder/getQrCode', { params: { dataId } })

/** Where the contract is signed; none while there is no contract yet. */
export const getContractAddress = ({ request }: EditionBase, dataId: Id | null) =>
  request.get<ApiReply<string | null>>('/erp/zvt/getCollectDataQysUrl', { params: { dataId } })

/** Whether the company sells on co-selling, how many orders wait to be sent, and whether it may register. */
export const getCompanyNews = () => Promise.all([
  companyRequest.get<ApiReply<{ isOpen: boolean } | null>>('/erp/syncSell/getSyncSellStatus'),
  companyRequest.get<ApiReply<number | null>>('/erp/syncSell/getOrderDeliveryCount'),
  companyRequest.get('/system/config/configKey/tongshou.open'),
])
