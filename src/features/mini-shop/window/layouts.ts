import type { Id } from '@/records/reply'

/** How many machines stand side by side. The back office knows each layout by its number. */
export const layouts = [
  { name: '三列', layout: 'three-diag', columns: 3, shopShow: 3 },
  { name: '两列', layout: 'double', columns: 2, shopShow: 2 },
  { name: '单图', layout: 'single', columns: 1, shopShow: 1 },
] as const

export type ShopLayout = typeof layouts[number]['layout']

export const columnsOf = (layout: ShopLayout) => layouts.find(entry => entry.layout === layout)!.columns

/** Of a user's settings. */
export const layoutOf = (shopShow: Id | null | undefined): ShopLayout => layouts.find(entry => entry.shopShow === Number(shopShow))?.layout ?? 'single'
