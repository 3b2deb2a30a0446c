import type { PaipaiEstimate, PaipaiEstimateRequest, PaipaiPriceQuery, PaipaiQuote } from '@/records/paipai'
import type { ApiReply, Id } from '@/records/reply'
import { companyRequest } from '../client'

export const paipaiOperations = {
  /** The platforms that sales may come from. */
  getAllPlatform: () =>
    companyRequest.list<{ code: number, name: string }>('/system/sysPlatformCommission/getAllPlatform'),

  /** What an outside platform calls these models. */
  getZvproductMapping: (models: { mappingType: 8, productIds: Id[] }) =>
    companyRequest.list<unknown>('/erp/base/thirdZelvoProduct/getZvproductMapping', { body: models }),

  queryPrice: (machine: PaipaiPriceQuery) =>
    companyRequest.record<PaipaiQuote>('/erp/paipai/queryPrice', { body: machine }),
  /** Answers by the ids that were sent. */
  getPaiPaiPriceBatch: (machines: PaipaiEstimateRequest[]) =>
    companyRequest.record<Record<Id, PaipaiEstimate>>('/erp/paipai/getPaiPaiPriceBatch', { body: machines }),
  /** 1 puts the machine on sale, 2 takes it off; `data` 2 asks for the steps of a first listing. */
  upDownProduct: (query: { orderId: Id, type: 1 | 2 }) =>
    companyRequest.saveByGet<ApiReply<number | null>>('/erp/paipai/upDownProduct', query),
}
