import dayjs, { type Dayjs } from 'dayjs'
import { computed, shallowRef, type Ref } from 'vue'
import type { Page } from '@/api/base'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { ScheduleRecord } from '@/api/schedule-record'
import { useLoaded } from '@/utils/mixins/use-loaded'
import { errorToast, type PageToast } from '@/utils/page-toast'
import { useDayMarks } from './use-day-marks'

/** The items of the day that is selected in a marked calendar. */
export function useScheduleDay(
  toast: Readonly<Ref<PageToast | null>>,
  filter: Parameters<typeof useDayMarks>[0],
  ask: (day: { date: string; page: 1 }) => Promise<ApiCallResult<Page<ScheduleRecord>>>,
) {
  const day = shallowRef(dayjs())
  /** What begins later is still to come. */
  const now = shallowRef(dayjs())
  const marks = useDayMarks(filter)

  /** Rows keep the day they belong to: an occurrence of a repeated schedule is named by it. */
  const { loaded, failure, load, forget } = useLoaded(
    async () => {
      const date = day.value.format('YYYY-MM-DD')
      return { date, ...(await answerOf(ask({ date, page: 1 }))) }
    },
    (msg) => toast.value?.open(errorToast(msg)),
  )

  function init() {
    now.value = dayjs()
    void load()
    marks.renew(day.value)
  }

  function select(chosen: Dayjs) {
    if (!chosen.isSame(day.value, 'day')) forget()
    day.value = chosen
    void load()
    marks.show(chosen)
  }

  return {
    day,
    now,
    marks,
    list: loaded,
    rows: computed(() => loaded.value?.rows ?? []),
    failure,
    load,
    forget,
    init,
    select,
  }
}

export type ScheduleDay = ReturnType<typeof useScheduleDay>
