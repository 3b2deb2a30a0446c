import type { Text } from '@/components/machine/texts'
import type { MediaEntry } from '@/records/media'
import type { Amount } from '@/records/money'
import type { Id } from '@/records/reply'
import type { XianyuGoods, XianyuGoodsDetail, XianyuProductMatch, XianyuPropertyGroup, XianyuPropertyValue } from '@/records/xianyu'
import { healthPercent } from '@/components/machine/texts'
import { fenToYuan, isHidden, sentAmount, typedAmount, yuanToFen } from '@/utils/common/amounts'
import { holdsId, sameId } from '@/utils/common/ids'

/** One thing of Xianyu's catalogue; both are empty where nothing is chosen. */
export interface Choice { id: Id, name: string }

/** Goods as they are edited. */
export interface GoodsForm {
  brandProperty: Choice
  brand: Choice
  modelProperty: Choice
  model: Choice
  memory: Choice
  version: Choice
  fineness: Choice
  /** Their ids. */
  repairs: Id[]
  title: string
  describes: string
  priceAmount: string
  originalAmount: string
  freightAmount: string
  /** The seller pays the freight. */
  isMail: boolean
  /** The shops to offer it in. */
  shopIds: Id[]
  images: MediaEntry[]
}

const choice = (id: Id | null | undefined, name: string | null | undefined): Choice => ({ id: id ?? '', name: name ?? '' })
export const nothing = choice('', '')
export const choiceOf = (value?: XianyuPropertyValue): Choice => choice(value?.valueId, value?.valueName)

type Said = Pick<XianyuGoodsDetail, 'erpBrandName' | 'erpProductName' | 'erpMemory' | 'erpColor' | 'erpFineness' | 'erpBuyChannel' | 'erpBatteryHealth'>

export const defaultTitle = ({ erpFineness, erpBrandName, erpProductName, erpMemory, erpColor }: Said) =>
  [erpFineness, erpBrandName, erpProductName, erpMemory, erpColor].map(text => text ?? '').join(' ').trim()

/** `custom` is the text that the dealer ends every description with. */
export const defaultDescription = ({ erpMemory, erpColor, erpBuyChannel, erpFineness, erpBatteryHealth }: Said, custom = '') => [
  `【内存】${erpMemory ?? ''}`,
  `【颜色】${erpColor ?? ''}`,
  `【渠道】${erpBuyChannel ?? ''}`,
  `【成色】${erpFineness ?? ''}`,
  `【电池】${healthPercent(String(erpBatteryHealth ?? '')) || '%'}`,
  custom,
].join('\n').trim()

/** A newly saved text takes the place of the old one; whatever else was typed stays. */
export function withCustomText(describes: string, before: string, custom: string) {
  const old = before.trim()
  const said = old && describes.trimEnd().endsWith(old) ? describes.trimEnd().slice(0, -old.length) : describes
  return [said.trimEnd(), custom.trimEnd()].filter(Boolean).join('\n')
}

const withoutBytes = (memory: string) => memory.replaceAll('B', '')

/** "256GB" is "256G". */
export const memoryOf = (values: XianyuPropertyValue[], memory: Text) =>
  values.find(({ valueName }) => withoutBytes(valueName) === withoutBytes(String(memory ?? '')))

/** The last one that a buy channel holds counts. */
const versions = [
  ['国', '中国大陆版'],
  ['美', '美版'],
  ['日', '其他版本'],
  ['韩', '其他版本'],
  ['欧', '其他版本'],
  ['港', '港版'],
  ['澳', '港澳台版'],
  ['台', '港澳台版'],
  ['其他', '其他版本'],
  ['非', '其他版本'],
] as const

export function versionOf(values: XianyuPropertyValue[], buyChannel: Text) {
  const version = versions.findLast(([part]) => String(buyChannel ?? '').includes(part))?.[1] ?? '其他版本'
  return values.find(({ valueName }) => valueName === version)
}

const valuesOf = (groups: XianyuPropertyGroup[], key: XianyuPropertyGroup['key']) =>
  groups.find(group => group.key === key)?.valueVOList ?? []

/** What Xianyu's catalogue has for a machine. Where it has no match, what was chosen by hand stays. */
function modelOf(goods: XianyuGoodsDetail, match: XianyuProductMatch) {
  const matched = {
    brandProperty: choice(match.thirdBrandPropertyId, match.thirdBrandPropertyName),
    brand: choice(match.thirdBrandId, match.thirdBrandName),
    modelProperty: choice(match.thirdProductPropertyId, match.thirdProductPropertyName),
    model: choice(match.thirdProductId, match.thirdProductName),
  }
  if (matched.model.id || !goods.productId)
    return matched
  return {
    brandProperty: choice(goods.brandPropertyId, goods.brandPropertyName),
    brand: choice(goods.brandId, goods.brandName),
    modelProperty: choice(goods.productPropertyId, goods.productPropertyName),
    model: choice(goods.productId, goods.productName),
  }
}

