import type { Edition } from '../../edition'
import type { Market } from '../markets'
import type { getOffers } from '../requests'
import type { MarketplaceQuery } from '@/records/marketplace'
import type { PageQuery } from '@/records/reply'
import { newMachine } from '@/components/machine/texts'
import { usePagedList } from '@/composables/usePagedList'
import { useScreen } from '@/framework'

/** The grades that used machines are offered with. */
export const getGrades = async ({ api }: Edition) =>
  (await api.getZvtFineness()).data.fineness.filter(name => name !== newMachine)

/** The one whose machines show; empty for the whole country. */
export function chosenCity({ place }: Market) {
  const { selectCity } = place()
  return selectCity === '全国' ? '' : selectCity
}

/** Narrows nothing, and begins with what is near. */
export const anyOffer = {
  finenessType: '1',
  distance: '',
  productIds: [],
  buyChannel: '',
  memory: '',
  color: '',
  finenessList: [],
  orderByColumn: 'distance',
  isAsc: 'asc',
  brandId: '',
} satisfies Partial<MarketplaceQuery>

/** Machines that other dealers offer, seen from where the user is. */
export function useOffers(edition: Market, ask: typeof getOffers, query: () => Omit<MarketplaceQuery, 'lng' | 'lat'>, loads: 'shown' | 'once' = 'shown') {
  const place = edition.place()
  const offers = usePagedList(
    (page: MarketplaceQuery & PageQuery) => ask(edition, page),
    () => ({ lng: place.longitude, lat: place.latitude, ...query() }),
    { key: 'machineId', loads },
  )
  watch(() => [place.longitude, place.latitude], offers.refresh)
  // In the phone's settings, the user may have let the app know the place.
  useScreen().onShow(stayed => stayed && !place.latitude && place.initLocation(false, false))
  return offers
}
