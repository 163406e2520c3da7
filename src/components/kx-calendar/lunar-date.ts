import dayjs from 'dayjs'
import { HolidayUtil, Solar } from 'lunar-typescript'

const longest = 4

const festivals = (names: string[]) => {
  const text = names.join(',')
  return text.length > longest ? '' : text
}

const names = new Map<string, string>()

/** What a day is called: its holiday, festival or solar term, else its day of the lunar month. */
export function lunarDate(date: Date): string {
  const day = date.toDateString()
  if (!names.has(day)) names.set(day, nameOf(date))
  return names.get(day)!
}

function nameOf(date: Date): string {
  const solar = Solar.fromDate(date)
  const lunar = solar.getLunar()
  const holiday = HolidayUtil.getHoliday(solar.getYear(), solar.getMonth(), solar.getDay())
  return (
    (holiday && dayjs(holiday.getTarget()).isSame(date, 'day') && holiday.getName()) ||
    festivals(lunar.getFestivals()) ||
    festivals(solar.getFestivals()) ||
    lunar.getJieQi() ||
    lunar.getDayInChinese()
  )
}
