import type { DailyDayDetail } from '@/api/daily-record'

/** When the last entry of a day ended that a person wrote, as "YYYY-MM-DD HH:mm"; empty when none has a time. */
export const nextStart = ({ list }: Pick<DailyDayDetail, 'list'>): string =>
  list
    .filter(({ system }) => !system)
    .map(({ start_end_time: [, end = ''] }) => end)
    .toSorted()
    .at(-1) ?? ''
