/*
 * Sends a job request and, when its answer was lost, recognises the job by looking at the newest
 * one of its type. The callbacks share three variables: the body that is wanted now, the one sent
 * last and the newest id seen. `prepare` has to have noted the earlier state, or no job can be
 * taken as arrived.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { AiJobRequest } from '@/api/ai-record'
import type { SubmissionOptions } from '@/utils/mixins/use-submission'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import type { StepToast } from '@/utils/page-toast'
import type { JobKind } from './job-kinds'

interface RequestOptions extends Omit<SubmissionOptions<unknown>, 'done'> {
  done: (id: number) => void
}

/** Asks for a job, and for the same one only once, though the answer may be lost. */
export function useJobRequest(toast: Readonly<Ref<StepToast | null>>, type: JobKind) {
  let newest: number
  let wanted = ''
  let sent = ''
  const { submitting, prepare, send } = useLostAnswer(toast, {
    look: () => $api.chatgpt.index({ page: 1, page_size: 1, type }),
    hasArrived({ rows }, before) {
      // A new job can only stand for the body that was sent last; for a changed body it would be
      // the wrong one.
      if (wanted !== sent) return false
      const [now] = rows
      newest = now?.id
      // If there was no job before, the earlier id is undefined and the first job counts as new.
      return before !== undefined && now !== undefined && now.id !== before.rows[0]?.id
    },
  })

  function request(body: AiJobRequest, { done, ...options }: RequestOptions) {
    // While a request is under way, another tap must not change what it is compared with.
    if (!submitting.value) wanted = JSON.stringify(body)
    const sendWanted = () => {
      sent = wanted
      return $api.chatgpt.aiContract(body)
    }
    return send(sendWanted, {
      busy: '加载中',
      ...options,
      done: ({ chatgpt_dialog_id }) => done(chatgpt_dialog_id),
      arrived: () => done(newest),
    })
  }

  return { submitting, prepare, request }
}
