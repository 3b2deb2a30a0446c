import type { RegionNode } from '@/records/channels'
import { useCascaderAreaData } from '@vant/area-data'

type Option = ReturnType<typeof useCascaderAreaData>[number]
const toNode = ({ value, text, children }: Option): RegionNode => ({ code: value, fullname: text, children: children?.map(toNode) })

/** All provinces with their cities and districts. */
export const regions = useCascaderAreaData().map(toNode)

const undivided = ['东莞市', '中山市', '儋州市', '嘉峪关市']

/** The same as companies have them: a city without districts is the only district of itself. */
export const companyRegions = regions.map(province => ({
  ...province,
  children: province.children?.map(city => undivided.includes(city.fullname) ? { ...city, children: [{ code: `${city.code.slice(0, 4)}99`, fullname: city.fullname }] } : city),
}))
