import dayjs from 'dayjs'
import type { RemindNode, ScheduleDetail, ScheduleParticipant } from '@/api/schedule-record'
import { getUserInfo } from '@/utils/userInfo'

export const minutes = 'YYYY-MM-DD HH:mm'
const days = 'YYYY-MM-DD'

export type Participant = Pick<ScheduleParticipant, 'id' | 'name'> & Partial<ScheduleParticipant>

/** What the forms of normal schedules and of court sessions hold; the latter show only a part of it. */
export interface ScheduleForm {
  title: string
  is_all_day: boolean
  /** With the time of day, also while only the day counts. */
  start_time: string
  end_time: string
  /** In minutes; 0 when the end was chosen itself. */
  duration_set: number
  repeat_set: number
  remind_nodes: RemindNode[]
  type: number
  relate_id: number | ''
  relate_name?: string
  court: string
  lng?: number | string
  lat?: number | string
  remark: string
  admin_info: Participant[]
}

export const usualDuration = 60

/** A new schedule, with its creator as the first participant. */
export function newForm(initDate: string | undefined, remind_nodes: RemindNode[]): ScheduleForm {
  const time = dayjs(initDate).format(minutes)
  const me = getUserInfo()
  return {
    title: '',
    is_all_day: false,
    start_time: time,
    end_time: time,
    duration_set: usualDuration,
    repeat_set: 0,
    remind_nodes,
    type: 1,
    relate_id: '',
    court: '',
    remark: '',
    admin_info: me ? [{ id: me.id, name: me.name, avatar: me.avatar, gender: Number(me.gender) }] : [],
  }
}

export const formOf = (record: ScheduleDetail): ScheduleForm => ({
  ...record,
  is_all_day: record.is_all_day === 1,
  start_time: dayjs(record.start_time).format(minutes),
  end_time: dayjs(record.end_time).format(minutes),
})

/** When it ends, be it by its duration. */
export const endOf = ({ start_time, end_time, duration_set }: ScheduleForm) =>
  duration_set ? dayjs(start_time).add(duration_set, 'minute').format(minutes) : end_time

/** When it takes place and who takes part. */
export function sentSpan({ start_time, end_time, duration_set, is_all_day, admin_info }: ScheduleForm) {
  const format = is_all_day ? days : minutes
  return {
    start_time: dayjs(start_time).format(format),
    end_time: dayjs(end_time).format(format),
    duration_set,
    admin_ids: admin_info.map(({ id }) => id),
  }
}

/** What else both kinds save. */
export const sentRest = ({ relate_id, remind_nodes, court, lng, lat, remark }: ScheduleForm) => ({
  relate_id,
  remind_nodes,
  court,
  lng,
  lat,
  remark,
})
