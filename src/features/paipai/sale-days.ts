/*
 * Turns a period into the named start and end that the sales requests take.
 */
import type { SaleDays } from '@/records/paipai'
import type { Period } from '@/utils/common/quick-ranges'
import { daysOf } from '@/utils/common/quick-ranges'

/** As of now. */
export function saleDays(period: Period): SaleDays {
  const [saleStartTime, saleEndTime] = daysOf(period)
  return { saleStartTime, saleEndTime }
}
