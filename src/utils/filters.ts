import dayjs, { type ConfigType } from 'dayjs'
import { sizeExponent, sizeUnits, type FieldValue } from './general'
import { amount, currency, thousands } from './money'

const day = 'YYYY-MM-DD'
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/** The library takes a missing value for now; in a record it is no date. */
const read = (value: ConfigType) => dayjs(value ?? null)

export const emptyDisplay = <T>(value: T) => value || '-'

/** A date in the library's pattern; nothing for what is no date. */
export function formatDate(value: ConfigType, pattern?: string): string {
  const date = read(value)
  return date.isValid() ? date.format(pattern) : ''
}

export const dateFormat = (value: ConfigType, pattern = day) => (value && formatDate(value, pattern)) || '-'

export const dateUnix = (seconds: FieldValue, pattern = day) => dateFormat(Number(seconds) * 1000, pattern)

export function timeFromNow(value: ConfigType): string {
  const date = read(value)
  return date.isValid() ? date.fromNow().replace(' ', '') : ''
}

export const isToday = <T extends ConfigType>(value: T) =>
  formatDate(value, day) === dayjs().format(day) ? '今天' : value

export const formatFullDay = (value: ConfigType): string | undefined => weekdays[read(value).day()]

/** A size in units of 1024, such as "1.5 KB"; an `exponent` forces the unit of that power. */
export function toKB(bytes: FieldValue, options: { exponent?: number } = {}): string {
  const size = Number(bytes ?? NaN)
  if (Number.isNaN(size)) return ''
  const exponent = Math.min(options.exponent ?? sizeExponent(size), sizeUnits.length - 1)
  return `${Number((size / 1024 ** exponent).toFixed(exponent ? 2 : 0))} ${sizeUnits[exponent]}`
}

/** Groups of four, counted from the end. */
export const bankCardSpilt = (value: FieldValue) => String(value ?? '').replace(/(?!^)(?=(.{4})+$)/g, ' ')

export const over99 = (count: FieldValue) => (Number(count) > 99 ? '99+ ' : count)

export const globalFilters = {
  emptyDisplay,
  dateFormat,
  formatDate,
  dateUnix,
  timeFromNow,
  isToday,
  formatFullDay,
  thousands,
  currency,
  amount,
  toKB,
  bankCardSpilt,
  over99,
}
