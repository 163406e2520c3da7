import dayjs from 'dayjs'

/** For a `filter-period` of what has come in. */
export const recentDays = () =>
  Object.entries({ 今天: 1, 近一周: 7, 近一月: 30 }).map(([name, days]) => ({
    name,
    range: [dayjs().subtract(days - 1, 'day'), dayjs()].map((date) => date.format('YYYY-MM-DD')),
  }))
