import dayjs from 'dayjs'

/** A moment to the second, or "-" where there isn't one. */
export const formatTime = (time: string | number | null | undefined) =>
  time && dayjs(time).isValid() ? dayjs(time).format('YYYY-MM-DD HH:mm:ss') : '-'

export const now = () => formatTime(Date.now())
