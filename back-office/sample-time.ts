import dayjs from 'dayjs'

/**
 * So many days and minutes ago. The minutes are those of a whole day: soon after midnight they are shorter,
 * so that what belongs to a day stays in it.
 */
export function ago(days: number, minutes = 0) {
  const passed = dayjs().diff(dayjs().startOf('day'), 'day', true)
  return dayjs().subtract(days, 'day').subtract(minutes * passed, 'minute').format('YYYY-MM-DD HH:mm:ss')
}
