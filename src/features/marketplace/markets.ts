import type { Edition } from '../edition'
import type { Route } from '@/framework'
import { useCompanyLocationStore, useLocationStore } from '@/store/modules/location'
import { companyEdition, storeEdition } from '../edition'

type MarketPath = { [To in Route]: To extends `/pages/find-goods/${infer Path}` ? Path : never }[Route]

/** What differs between the two editions where dealers look for the machines of others. */
export interface Market extends Edition {
  /** `open(market.at('subscribe/index'))` */
  at: <Path extends MarketPath>(path: Path) => `/pages/find-goods/${Path}` | `/pages-company/find-goods/${Path}`
  /** Where the user is, and the city whose machines show. */
  place: typeof useLocationStore | typeof useCompanyLocationStore
}

export const storeMarket: Market = { ...storeEdition, at: path => `/pages/find-goods/${path}`, place: useLocationStore }
export const companyMarket: Market = { ...companyEdition, at: path => `/pages-company/find-goods/${path}`, place: useCompanyLocationStore }
