import type { Said } from '@/composables/useFilter'
import { several } from '@/composables/useFilter'

/** What a shop's goods are narrowed to. */
export interface EleGoodsFilter {
  /** Names. */
  model: string[]
  imei: string
  /** The first and the last day, or nothing. */
  dateRang: string[]
  isAsc: '' | 'asc' | 'desc'
}

export const emptyFilter = (): EleGoodsFilter => ({ model: [], imei: '', dateRang: [], isAsc: '' })

export const eleChipsOf = ({ model, imei, dateRang }: EleGoodsFilter): Said<EleGoodsFilter>[] => [
  { text: several(model, '型号'), fields: ['model'] },
  { text: imei && `IMEI: ${imei}`, fields: ['imei'] },
  { text: dateRang.join('至'), fields: ['dateRang'] },
]
