import dayjs from 'dayjs'
import type { DateUnit } from '../date-wheels/date-columns'

/** The wheels of each format that a value can have. */
export const modeUnits = {
  'YYYY-MM-DD': ['year', 'month', 'day'],
  'YYYY-MM': ['year', 'month'],
  'YYYY-MM-DD HH:mm': ['year', 'month', 'day', 'hour', 'minute'],
  'HH:mm:ss': ['hour', 'minute', 'second'],
  'HH:mm': ['hour', 'minute'],
} satisfies Record<string, DateUnit[]>

export type DateMode = keyof typeof modeUnits

export const isTime = (mode: string) => mode.startsWith('HH')

/** Times of day are all read on one and the same day, so that they compare. */
export const fullText = (mode: string, text: string) => (isTime(mode) ? `2000-01-01 ${text}` : text)

export const earliest = '1901-01-01 00:00:00'
export const latest = '2099-12-31 23:59:59'

export interface SheetOptions {
  title?: string
  cancelText?: string
  /** The cancel text only calls `cancel`; the page closes the sheet. */
  disabledClose?: boolean
  cancel?: () => void
}

interface PanelOptions<Mode extends string> {
  mode?: Mode
  /** In a mode of times, a time of day. */
  minDate?: string
  maxDate?: string
}

export interface DateSheetOptions<Mode extends string, Value> extends SheetOptions, PanelOptions<Mode> {
  date?: Value
  success?: (value: Value) => void
}

/** What the panel needs of a sheet's options, which it refuses when they make no sense. */
export function readOptions<Mode extends string>(
  { mode, minDate, maxDate }: PanelOptions<Mode>,
  modes: Mode[],
) {
  const chosen = mode || modes[0]
  if (!modes.includes(chosen)) throw new Error(`mode 格式错误，必须为 ${modes.join('、')} 其中之一`)
  const bounds = {
    minDate: minDate ? fullText(chosen, minDate) : earliest,
    maxDate: maxDate ? fullText(chosen, maxDate) : latest,
  }
  if (dayjs(bounds.maxDate).isBefore(bounds.minDate)) throw new Error('最小时间 必须小于 最大时间')
  return { mode: chosen, ...bounds }
}
