import type { SpanOfDays } from '@/records/statistics'
import type { Period } from '@/utils/common/quick-ranges'
import { daysOf } from '@/utils/common/quick-ranges'

/** As the back office asks for it. */
export function spanOf(period: Period): SpanOfDays {
  const [startTime, endTime] = daysOf(period)
  return { startTime, endTime }
}
