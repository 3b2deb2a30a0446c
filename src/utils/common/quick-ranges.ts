import type { Dayjs } from 'dayjs'
import dayjs from 'dayjs'

/** The first and the last day, "YYYY-MM-DD". */
export type DateRange = [start: string, end: string]

/** All days of the unit that began so many units ago. */
const whole = (unit: 'day' | 'month' | 'year', ago = 0) => (today: Dayjs) => {
  const moment = today.subtract(ago, unit)
  return [moment.startOf(unit), moment.endOf(unit)]
}

const spans = {
  今日: whole('day'),
  本日: whole('day'),
  昨日: whole('day', 1),
  /** From Monday on. */
  本周: (today: Dayjs) => {
    const monday = today.subtract((today.day() + 6) % 7, 'day')
    return [monday, monday.add(6, 'day')]
  },
  本月: whole('month'),
  上月: whole('month', 1),
  近三月: (today: Dayjs) => [today.subtract(3, 'month'), today],
  本年: whole('year'),
}

export type QuickRange = keyof typeof spans
/** What most screens offer. */
export const quickRangeNames = ['今日', '昨日', '本月', '上月'] as const satisfies QuickRange[]

/** What a `<PeriodBar>` holds: a quick choice, or days of the user's own. */
export type Period = QuickRange | '全部' | string[]

/** As of now, the first and the last day; none for "全部". Without a last day, a range goes to today. */
export function daysOf(period: Period): string[] {
  if (typeof period === 'string')
    return period === '全部' ? [] : quickRange(period)
  return period.length === 1 ? [period[0], quickRange('今日')[1]] : period
}

/** In local time, as of now. A month goes to its last day, also where that is still to come; so do a week and a year. */
export const quickRange = (name: QuickRange) =>
  spans[name](dayjs()).map(day => day.format('YYYY-MM-DD')) as DateRange
