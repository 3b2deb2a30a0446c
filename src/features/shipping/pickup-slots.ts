import dayjs from 'dayjs'

/** A day on which a courier can come. */
export interface PickupDay {
  /** Such as "明天". */
  datedesc: string
  date: string
}

/** An hour in which a courier can come. */
export interface PickupSlot {
  /** The moment that is booked. */
  value: string
  label: string
}

/** An hour that was chosen, and its day. */
export type Pickup = PickupSlot & { date: PickupDay }

export const pickupDays = (now: dayjs.ConfigType = undefined): PickupDay[] =>
  ['今天', '明天', '后天'].map((datedesc, at) => ({ datedesc, date: dayjs(now).add(at, 'day').format('YYYY-MM-DD') }))

export const withinAnHour = '一小时内'

/**
 * What was chosen a while ago, as it stands now, or nothing once it has passed: `stillToCome(pickup)?.value` is the moment
 * to book. "一小时内" goes on from now, and tomorrow becomes today.
 */
export function stillToCome(pickup: Pickup | undefined, now: dayjs.ConfigType = undefined): Pickup | undefined {
  const days = pickupDays(now)
  const date = days.find(({ date }) => date === pickup?.date.date)
  if (!pickup || !date)
    return
  // In the evening the last hour ends, and no other begins.
  const value = pickup.label === withinAnHour && date === days[0] ? pickupSlots(date.date, now).at(0)?.value : pickup.value
  return value && dayjs(value).isAfter(now) ? { ...pickup, value, date } : undefined
}

/** The hours of a day that are still to come, and the one under way. */
export function pickupSlots(date: string, now: dayjs.ConfigType, startTime = '09:00:00', endTime = '20:00:00'): PickupSlot[] {
  const opening = dayjs(`${date} ${startTime}`)
  const first = dayjs(now).isBefore(opening) ? opening : dayjs(now).startOf('hour')
  const count = dayjs(`${date} ${endTime}`).diff(first, 'hour')
  return Array.from({ length: Math.max(0, count) }, (_, at) => {
    const start = first.add(at, 'hour')
    const end = start.add(1, 'hour')
    const isUnderWay = dayjs(now).isAfter(start) && dayjs(now).isBefore(end)
    return {
      value: (isUnderWay ? dayjs(now).add(1, 'hour') : end).format('YYYY-MM-DD HH:mm:ss'),
      label: isUnderWay ? withinAnHour : `${start.format('HH:mm')}-${end.format('HH:mm')}`,
    }
  })
}
