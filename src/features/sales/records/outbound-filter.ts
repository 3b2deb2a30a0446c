import type { Said } from '@/composables/useFilter'
import type { Id } from '@/records/reply'
import { several } from '@/composables/useFilter'

/** What the book of sales is narrowed to. Empty texts and lists don't narrow. */
export interface OutboundFilter {
  /** Names of models. */
  product: string[]
  /** Of the one chosen model. */
  memoryList: string[]
  colorList: string[]
  /** Customers. */
  channelIdList: Id[]
  /** "1" used, "2" new. */
  machineType: string
  /** Of the purchase, and of the sale: "1" still owed, "2" settled. */
  enterLibStatus: string
  outLibStatus: string
  /** "2" came back. */
  sellType: string
  /** Of an accessory's sale: "1" still owed, "2" settled. */
  collectionStatus: string
  /** Suppliers. */
  purchaseChannelIdList: Id[]
  purchaseChannelIdListStr: string[]
  remark: string
  /** Who sold it. */
  rukurenId: Id
  rukurenStr: string
}

export const emptyOutboundFilter = (): OutboundFilter => ({
  product: [],
  memoryList: [],
  colorList: [],
  channelIdList: [],
  machineType: '',
  enterLibStatus: '',
  outLibStatus: '',
  sellType: '',
  collectionStatus: '',
  purchaseChannelIdList: [],
  purchaseChannelIdListStr: [],
  remark: '',
  rukurenId: '',
  rukurenStr: '',
})

export const machineTypes = [{ code: '1', name: '二手' }, { code: '2', name: '新机' }]
export const collectionStates = [{ code: '1', name: '未结清' }, { code: '2', name: '已结清' }]
const settled = collectionStates.map(({ code, name }) => ({ value: code, text: name }))

export const saleStatusGroups = [
  { name: '入库结算', field: 'enterLibStatus', options: settled },
  { name: '出库结算', field: 'outLibStatus', options: settled },
  { name: '退货状态', field: 'sellType', options: [{ text: '已退货', value: '2' }] },
] as const
export const statusFields = saleStatusGroups.map(({ field }) => field)

const nameOf = (options: typeof machineTypes, wanted: string) => options.find(({ code }) => code === wanted)?.name

/** What the chips say, in their order, and what goes with each. */
export const outboundChips = (filter: OutboundFilter): Said<OutboundFilter>[] => [
  { text: filter.memoryList.join(' +'), fields: ['memoryList'] },
  { text: filter.colorList.join(' +'), fields: ['colorList'] },
  { text: filter.product.length === 1 ? filter.product[0] : several(filter.product, '型号'), fields: ['product'], besides: ['memoryList', 'colorList'] },
  { text: several(filter.channelIdList, '销售渠道'), fields: ['channelIdList'] },
  { text: nameOf(machineTypes, filter.machineType), fields: ['machineType'] },
  { text: nameOf(collectionStates, filter.collectionStatus), fields: ['collectionStatus'] },
  { text: several(statusFields.filter(field => filter[field]), '状态'), fields: statusFields },
  { text: several(filter.purchaseChannelIdList, '进货渠道'), fields: ['purchaseChannelIdList', 'purchaseChannelIdListStr'] },
  { text: filter.rukurenId && `销售人：${filter.rukurenStr}`, fields: ['rukurenId', 'rukurenStr'] },
  { text: filter.remark && `备注：${filter.remark}`, fields: ['remark'] },
]
