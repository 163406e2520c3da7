import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { RemindNode, ScheduleDetail, TimeClashQuery } from '@/api/schedule-record'
import { preset } from '@/components/reminder-cell/reminders'
import { emit } from '@/platform/bus'
import { answerPicker } from '@/platform/pages'
import { sentRest, sentSpan, type ScheduleForm } from './schedule-form'

declare module '@/platform/bus' {
  interface AppEvents {
    /** A normal schedule was created or edited. */
    After_Create_Normal_Schedule: void
    After_Create_Session_Schedule: void
  }
}

export interface ScheduleFormParams {
  /** The schedule to edit, with the occurrence's day and which others change too. */
  id?: number | string
  date?: string
  repeat_opereate_set?: number
  /** When a new one begins. */
  initDate?: string
}

/** What the form does differently for normal schedules and for court sessions. */
export interface ScheduleKind {
  name: string
  remind_nodes: RemindNode[]
  ask(occurrence: ScheduleFormParams): Promise<ApiCallResult<ScheduleDetail>>
  /** The text to show when something is missing. */
  fault(form: ScheduleForm): string | undefined
  /** What is asked about clashes with other schedules. */
  checked(form: ScheduleForm, occurrence: ScheduleFormParams): TimeClashQuery
  save(form: ScheduleForm, occurrence: ScheduleFormParams): Promise<ApiCallResult>
  /** Tells the other pages. */
  saved(answer: unknown): void
}

export const normalSchedule: ScheduleKind = {
  name: '普通日程',
  remind_nodes: [],
  ask: ({ id, date }) => $api.schedule.detailNormalForApp({ id, date }),
  fault: ({ title }) => (title ? undefined : '请输入普通日程标题'),
  checked: (form, { id }) => ({
    id,
    repeat_set: form.repeat_set,
    is_all_day: Number(form.is_all_day),
    ...sentSpan(form),
  }),
  save(form, { id, date, repeat_opereate_set }) {
    const { title, type, repeat_set } = form
    const is_all_day = Number(form.is_all_day)
    const body = { title, type, repeat_set, is_all_day, ...sentSpan(form), ...sentRest(form), date }
    if (!id) return $api.schedule.addNormalApp(body)
    return $api.schedule.editNormalApp({ ...body, id, repeat_opereate_set })
  },
  saved(answer) {
    emit('After_Create_Normal_Schedule')
    if (answer) answerPicker('normal-schedule-update-success', answer)
  },
}

export const courtSession: ScheduleKind = {
  name: '开庭日程',
  remind_nodes: [120, 1440].map(preset),
  ask: ({ id, date }) => $api.schedule.detailCourtForApp({ id, date }),
  fault: ({ relate_id }) => (relate_id ? undefined : '请选择开庭案件'),
  checked: (form, { id, date }) => ({
    id,
    repeat_set: id ? form.repeat_set : undefined,
    ...sentSpan(form),
    date,
  }),
  save(form, { id, repeat_opereate_set }) {
    const body = { ...sentSpan({ ...form, is_all_day: false }), ...sentRest(form) }
    if (!id) return $api.schedule.addCourtApp(body)
    return $api.schedule.editCourtApp({ ...body, id, repeat_opereate_set })
  },
  saved: () => emit('After_Create_Session_Schedule'),
}
