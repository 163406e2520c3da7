import dayjs from 'dayjs'

/** What the lists of work logs show. */
export interface LogQuery {
  /** 2 leaves only unread ones, 0 all. */
  is_read: 0 | 2
  /** "YYYY-MM". */
  month: string
  /** The first and the last day. */
  start_end_time: string[]
  /** Kinds of work; none stands for all. */
  type: number[]
}

export const recentDays = () =>
  [dayjs().subtract(1, 'month'), dayjs()].map((date) => date.format('YYYY-MM-DD'))

export const newQuery = (): LogQuery => ({
  is_read: 2,
  month: dayjs().format('YYYY-MM'),
  start_end_time: recentDays(),
  type: [],
})
