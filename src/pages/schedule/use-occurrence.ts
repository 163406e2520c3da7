/*
 * Keeps one occurrence of a schedule loaded for a page and switches its status between open and
 * finished. Each loaded detail writes its status into a ref of its own, which finish changes
 * without waiting for a new detail. After a change was taken, the detail is loaded again so that
 * both agree. Once the record is known to be deleted, showing the page no longer loads it.
 */
import { computed, shallowRef, watch, type Ref } from 'vue'
import { $api } from '@/api'
import { answerOf, CallFailure, type ApiCallResult } from '@/api/request'
import { ScheduleStatus, type ScheduleDetail } from '@/api/schedule-record'
import { onShow } from '@/platform/pages'
import { useInstantValue } from '@/utils/mixins/use-instant-value'
import { useLoaded } from '@/utils/mixins/use-loaded'
import { errorToast, successToast, type PageToast } from '@/utils/page-toast'

/**
 * Adds to the platform's own interface by declaration merging, so the parameters of both pages are
 * typed; nothing of it exists at run time.
 */
declare module '@/platform/pages/params' {
  interface PageParams {
    '/pages/schedule/schedule-info': Occurrence & { category?: number | string }
    '/pages/schedule/open-session-info': Occurrence & { category?: number | string }
  }
}

const { Open, Finished } = ScheduleStatus

/** What names one occurrence; pushes and cards give no day. */
export interface Occurrence {
  id: number | string
  date?: string
}

/** Loads an occurrence whenever the page is shown, and finishes and reopens it. */
export function useOccurrence<Detail extends ScheduleDetail>(
  toast: Readonly<Ref<PageToast | null>>,
  start: Occurrence,
  ask: (occurrence: Occurrence) => Promise<ApiCallResult<Detail>>,
) {
  // Read at the time of each call, so a page that puts in another occurrence affects the next load
  // and the next change of status. Replace the object as a whole, as a shallow ref does not notice
  // a changed field.
  const occurrence = shallowRef(start)
  const deleted = shallowRef(false)
  const tell = (content: string) => toast.value?.open(errorToast(content))

  async function fetch() {
    try {
      return await answerOf(ask(occurrence.value))
    } catch (reason) {
      // Set before the error is thrown on, because the failure callback below reads it to leave
      // out the toast. Any other failure sets it back to false.
      deleted.value = reason instanceof CallFailure && reason.msg === '已删除'
      throw reason
    }
  }
  const { loaded: info, failure, load } = useLoaded(fetch, () => deleted.value || tell('获取信息失败'))
  onShow(() => deleted.value || load())

  const status = shallowRef<number>(Open)
  // The detail has the last word: whatever status it brings replaces the one set here.
  watch(info, (detail) => void (status.value = detail!.status))

  const setStatus = useInstantValue(
    status,
    (wanted) => $api.schedule.setStatus({ ...occurrence.value, status: wanted }),
    tell,
    (taken) => {
      // The text follows the status that was taken, so reopening gets its own message.
      const told = successToast(taken === Finished ? '已完成日程' : '已取消完成日程')
      toast.value?.open({ ...told, duration: 5, paddingBottom: '204rpx', low: true })
      void load()
    },
  )

  return {
    occurrence,
    info,
    failure,
    load,
    deleted,
    finished: computed(() => status.value === Finished),
    // Decided when called: Finished goes back to Open, and any other status goes to Finished.
    finish: () => setStatus(status.value === Finished ? Open : Finished),
  }
}
