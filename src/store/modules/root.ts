/*
 * Holds state shared across the app in shallow refs, which notify only when their value is
 * replaced, so the setters assign a new object or array and never change the old one. A user reset
 * drops the reminders and the active node but leaves the registered functions in place.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { ScheduleReminder } from '@/api/schedule'

export const useRootStore = defineStore('root', () => {
  const scheduleToDoList = shallowRef<ScheduleReminder[]>([])
  /** Functions of the App that pages may call. */
  const appFn = shallowRef<Record<string, () => void>>({})
  const activeNode = shallowRef<number | string>()

  function setAppFn({ name, fn }: { name: string; fn: () => void }) {
    // A name registered again replaces its former function; the others are carried over.
    appFn.value = { ...appFn.value, [name]: fn }
  }

  /** Keeps the newest reminder of each schedule, in the order of the schedules. */
  function setScheduleToDoList(list: ScheduleReminder[]) {
    const newest = new Map<number, ScheduleReminder>()
    for (const reminder of list) {
      const known = newest.get(reminder.id)
      // On equal record ids the later entry wins. Records 5, 7 and 6 of one schedule leave 7.
      if (!known || reminder.remind_record_id >= known.remind_record_id) newest.set(reminder.id, reminder)
    }
    scheduleToDoList.value = [...newest.values()].sort((one, other) => one.id - other.id)
  }

  function SET_ACTIVE_NODE(id?: number | string) {
    activeNode.value = id
  }

  function resetUserData() {
    scheduleToDoList.value = []
    activeNode.value = undefined
  }

  return {
    scheduleToDoList,
    appFn,
    activeNode,
    setAppFn,
    setScheduleToDoList,
    SET_ACTIVE_NODE,
    resetUserData,
  }
})
