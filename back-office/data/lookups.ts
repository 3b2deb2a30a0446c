import type { StoreTables } from '../table'
import type { LookupPoints } from '@/records/lookups'
import type { Id } from '@/records/reply'
import { svgAddress } from '@/utils/common/addresses'
import { table } from '../table'

declare module '../table' {
  interface StoreTables {
    /** What a store has left for paid lookups. */
    points: Table<{ tenantId: Id, score: number }>
  }
}

const logo = (letter: string, colour: string) => svgAddress(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${colour}"/><text x="24" y="33" text-anchor="middle" font-family="sans-serif" font-size="25" font-weight="700" fill="#fff">${letter}</text></svg>`,
)

/** The last one costs more than the sample store has. */
export const lookupPrices: LookupPoints[] = [
  { brand: '苹果', img: logo('苹', '#555B66'), procureApi: 1, baoxiuApi: 1 },
  { brand: '华为', img: logo('华', '#CF0A2C'), procureApi: 2, baoxiuApi: 1 },
  { brand: '小米', img: logo('米', '#FF6900'), procureApi: 2, baoxiuApi: 1 },
  { brand: 'OPPO', img: logo('O', '#0F8A4B'), procureApi: 2, baoxiuApi: 1 },
  { brand: 'vivo', img: logo('v', '#3F5BFF'), procureApi: 2, baoxiuApi: 1 },
  { brand: '荣耀', img: logo('荣', '#1B1F2A'), procureApi: 3, baoxiuApi: 2 },
  { brand: '三星', img: logo('三', '#1428A0'), procureApi: 30, baoxiuApi: 5 },
]

export function store(): Partial<StoreTables> {
  return { points: table('tenantId', [{ tenantId: 1, score: 26 }]) }
}
