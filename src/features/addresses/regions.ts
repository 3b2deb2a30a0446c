import type { RegionNode } from '@/records/channels'
import type { Id } from '@/records/reply'
import { asText } from '@/utils/common/ids'

/** Stores' addresses keep region codes without the zeros at their end. */
export const shortCode = (code: Id | null | undefined) => asText(code).replace(/0+$/, '')

/** Provinces with their cities and districts, kept in the app. */
export async function storeRegions(): Promise<RegionNode[]> {
  const { useCascaderAreaData } = await import('@vant/area-data')
  type Option = ReturnType<typeof useCascaderAreaData>[number]
  const toNode = ({ value, text, children }: Option): RegionNode => ({ code: shortCode(value), fullname: text, children: children?.map(toNode) })
  return useCascaderAreaData().map(toNode)
}
