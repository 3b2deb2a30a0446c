import type { CardUsageLine, WithCardLines } from '@/records/members'

/** What a record did to the member's cards; none where its text can't be read. */
export function cardLinesOf({ detailsItem }: WithCardLines): CardUsageLine[] {
  try {
    const lines = JSON.parse(detailsItem || '{}')?.cardDetailList
    return Array.isArray(lines) ? lines : []
  }
  catch {
    return []
  }
}
