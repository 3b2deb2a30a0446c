import type { OrderCourier } from '../shipping/courier-codes'
import type { PlatformType, ReferencePrice } from '@/records/co-selling'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'

const icon = (letter: string, color: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${color}"/><text x="24" y="33" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#fff">${letter}</text></svg>`)

/** All of Zelvo同售, 闲鱼C2C and Zelvo塘. */
export const coSellingIcon = icon('同', '#E0533B')
export const xianyuIcon = icon('闲', '#D98200')
export const marketplaceIcon = icon('塘', '#2F86D6')

/** Of the platforms that have screens of their own, too. */
export const eleIcon = icon('饿', '#0A84E0')
export const paipaiIcon = icon('拍', '#D6281E')

/** A dealer's own shop window. */
export const miniShopIcon = icon('店', '#0A8F4B')

/** A `platType`, too: all of Zelvo同售 at once, and a company's own Paipai shop. */
export const coSellingChannel = 10
export const paipaiShop = 8

/** What a platform says of a machine's price there. */
interface PriceGuide {
  /** A price that is too high for several platforms is refused by the first. */
  place: number
  ask: 'queryPaiPaiReportMaxPrice' | 'queryXyYxPrice' | 'queryYsReportPrice'
  hint: readonly [label: string, field: keyof ReferencePrice]
  cap: readonly [label: string, field: Exclude<keyof ReferencePrice, 'degree'>]
  tooHigh: string
}

/** How dealers register. */
interface Registration {
  /** Of its tile among the others. */
  place: number
  /** Of the tile, where it stands for more than this platform. */
  name?: string
  /** A picture explains what happens while it waits for its review. */
  explained?: true
  /** It isn't offered until the back office says otherwise. */
  later?: true
}

interface Platform {
  /** In price tables. */
  name: string
  /** Of a listing or an order, where it differs. */
  listed?: string
  icon: string
  /** With which of the machine's prices a listing begins: what buyers pay, or dealers. */
  firstPrice: 'retail' | 'peer'
  guide: PriceGuide | null
  /** Who comes for its orders, the usual one first. */
  couriers: readonly [OrderCourier, ...OrderCourier[]]
  /** Null where another's stands for it, too. */
  registration: Registration | null
  /** It tells which models sell well there. */
  ranksModels: boolean
}

/**
 * What the app knows of each platform. A new one begins with its code in `PlatformType`. Two things can't be told here: its picture for the
 * back office (`VITE_PLATFORM_ICONS`), and its place in the hints of `zv-template.vue` on where orders come from.
 */
const platforms: Record<PlatformType, Platform> = {
  1: {
    name: '饿了么',
    icon: eleIcon,
    firstPrice: 'retail',
    guide: null,
    couriers: ['顺丰'],
    registration: { place: 3, explained: true },
    ranksModels: false,
  },
  2: {
    name: '美团',
    icon: icon('美', '#B07A00'),
    firstPrice: 'retail',
    guide: null,
    couriers: ['顺丰'],
    registration: { place: 2, explained: true },
    ranksModels: false,
  },
  3: {
    name: '拍拍寄卖',
    icon: paipaiIcon,
    firstPrice: 'retail',
    guide: { place: 1, ask: 'queryPaiPaiReportMaxPrice', hint: ['拍拍建议价：', 'avgSellPrice'], cap: ['拍拍最高价：', 'limitPrice'], tooHigh: '拍拍定价不能高于拍拍最高价' },
    couriers: ['京东', '顺丰'],
    registration: { place: 1, explained: true },
    ranksModels: true,
  },
  4: {
    name: '鱼市',
    listed: '闲鱼鱼市',
    icon: xianyuIcon,
    firstPrice: 'peer',
    guide: { place: 3, ask: 'queryYsReportPrice', hint: ['鱼市对应成色：', 'degree'], cap: ['鱼市最高价：', 'upPrice'], tooHigh: '鱼市定价不能高于鱼市最高价' },
    couriers: ['顺丰'],
    registration: { place: 4, name: '闲鱼其他' },
    ranksModels: true,
  },
  5: {
    name: '零售',
    listed: '闲鱼零售',
    icon: xianyuIcon,
    firstPrice: 'retail',
    guide: { place: 2, ask: 'queryXyYxPrice', hint: ['零售建议价：', 'advantagePrice'], cap: ['零售最高价：', 'upPrice'], tooHigh: '零售定价不能高于零售最高价' },
    couriers: ['顺丰'],
    registration: null,
    ranksModels: false,
  },
  6: {
    name: '拼多多',
    icon: icon('拼', '#C2302A'),
    firstPrice: 'retail',
    guide: null,
    couriers: ['顺丰'],
    registration: { place: 5, later: true },
    ranksModels: false,
  },
  7: {
    name: '抖音',
    icon: icon('抖', '#222222'),
    firstPrice: 'retail',
    guide: null,
    couriers: ['顺丰'],
    registration: { place: 6, later: true },
    ranksModels: false,
  },
}

const known: Record<Id, Platform | undefined> = platforms
const unknown: Platform = { name: '', icon: '', firstPrice: 'retail', guide: null, couriers: ['顺丰'], registration: null, ranksModels: false }

/** Other codes have neither name nor icon. */
export const platformOf = (platType: Id) => known[platType] ?? unknown

/** What buyers know it by; without `listed`, as in price tables. */
export function platformName(platType: Id, listed = true) {
  const platform = platformOf(platType)
  return (listed && platform.listed) || platform.name
}

const all = Object.entries(platforms).map(([platType, platform]) => ({ platType: Number(platType) as PlatformType, ...platform }))
const inPlace = (one: { place: number }, other: { place: number }) => one.place - other.place

/** Where dealers can register, in the order of the tiles. */
export const registrable = all
  .flatMap(({ platType, name, icon, registration }) => registration ? { platType, name, icon, ...registration } : [])
  .toSorted(inPlace)

/** What platforms say of prices, in the order in which prices are compared with it. */
export const priceGuides = all.flatMap(({ platType, guide }) => guide ? { platType, ...guide } : []).toSorted(inPlace)

export const rankingPlatforms = all.filter(({ ranksModels }) => ranksModels).map(({ platType }) => platType)
