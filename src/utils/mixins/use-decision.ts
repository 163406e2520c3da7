import type { Ref } from 'vue'
import { $api } from '@/api'
import type { FlowStep } from '@/api/flow'
import { answerOf, type ApiCallResult } from '@/api/request'
import { emit } from '@/platform/bus'
import type { StepToast } from '../page-toast'
import { updateBadgeCount } from '../system-badge-helper'
import { useSubmission } from './use-submission'

declare module '@/platform/bus' {
  interface AppEvents {
    /** What somebody may do with an approval has changed. */
    'approval-decided': void
  }
}

interface Approval {
  id: number | string
  approve_type: string
}

interface DecisionOptions extends Pick<
  NonNullable<Parameters<ReturnType<typeof useSubmission>['submit']>[1]>,
  'busy' | 'refused' | 'onRefused' | 'leaves' | 'uploads'
> {
  done?: () => void
  /** Runs instead of a repeated decision when the former one had arrived after all. */
  settled?: () => void
}

/** Who has decided what so far. */
const progressOf = (steps: FlowStep[] | null) =>
  JSON.stringify(
    steps?.map(({ operate_type, admin_info }) => [
      operate_type,
      admin_info.flatMap((entry) => (entry.is_comment ? [] : [entry.name, entry.operate_type])),
    ]),
  )

/**
 * Sends one decision on an approval at a time. One whose answer was lost may have been taken, and a second one would
 * then decide the next step too; so before it is repeated, the flow is compared with how it stood.
 */
export function useDecision(toast: Readonly<Ref<StepToast | null>>) {
  const { submitting, submit } = useSubmission(toast)
  let approval: Approval
  let before: string | undefined
  let isSent = false
  let isLost = false

  /** To be called when the user is asked for a decision. */
  async function prepare(asked: Approval) {
    // How it stood before the lost decision still counts.
    if (isLost && asked.id === approval.id && asked.approve_type === approval.approve_type) return
    approval = asked
    before = undefined
    isSent = isLost = false
    const steps = await answerOf($api.flow.getFlowContent(asked)).catch(() => undefined)
    // What stands there after the decision tells nothing.
    if (steps && approval === asked && !isSent) before = progressOf(steps)
  }

  function tell(then?: () => void) {
    updateBadgeCount()
    emit('approval-decided')
    then?.()
  }

  function deliver(send: () => Promise<ApiCallResult>, { done, settled, ...options }: DecisionOptions) {
    isSent = true
    const sendOnce = async () => {
      const answer = await send()
      isLost = !answer[1]
      return answer
    }
    return submit(sendOnce, { ...options, done: () => tell(done) })
  }

  function decide(send: () => Promise<ApiCallResult>, options: DecisionOptions = {}) {
    if (!isLost) return deliver(send, options)
    return submit(() => $api.flow.getFlowContent(approval), {
      done(steps) {
        if (before && progressOf(steps) === before) return deliver(send, options)
        isLost = false
        tell()
        toast.value?.open({ content: '该审批已有新进展，请查看后再操作', onClose: options.settled })
      },
    })
  }

  return { submitting, prepare, decide }
}
