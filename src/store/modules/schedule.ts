import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { ScheduleOptions, ScheduleRemindRecord } from '@/api/schedule-record'

export const useScheduleStore = defineStore('schedule', () => {
  const options = shallowRef<ScheduleOptions | null>(null)
  /** What the reminder list showed last; it opens with these rows. */
  const remindListData = shallowRef<ScheduleRemindRecord[]>([])

  const setOptions = (lists: ScheduleOptions | null) => void (options.value = lists)
  const setAlertList = (rows: ScheduleRemindRecord[]) => void (remindListData.value = rows)

  return {
    options,
    remindListData,
    setOptions,
    setAlertList,
    /** Loads the option lists unless they are there. */
    async selectConfig() {
      if (options.value) return
      const [, response] = await $api.schedule.selectConfig()
      if (response?.result?.type_list) setOptions(response.result)
    },
    resetUserData() {
      setOptions(null)
      setAlertList([])
    },
  }
})
