import { on } from '@/platform/bus'
import { platformName } from '@/platform/device'
import type { DeviceMessages } from '@/platform/device-link'
import { getCurrentPages, pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'
import { globalData } from '@/utils/global-data'
import { goChat } from '@/utils/im-helper'
import { isInUse } from '@/utils/login'
import { $navigateTo } from '@/utils/navigator'
import { showConsultMessage, showConsultService } from '@/utils/order-message'
import { fakeSleep } from '@/utils/plain'
import type { PushPayload } from '@/utils/push-payload'
import { updateBadgeCount } from '@/utils/system-badge-helper'
import { findToDo, goToDoPage, type ToDoKind } from '@/utils/to-do'
import { handlePushMessageEvent } from '@/utils/unipush'
import { checkUnreadRemind } from './reminders'

const toDoList = '/pages/wait-done/wait-done'
const open = (url: RouteUrl) => $navigateTo({ url })

/** A schedule that repeats has no single page to open. */
const openSchedule =
  (page: 'schedule-info' | 'open-session-info') =>
  ({ id = '', meta }: PushPayload) => {
    if (meta)
      open(
        Number(meta.repeat_set) === 0 ? pageUrl(`/pages/schedule/${page}`, { id }) : '/pages/schedule/index',
      )
  }

/** Messages come into the chat in sight by themselves. */
const isInSight = (name: 'conversationId' | 'consultId', id: unknown) =>
  String(getCurrentPages().at(-1)?.exposed[name]) === String(id)

/** Where a tapped push leads. */
const routed: Record<string, (payload: PushPayload) => void> = {
  IM_SERVICE_DIALOG({ id }) {
    if (!isInSight('consultId', id)) goChat({ from: 'consultId', data: { consultId: id } })
  },
  IM_C2C_DIALOG({ id }) {
    if (!isInSight('conversationId', id)) goChat({ conversation_id: id })
  },
  join_normal_schedule: openSchedule('schedule-info'),
  join_court_schedule: openSchedule('open-session-info'),
  IM_SERVICE_MATE_LAWYER: (payload) => {
    showConsultMessage(payload)
    globalData.IM_SERVICE_MATE_LAWYER_DATA = payload
  },
  TYPE_TASK_SERVICE: ({ id = '' }) => open(pageUrl('/pages/order/task-detail', { id })),
}

/** What a push raises by itself while the app is in use, and what its notification opens. */
const arriving: Record<string, (payload: PushPayload) => void> = {
  TYPE_SERVICE_MATE_LAWYER: showConsultMessage,
  TYPE_CONSULT_SERVICE: (payload) => showConsultService({ ...payload, tab: 1 }),
  TYPE_ORDER_SERVICE: (payload) => showConsultService({ ...payload, tab: 0 }),
}

/** The routed pushes since the last return to the app, oldest first. */
export const pushInfoArray: PushPayload[] = []

on('login-ended', () => {
  pushInfoArray.length = 0
  globalData.IM_SERVICE_MATE_LAWYER_DATA = undefined
})

/** A push tells of clients, so a phone on which nobody is signed in shows none. */
export async function handlePush({ event, message }: DeviceMessages['push']) {
  await fakeSleep(100)
  if (!isInUse()) return
  const payload = message.payload as PushPayload
  updateBadgeCount()
  if (event === 'click' || platformName === 'android') {
    pushInfoArray.push(payload)
    route(payload, event === 'click')
  } else {
    checkUnreadRemind()
    act(arriving, payload)
  }
}

function route(payload: PushPayload, isTapped: boolean) {
  const kind = findToDo(payload.type_code ?? '')
  if (kind) openPushedToDo(kind, payload)
  else if (act(routed, payload) || !isTapped) return
  else if (!act(arriving, payload) && payload.category) void handlePushMessageEvent(payload)
}

function openPushedToDo({ url, approve_type }: ToDoKind, { type_code, relate_id }: PushPayload) {
  if (url) goToDoPage(type_code!, { id: relate_id, approve_type, _backUrl: toDoList })
  else open(pageUrl(toDoList, { _noDetail: true }))
}

/** Whether the table knows the push. */
function act(table: typeof routed, payload: PushPayload): boolean {
  const isKnown = payload.type !== undefined && Object.hasOwn(table, payload.type)
  if (isKnown) table[payload.type!](payload)
  return isKnown
}
