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

/** What a `<PeriodBar>` holds: a quick choice, or days of the user's own. */
export type Period = QuickRange | '全部' | string[]

/** As of now, the first and the last day; none for "全部". Without a last day, a range goes to today. */
export function daysOf(period: Period): string[] {
  if (typeof period === 'string')
    return period === '全部' ? [] : quickRange(period)
  return period.length === 1 ? [period[0], quickRange('今日')[1]] : period
}

/** In local time, as of now. A month goes to its last day, also where that is still to come. */
export function quickRange(name: QuickRange): DateRange {
  const [ago, unit] = spans[name]
  const moment = dayjs().subtract(ago, unit)
  return [moment.startOf(unit).format('YYYY-MM-DD'), moment.endOf(unit).format('YYYY-MM-DD')]
}
