import type { Said } from '@/composables/useFilter'
import type { MarketplaceOrder, MarketplaceQuery } from '@/records/marketplace'
import type { Id } from '@/records/reply'
import { anyOffer } from './offers'

/** What the list of offers is narrowed to. Empty texts and lists don't narrow. */
export interface MarketplaceFilterForm {
  /** Of one brand. */
  product: { productId: Id, productName: string }[]
  /** Of the one chosen model. */
  buyChannel: string
  memory: string
  color: string
  fineness: string[]
  orderByColumn: MarketplaceOrder
  /** The brand under which the list was opened. Chosen models take its place. */
  brandId: string
  phoneName: string
}

export const emptyForm = (): MarketplaceFilterForm => ({
  product: [],
  buyChannel: '',
  memory: '',
  color: '',
  fineness: [],
  orderByColumn: 'distance',
  brandId: '',
  phoneName: '',
})

export const orders = [
  { text: '距离优先', orderByColumn: 'distance', isAsc: 'asc' },
  { text: '低价优先', orderByColumn: 'a.wholesale_amount', isAsc: 'asc' },
  { text: '时间优先', orderByColumn: 'a.grounding_time', isAsc: 'desc' },
] as const

export const orderOf = ({ orderByColumn }: MarketplaceFilterForm) => orders.find(order => order.orderByColumn === orderByColumn)!

export const properties = [
  { name: '购买渠道', field: 'buyChannel' },
  { name: '内存选择', field: 'memory' },
  { name: '颜色选择', field: 'color' },
] as const
export const propertyFields = properties.map(({ field }) => field)

/** What the chips say, in their order, and what goes with each. */
export const offerChips = (form: MarketplaceFilterForm): Said<MarketplaceFilterForm>[] => [
  { text: form.product.length > 1 ? `${form.product.length} 型号` : form.product[0]?.productName, fields: ['product'], besides: propertyFields },
  { text: propertyFields.map(field => form[field]).filter(Boolean).join(' '), fields: propertyFields },
  { text: form.fineness.length > 0 && `${form.fineness.length}成色`, fields: ['fineness'] },
  { text: form.phoneName, fields: ['phoneName', 'brandId'] },
]

export const toQuery = (form: MarketplaceFilterForm): Omit<MarketplaceQuery, 'lng' | 'lat'> => ({
  ...anyOffer,
  productIds: form.product.map(({ productId }) => productId),
  buyChannel: form.buyChannel,
  memory: form.memory,
  color: form.color,
  finenessList: form.fineness,
  orderByColumn: form.orderByColumn,
  isAsc: orderOf(form).isAsc,
  brandId: form.brandId,
})
