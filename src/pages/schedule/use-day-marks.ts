import type { Dayjs } from 'dayjs'
import { shallowReactive } from 'vue'
import { $api } from '@/api'
import type { MonthTypeDay } from '@/api/schedule-record'

const day = 'YYYY-MM-DD'
const monthOf = (date: Dayjs) => date.format('YYYY-MM')

/** What the calendar's days are marked with, by their dates. */
export function useDayMarks(filter: () => { tab_type: 'my' | 'team'; category?: number }) {
  const months = shallowReactive(new Map<string, Map<string, MonthTypeDay>>())
  const holidays = shallowReactive(new Map<string, number>())
  let asked = new Set<string>()

  async function askMonth(date: Dayjs) {
    const own = asked
    const month = monthOf(date)
    if (own.has(month)) return
    own.add(month)
    const [, response] = await $api.schedule.getMonthTypeListApp({
      ...filter(),
      start_time: date.startOf('month').format(day),
      end_time: date.endOf('month').format(day),
    })
    if (own !== asked) return
    if (response?.data.code !== 1) own.delete(month)
    else months.set(month, new Map(response.result.map((each) => [each.date, each])))
  }

  /** They are fetched for some months at once, around this one. */
  let holidayMonth = ''

  async function askHolidays(date: Dayjs) {
    const month = monthOf(date)
    if (month === holidayMonth) return
    holidayMonth = month
    const [, response] = await $api.schedule.getHolidaySet({
      start_time: date.subtract(1, 'month').startOf('month').format(day),
      end_time: date.endOf('month').add(1, 'month').format(day),
    })
    if (response?.data.code !== 1) return void (holidayMonth = '')
    for (const each of response.result) holidays.set(each.date, each.status)
  }

  /** The months on both sides come along: their days stand beside the month's own, and the finger pulls them in. */
  function show(date: Dayjs) {
    void askHolidays(date)
    for (const distance of [0, 1, -1]) void askMonth(date.add(distance, 'month'))
  }

  function renew(date: Dayjs) {
    asked = new Set()
    show(date)
  }

  return {
    show,
    renew,
    typesOn: (date: string) => months.get(date.slice(0, 'YYYY-MM'.length))?.get(date),
    holidayOn: (date: string) => holidays.get(date),
  }
}

export type DayMarks = ReturnType<typeof useDayMarks>
