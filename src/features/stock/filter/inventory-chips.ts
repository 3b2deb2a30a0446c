import type { InventoryFilter } from './inventory-filter'
import { priceRanges } from './inventory-filter'

export const statusGroups = [
  { name: '结算状态', field: 'settlementStatus', options: [{ text: '未结清', value: '1' }, { text: '已结清', value: '2' }] },
  { name: '小店上架', field: 'xdsjShareStatus', options: [{ text: '未上架', value: '1' }, { text: '已上架', value: '2' }] },
  { name: 'Zelvo塘', field: 'zvtShareStatus', options: [{ text: '未共享', value: '0' }, { text: '已共享', value: '1' }] },
] as const

interface Chip {
  text: string
  /** What its removal makes of the filter. */
  without: Partial<InventoryFilter>
}

/** The filters in force, in the order of their chips. */
export function chipsOf(filter: InventoryFilter): Chip[] {
  const { memoryList, finessList, colorList, model, channelIdList, dateRang: [firstDay, lastDay] } = filter
  const statuses = statusGroups.filter(({ field }) => filter[field]).length
  const chips: [shown: unknown, text: string, without: Partial<InventoryFilter>][] = [
    [memoryList.length, memoryList.join(' +'), { memoryList: [] }],
    [finessList.length, `${finessList.length} 成色`, { finessList: [] }],
    [colorList.length, colorList.join(' +'), { colorList: [] }],
    [model.length, `${model.length} 型号`, { model: [], memoryList: [], colorList: [] }],
    [channelIdList.length, `${channelIdList.length} 渠道`, { channelIdList: [] }],
    [statuses, `${statuses} 状态`, { settlementStatus: '', xdsjShareStatus: '', zvtShareStatus: '' }],
    [firstDay && lastDay, `${firstDay}至${lastDay}`, { dateRang: [] }],
    ...priceRanges.map(({ name, from, to }): typeof chips[number] =>
      [filter[from] && filter[to], `${name}：￥${filter[from]}-￥${filter[to]}`, { [from]: '', [to]: '' }]),
    [filter.ownerId, `入库人：${filter.ownerIdStr}`, { ownerId: '', ownerIdStr: '' }],
  ]
  return chips.filter(([shown]) => shown).map(([, text, without]) => ({ text, without }))
}
