import dayjs from 'dayjs'
import type { DailyEntryRecord } from '@/api/daily-record'
import { hourUntil, newSpan, type Span } from './entry-span'

export interface EntryFormParams {
  title?: string
  /** The day's id, and the day itself. */
  schedule_id?: number | string
  date?: string
  /** When the day's last entry ended. */
  lastDate?: string
  /** The entry to be changed. */
  edit_id?: number
}

export interface EntryForm {
  desc: string
  type: number | ''
  relate_id: number
  relate_name: string
  /** 0 keeps the case as it is. */
  is_custom: number
  span: Span
  files: DailyEntryRecord['attr']
}

export const newForm = (date: string, lastDate?: string): EntryForm => ({
  desc: '',
  type: '',
  relate_id: 0,
  relate_name: '',
  is_custom: 1,
  span: newSpan(date, lastDate),
  files: [],
})

/** An entry without a span gets the hour before it was written down. */
export function formOf(entry: DailyEntryRecord, date: string): EntryForm {
  const { desc, type, relate_id, relate_name, is_custom, start_end_time, create_time, attr } = entry
  const [begin, end] = start_end_time
  return {
    desc,
    type,
    relate_id,
    relate_name,
    is_custom,
    span: begin ? [dayjs(begin), dayjs(end)] : hourUntil(create_time, date),
    files: attr,
  }
}

export const bodyOf = ({ desc, type, relate_id, span }: EntryForm, attr_ids: unknown[]) => ({
  desc,
  type,
  relate_id,
  start_end_time: span.map((time) => time.format('YYYY-MM-DD HH:mm')),
  attr_ids,
})
