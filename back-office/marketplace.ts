import type { MarketplaceListingRecord } from './data/marketplace'
import type { Call, Edition } from './operation'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import dayjs from 'dayjs'
import { now } from '@/utils/common/times'
import { refuse } from './reply'

export const reasons = { byHand: '手动下架', sold: '机器已售，自动下架', expired: '已发布超7天，商品自动下架', priceless: '同行价不能为空，请填写后重新发布' }

/** Ids on the marketplace, where the listings of both editions meet. */
export const marketIdOf = (edition: Edition, { id }: Pick<MarketplaceListingRecord, 'id'>) => (edition === 'store' ? 510000 : 730000) + Number(id) * 3
export const machineNumberOf = ({ id }: Pick<MarketplaceListingRecord, 'id'>) => `ZVT${Number(id) * 7 + 60000}`

/** After seven days a listing goes off the shelf. */
function aged(listing: MarketplaceListingRecord) {
  const end = dayjs(listing.since).add(7, 'day')
  return listing.machineStatus === 1 && end.isBefore(dayjs())
    ? Object.assign(listing, { machineStatus: 2, since: end.format('YYYY-MM-DD HH:mm:ss'), reason: reasons.expired })
    : listing
}

/** As they stand now. */
export const listingsIn = ({ marketplaceListings }: Pick<Call['own'], 'marketplaceListings'>) => marketplaceListings.rows.map(aged)

export function listingOf({ own }: Pick<Call, 'own'>, machineId: Id) {
  const listing = own.marketplaceListings.find({ machineId })
  return listing && aged(listing)
}

/** Puts a machine on the marketplace, for the first time or again. Without a price for dealers it fails, and the listing says so. */
export function offerOnMarketplace(call: Pick<Call, 'own'>, machineId: Id, wholesaleAmount: Amount) {
  const listing = listingOf(call, machineId) ?? call.own.marketplaceListings.insert({ machineId })
  const priced = Number(wholesaleAmount) > 0
  // One that is there stays there, with its seven days.
  if (listing.machineStatus === 1 && priced)
    return listing
  return Object.assign(listing, { machineStatus: priced ? 1 : 3, since: now(), reason: priced ? null : reasons.priceless, soldDel: null })
}

/** A colleague may have been faster. */
export function listingIn(call: Pick<Call, 'own'>, which: Partial<MarketplaceListingRecord>, states: number[]) {
  const found = call.own.marketplaceListings.find(which) ?? refuse('该商品已删除，请刷新后重试')
  return states.includes(aged(found).machineStatus) ? found : refuse('商品状态已变化，请刷新后重试')
}

/** By hand: the app only learns whether it has worked, so what would fail is refused. */
export function offerPriced(call: Pick<Call, 'own'>, machineId: Id, wholesaleAmount: Amount) {
  if (!(Number(wholesaleAmount) > 0))
    refuse(reasons.priceless)
  return offerOnMarketplace(call, machineId, wholesaleAmount)
}

export function takeDown(call: Pick<Call, 'own'>, which: Partial<MarketplaceListingRecord>) {
  Object.assign(listingIn(call, which, [1]), { machineStatus: 2, since: now(), reason: reasons.byHand })
}

/** A machine that leaves the stock takes its published listing along: 1 deleted, 2 sold. */
export function leaveMarketplace(call: Call, machineId: Id, soldDel: 1 | 2) {
  const listing = listingOf(call, machineId)
  if (listing?.machineStatus === 1)
    Object.assign(listing, { since: now() }, call.edition === 'store' ? { machineStatus: 4, soldDel } : { machineStatus: 2, reason: reasons.sold })
}
