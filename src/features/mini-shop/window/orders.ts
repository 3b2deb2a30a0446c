const listed = 'em.store_mall_listing_time'
const wholesale = 'emp.wholesale_amount'
const retail = 'emp.retail_amount'

interface ShopSortOption {
  name: string
  /** The back office's column. */
  value: string
  sort: 'asc' | 'desc'
}

/** What a dealer can sort their shop window by; the first one unless they say otherwise. */
export const shopSortOptions: ShopSortOption[] = [
  { name: '上架时间从近到远', value: listed, sort: 'desc' },
  { name: '上架时间从远到近', value: listed, sort: 'asc' },
  { name: '同行价从低到高', value: wholesale, sort: 'asc' },
  { name: '同行价从高到低', value: wholesale, sort: 'desc' },
  { name: '零售价从低到高', value: retail, sort: 'asc' },
  { name: '零售价从高到低', value: retail, sort: 'desc' },
]

/** Machines that are alike in this keep their places from page to page. */
export const orderFields = ({ value, sort }: ShopSortOption) => ({ orderByColumn: `${value} ${sort}, em.machine_id`, isAsc: sort })
