import type { Edition } from '../edition'
import type { Way } from '@/framework'
import type { ListingState, MarketplaceShop, MarketplaceShopForm } from '@/records/marketplace'
import type { ApiReply } from '@/records/reply'
import { Reported, toast } from '@/framework'
import { CompanyApi } from '@/service/company-request'
import { StoreApi } from '@/service/store-request'
import { companyEdition, storeEdition } from '../edition'
import { editCompanyShop, getShopCity, openCompanyShop } from './requests'

/** What the user may do with the shop. */
interface ShopAccess {
  isAdmin: boolean
  /** Why the user can't use the marketplace yet, if that is so. */
  refusal?: string
}

type Counts = Partial<Record<ListingState, number>>

/** What differs between the two editions of a dealer's own shop on the marketplace. */
export interface OwnShopEdition extends Edition {
  /** What was typed beside the place goes by this name. */
  typedAddress: 'address' | 'locationAddress'
  /** The shop's number is confirmed by a code. */
  confirmsNumber: boolean
  /** A new shop's province and city are found by its position, which it can't do without. */
  looksUpCity?: boolean
  /** What is told of the marketplace to who isn't there yet. */
  introduction: string
  getShop: () => Promise<ApiReply<MarketplaceShop | null>>
  openShop: (shop: MarketplaceShopForm) => Promise<unknown>
  editShop: (shop: MarketplaceShopForm) => Promise<unknown>
  getAccess: () => Promise<{ data: ShopAccess }>
  getCounts: () => Promise<{ data: Counts }>
  /** In the order in which they stand. */
  counters: readonly (readonly [name: string, state: ListingState])[]
  /** All of them, and the state at which the list then opens. */
  all: readonly [name: string, state: ListingState]
  settings: '/pages-store/find-goods/store-edit/index' | '/pages-company/zelvotang/store-edit/index'
  /** Where a new shop is shown. */
  home: Way
  listings: '/pages-store/find-goods/orders/index' | '/pages-company/zelvotang/orders/index'
}

const refusals: Record<number, string> = { 1: '暂未开通“Zelvo塘”店铺', 2: '只有管理员才能设置Zelvo塘店铺' }

export const storeOwnShop: OwnShopEdition = {
  ...storeEdition,
  typedAddress: 'address',
  confirmsNumber: true,
  introduction: '将在库机器共享至Zelvo塘后，同行在“Zelvo塘”小程序，将看到您的店铺和共享的机器，查看并联系您进行贸易',
  getShop: StoreApi.getShop,
  openShop: StoreApi.insertOrUpdateShop,
  editShop: StoreApi.insertOrUpdateShop,
  async getAccess() {
    const { data, isAdmin = false } = await StoreApi.getShopAuth()
    return { data: { isAdmin, refusal: refusals[data ?? 0] } }
  },
  async getCounts() {
    const { data } = await StoreApi.getZvtHeadStatistics()
    return { data: { 1: data.publishedNum || 0, 2: data.delistedNum || 0, 3: data.pubFailedNum || 0, 4: data.soldDelNum || 0 } }
  },
  counters: [['已发布', 1], ['已下架', 2], ['发布失败', 3], ['已售出', 4]],
  all: ['全部订单', 1],
  settings: '/pages-store/find-goods/store-edit/index',
  home: ['/pages-store/tongshou/index/index', { tabIndex: 1 }],
  listings: '/pages-store/find-goods/orders/index',
}

export const companyOwnShop: OwnShopEdition = {
  ...companyEdition,
  typedAddress: 'locationAddress',
  confirmsNumber: false,
  looksUpCity: true,
  introduction: '将在库机器共享至Zelvo塘后，同行在Zelvo塘将看到您的店铺和共享的机器，查看并联系您进行贸易',
  getShop: CompanyApi.getShopInfo,
  async openShop(shop) {
    const { province, city } = (await getShopCity(shop)).data.result?.address_component ?? {}
    if (!province || !city) {
      toast('请定位店铺地址')
      throw new Reported('A place in no city')
    }
    return openCompanyShop({ ...shop, provinceName: province, cityName: city })
  },
  editShop: editCompanyShop,
  async getAccess() {
    const { isAdmin = false } = await CompanyApi.getStoreStatistics()
    return { data: { isAdmin } }
  },
  async getCounts() {
    const { data } = await CompanyApi.getTotalCount()
    const count = (state: ListingState) => data[state]?.totalCount || 0
    return { data: { 1: count(1), 2: count(2), 3: count(3), 4: count(4) } }
  },
  counters: [['已发布', 1], ['已下架', 2], ['已售出', 4], ['发布失败', 3]],
  all: ['全部商品', 4],
  settings: '/pages-company/zelvotang/store-edit/index',
  home: '/pages-company/zelvotang/index/index',
  listings: '/pages-company/zelvotang/orders/index',
}
