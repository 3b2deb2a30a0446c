import dayjs from 'dayjs'

/** The first and the last day, "YYYY-MM-DD". */
export type DateRange = [start: string, end: string]

const spans = {
  今日: [0, 'day'],
  昨日: [1, 'day'],
  本月: [0, 'month'],
  上月: [1, 'month'],
} as const

export type QuickRange = keyof typeof spans
export const quickRangeNames = Object.keys(spans) as QuickRange[]

/** In local time, as of now. A month goes to its last day, also where that is still to come. */
export function quickRange(name: QuickRange): DateRange {
  const [ago, unit] = spans[name]
  const moment = dayjs().subtract(ago, unit)
  return [moment.startOf(unit).format('YYYY-MM-DD'), moment.endOf(unit).format('YYYY-MM-DD')]
}
