import dayjs from 'dayjs'

/** What the lists of work logs show. */
export interface LogQuery {
  /** 2 leaves only unread ones, 0 all. */
  is_read: 0 | 2
  /** "YYYY-MM"; empty for the present one. */
  month: string
  /** The first and the last day; none for the month that ends today. */
  start_end_time: string[]
  /** Kinds of work; none stands for all. */
  type: number[]
}

export const untouched: LogQuery = { is_read: 2, month: '', start_end_time: [], type: [] }

/** To be worked out anew each time, since the page may stay open overnight. */
export const monthOf = (month: string) => month || dayjs().format('YYYY-MM')

export const periodOf = (days: string[]) =>
  days.length ? days : [dayjs().subtract(1, 'month'), dayjs()].map((date) => date.format('YYYY-MM-DD'))
