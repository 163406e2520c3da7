import { $api } from '@/api'
import type { WaitingToDo } from '@/api/todo'
import { getCurrentPages } from '@/platform/pages'
import { useRootStore } from '@/store/modules/root'
import { useTodoStore, type ToDoCard } from '@/store/modules/todo'
import { isInUse } from '@/utils/login'
import { $navigateTo } from '@/utils/navigator'
import { openToDo } from '@/utils/open-to-do'
import { updateBadgeCount } from '@/utils/system-badge-helper'

const schedulePopup = '/pages/global-popup/schedule-remind'

export function checkUnreadRemind() {
  if (!isInUse()) return
  void checkScheduleRemind()
  void checkToDoRemind()
}

/** Cards would come and go unseen while the app is hidden; its return asks again. */
async function checkToDoRemind() {
  if (document.hidden) return
  const former = useTodoStore().todoPopList
  const [, response] = await $api.todo.waitList()
  if (response?.data.code !== 1 || document.hidden) return
  // One that was closed meanwhile may have been answered as still waiting.
  const cards = [...former, ...useTodoStore().todoPopList]
  const list = (response.result ?? []).filter(({ id }) => !cards.some((card) => card.id === id))
  // The server's first to-do is drawn last, lies on top and closes first.
  for (let index = list.length - 1; index >= 0; index--) generateTodoPop(list[index], index)
}

function generateTodoPop(todo: WaitingToDo, index: number) {
  const card: ToDoCard = {
    id: todo.id,
    todo,
    timer: setTimeout(() => closeToDoCard(card), 2000 + 1000 * index),
  }
  useTodoStore().saveTodoPopList(card)
}

/** A card that is moving out of sight still takes taps; returns whether this one closes it. */
export function closeToDoCard(card: ToDoCard): boolean {
  const { todoPopList, removeTodoPopList } = useTodoStore()
  if (!todoPopList.includes(card)) return false
  removeTodoPopList(card)
  void setToDoRead(card.id)
  updateBadgeCount()
  return true
}

export function openToDoCard(card: ToDoCard) {
  if (!closeToDoCard(card)) return
  const { id, type_code: ptype, relate_id, status } = card.todo
  openToDo({ id, ptype, relate_id, status })
}

export async function setToDoRead(id?: number | string) {
  const [, response] = await $api.todo.setRead({ id })
  if (response?.data.code === 1) console.log('待办设置已读成功')
  else console.log('待办设置已读失败', response?.data)
}

let popupTimer: ReturnType<typeof setTimeout> | undefined
/** Its code may still have to arrive. */
let isOpening = false

async function checkScheduleRemind() {
  const [, response] = await $api.schedule.getUnreadList()
  if (response?.data.code !== 1) return
  useRootStore().setScheduleToDoList(response.result ?? [])
  if (!needsPopup()) return
  clearTimeout(popupTimer)
  popupTimer = setTimeout(() => {
    if (!needsPopup()) return
    isOpening = true
    $navigateTo({
      url: schedulePopup,
      fail: ({ errMsg }) => console.log(errMsg),
      complete: () => (isOpening = false),
    })
  }, 1000)
}

/** Checks overlap, and a login can end between the answer and the popup. */
const needsPopup = () =>
  !isOpening &&
  useRootStore().scheduleToDoList.length > 0 &&
  getCurrentPages().at(-1)?.route !== schedulePopup.slice(1)
