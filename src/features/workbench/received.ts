import dayjs from 'dayjs'

/** From seven days ago to today, "YYYY-MM-DD" each. */
export const lastWeek = () => [7, 0].map(ago => dayjs().subtract(ago, 'day').format('YYYY-MM-DD'))
