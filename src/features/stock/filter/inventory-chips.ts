import type { InventoryFilter } from './inventory-filter'
import type { Said } from '@/composables/useFilter'
import { several } from '@/composables/useFilter'
import { priceRanges } from './inventory-filter'

export const stockStatusGroups = [
  { name: '结算状态', field: 'settlementStatus', options: [{ text: '未结清', value: '1' }, { text: '已结清', value: '2' }] },
  { name: '小店上架', field: 'xdsjShareStatus', options: [{ text: '未上架', value: '1' }, { text: '已上架', value: '2' }] },
  { name: 'Zelvo塘', field: 'zvtShareStatus', options: [{ text: '未共享', value: '0' }, { text: '已共享', value: '1' }] },
] as const

/** What the chips say, in their order, and what goes with each. */
export function inventoryChips(filter: InventoryFilter): Said<InventoryFilter>[] {
  const { memoryList, finessList, colorList, model, channelIdList, dateRang: [firstDay, lastDay] } = filter
  const statuses = stockStatusGroups.map(({ field }) => field)
  return [
    { text: memoryList.join(' +'), fields: ['memoryList'] },
    { text: several(finessList, '成色'), fields: ['finessList'] },
    { text: colorList.join(' +'), fields: ['colorList'] },
    { text: several(model, '型号'), fields: ['model'], besides: ['memoryList', 'colorList'] },
    { text: several(channelIdList, '渠道'), fields: ['channelIdList'] },
    { text: several(statuses.filter(field => filter[field]), '状态'), fields: statuses },
    { text: firstDay && lastDay && `${firstDay}至${lastDay}`, fields: ['dateRang'] },
    ...priceRanges.map(({ name, from, to }) =>
      ({ text: filter[from] && filter[to] && `${name}：￥${filter[from]}-￥${filter[to]}`, fields: [from, to] })),
    { text: filter.ownerId && `入库人：${filter.ownerIdStr}`, fields: ['ownerId', 'ownerIdStr'] },
  ]
}