const isNamed = (repair: XianyuGoodsDetail['repair'], name: string) =>
  typeof repair === 'string' ? repair.includes(name) : holdsId(repair ?? [], name)

/** How an editor begins: goods that were saved as they are, a machine as its facts and the dealer's own text make it. */
export function goodsForm(goods: XianyuGoodsDetail, groups: XianyuPropertyGroup[], match: XianyuProductMatch, custom = ''): GoodsForm {
  const named = (key: XianyuPropertyGroup['key'], name: Text) => valuesOf(groups, key).find(({ valueName }) => sameId(valueName, name))
  const isSaved = Boolean(goods.id)
  return {
    ...modelOf(goods, match),
    memory: choiceOf(isSaved && goods.memory ? named('memory', goods.memory) : memoryOf(valuesOf(groups, 'memory'), goods.erpMemory)),
    version: choiceOf(isSaved && goods.version ? named('version', goods.version) : versionOf(valuesOf(groups, 'version'), goods.erpBuyChannel)),
    fineness: isSaved ? choiceOf(named('fineness', goods.fineness)) : nothing,
    repairs: isSaved ? valuesOf(groups, 'repair').filter(({ valueName }) => isNamed(goods.repair, valueName)).map(({ valueId }) => valueId) : [],
    title: isSaved ? goods.title ?? '' : defaultTitle(goods),
    describes: isSaved ? goods.describes ?? '' : defaultDescription(goods, custom),
    // Who may not see what the machine is to cost can still say what it costs here.
    priceAmount: !isSaved && isHidden(goods.priceAmount) ? '' : typedAmount(goods.priceAmount),
    originalAmount: isSaved ? typedAmount(goods.originalAmount) : '',
    freightAmount: isSaved ? typedAmount(goods.freightAmount) : '',
    isMail: isSaved && sameId(goods.isMail, 1),
    shopIds: goods.xyStroreIdList ?? [],
    // Xianyu takes no more.
    images: (goods.images ?? []).slice(0, isSaved ? undefined : 9).map(url => ({ url, thumb: url, type: 'image', status: 'success' })),
  }
}

/** What is saved. */
export const goodsRequest = (form: GoodsForm, { id, xyProductNo, machineId }: XianyuGoodsDetail, groups: XianyuPropertyGroup[]): XianyuGoods => ({
  id: id ?? undefined,
  xyProductNo: xyProductNo ?? undefined,
  machineId: machineId!,
  brandPropertyName: form.brandProperty.name,
  brandPropertyId: form.brandProperty.id,
  brandName: form.brand.name,
  brandId: form.brand.id,
  productPropertyName: form.modelProperty.name,
  productPropertyId: form.modelProperty.id,
  productName: form.model.name,
  productId: form.model.id,
  memory: form.memory.name,
  memoryId: form.memory.id,
  version: form.version.name,
  versionId: form.version.id,
  fineness: form.fineness.name,
  finenessId: form.fineness.id,
  repairList: valuesOf(groups, 'repair').filter(({ valueId }) => holdsId(form.repairs, valueId)).map(({ valueId, valueName }) => ({ valueId, valueName })),
  title: form.title,
  describes: form.describes,
  xyStroreIdList: form.shopIds,
  images: form.images.map(({ url }) => url),
  priceAmount: sentAmount(form.priceAmount),
  originalAmount: sentAmount(form.originalAmount),
  freightAmount: form.isMail ? '' : sentAmount(form.freightAmount),
  isMail: form.isMail ? '1' : '0',
})

/** What a sale brings in, and what is left of it. Without a price neither is known; what is hidden hides what follows from it. */
export function earnings({ priceAmount, freightAmount }: Pick<GoodsForm, 'priceAmount' | 'freightAmount'>, cost: Amount | null | undefined) {
  const total = yuanToFen(priceAmount, 'number') + yuanToFen(freightAmount, 'number')
  const shown = (amount: number | string, ...of: (Amount | null | undefined)[]) =>
    of.some(isHidden) ? `￥${of.find(isHidden)}` : priceAmount === '' ? '待计算' : `￥${amount}`
  return {
    total: shown(fenToYuan(total, 'number'), priceAmount, freightAmount),
    cost: `￥${cost || 0}`,
    profit: shown(fenToYuan(total - yuanToFen(cost, 'number')), priceAmount, freightAmount, cost),
  }
}
