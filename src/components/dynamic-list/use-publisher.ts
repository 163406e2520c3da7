import { shallowRef, type Ref } from 'vue'
import type { NewDynamic } from '@/api/activity-record'
import type { ApiCallResult } from '@/api/request'
import { useSubmission } from '@/utils/mixins/use-submission'
import type { StepToast } from '@/utils/page-toast'

export interface PublisherProps {
  api?: (entry: NewDynamic) => Promise<ApiCallResult>
  /** Sent with every entry: what it is about. */
  params?: Pick<NewDynamic, 'id'>
}

interface Publication extends PublisherProps {
  /** Said when there is nothing to publish. */
  errorMessage: string
  beforeSubmit?: (entry: NewDynamic) => NewDynamic
}

/** Adds what the user writes to the activity of a case, a schedule or a task. */
export function usePublisher(
  toast: Readonly<Ref<StepToast | null>>,
  publication: () => Publication,
  done: (entry: { content: string }) => void,
) {
  const content = shallowRef('')
  const { submit } = useSubmission(toast)

  function publish() {
    const { api, params, errorMessage, beforeSubmit = (entry) => entry } = publication()
    if (!api) return
    if (!content.value)
      return toast.value!.open({ content: errorMessage, icon: 'icon-close-circle-line', duration: 1 })
    const sent = content.value
    return submit(() => api(beforeSubmit({ ...params, content: sent })), {
      busy: '发布中',
      refused: '发布失败',
      done() {
        // What was typed meanwhile begins the next entry.
        content.value = content.value.startsWith(sent) ? content.value.slice(sent.length) : ''
        done({ content: sent })
      },
    })
  }

  return { content, publish }
}
