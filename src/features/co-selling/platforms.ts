import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'

const icon = (letter: string, color: string) =>
  svgAddress(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${color}"/><text x="24" y="33" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#fff">${letter}</text></svg>`)

/** All of Zelvo同售, 闲鱼C2C and Zelvo塘. */
export const coSellingIcon = icon('同', '#E0533B')
export const xianyuIcon = icon('闲', '#D98200')
export const marketplaceIcon = icon('塘', '#2F86D6')

/** A dealer's own shop window. */
export const miniShopIcon = icon('店', '#0A8F4B')

interface Platform {
  /** In price tables. */
  name: string
  /** Of a listing, where it differs. */
  listed?: string
  icon: string
}

/** By `platType`. The last two can't be sold on yet. */
const platforms: Record<Id, Platform | undefined> = {
  1: { name: '饿了么', icon: icon('饿', '#0A84E0') },
  2: { name: '美团', icon: icon('美', '#B07A00') },
  3: { name: '拍拍寄卖', icon: icon('拍', '#D6281E') },
  4: { name: '鱼市', listed: '闲鱼鱼市', icon: xianyuIcon },
  5: { name: '零售', listed: '闲鱼零售', icon: xianyuIcon },
  6: { name: '拼多多', icon: icon('拼', '#C2302A') },
  7: { name: '抖音', icon: icon('抖', '#222222') },
}

/** Other codes have neither name nor icon. */
export const platformOf = (platType: Id): Platform => platforms[platType] ?? { name: '', icon: '' }

/** What buyers know it by; without `listed`, as in price tables. */
export function platformName(platType: Id, listed = true) {
  const platform = platformOf(platType)
  return (listed && platform.listed) || platform.name
}
