import type { Edition } from '../edition'
import type { Recognise } from './photo-texts'
import type { PlainRoute } from '@/framework'
import type { LookupKind, LookupPoints, LookupRequest, LookupResult } from '@/records/lookups'
import type { ApiReply } from '@/records/reply'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { companyEdition, storeEdition } from '../edition'
import { lookUpWarranty } from './requests'

/** What differs between the paid lookups of the two editions. */
export interface LookupEdition extends Edition {
  getBrands: () => Promise<ApiReply<LookupPoints[]>>
  getPoints: () => Promise<ApiReply<{ score?: number }>>
  recognise: Recognise
  /** It reads photos of any format. */
  anyPhoto?: boolean
  lookUp: Record<LookupKind, (lookup: LookupRequest) => Promise<ApiReply<LookupResult[] | null>>>
  codes: '/pages-store/mall/guarantee/imeiSearch' | '/pages-company/guarantee/imeiSearch'
  results: '/pages-store/mall/guarantee/resultSearch' | '/pages-company/guarantee/resultSearch'
  log: PlainRoute
  /** Where points are bought, and what was bought. Companies do so on their computer. */
  recharge?: { screen: PlainRoute, log: PlainRoute }
  /** Machines can be booked in from a result, and posters name the shop. */
  forShops: boolean
}

/** A brand without its name can't be asked about. */
async function named(answer: Promise<ApiReply<LookupPoints[]>>) {
  const { data, ...reply } = await answer
  return { ...reply, data: data.filter(({ brand }) => brand) }
}

export const storeLookups: LookupEdition = {
  ...storeEdition,
  getBrands: () => named(StoreApi.consumeConfig()),
  getPoints: StoreApi.getScore,
  recognise: StoreApi.ocrGeneralBasic,
  anyPhoto: true,
  lookUp: { 1: StoreApi.listImei, 2: lookup => lookUpWarranty(storeEdition, lookup) },
  codes: '/pages-store/mall/guarantee/imeiSearch',
  results: '/pages-store/mall/guarantee/resultSearch',
  log: '/pages-store/mall/guarantee/guarantee-history/index',
  recharge: { screen: '/pages-store/mall/integral/index', log: '/pages-store/mall/integral/inte-history/index' },
  forShops: true,
}

export const companyLookups: LookupEdition = {
  ...companyEdition,
  getBrands: () => named(CompanyApi.getLumidexBrands()),
  getPoints: CompanyApi.getScoreByTenantId,
  recognise: CompanyApi.ocrGeneralBasic,
  lookUp: { 1: CompanyApi.listImei, 2: lookup => lookUpWarranty(companyEdition, lookup) },
  codes: '/pages-company/guarantee/imeiSearch',
  results: '/pages-company/guarantee/resultSearch',
  log: '/pages-company/guarantee/guarantee-history/index',
  forShops: false,
}
