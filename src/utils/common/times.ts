import dayjs from 'dayjs'

/** A moment to the second, or `none` where there isn't one. */
export const formatTime = (time: string | number | null | undefined, none = '-') =>
  time && dayjs(time).isValid() ? dayjs(time).format('YYYY-MM-DD HH:mm:ss') : none
