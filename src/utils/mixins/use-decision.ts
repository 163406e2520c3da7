import type { Ref } from 'vue'
import { $api } from '@/api'
import type { FlowStep } from '@/api/flow'
import type { ApiCallResult } from '@/api/request'
import { emit } from '@/platform/bus'
import type { StepToast } from '../page-toast'
import { updateBadgeCount } from '../system-badge-helper'
import { getUserInfo } from '../userInfo'
import { useLostAnswer } from './use-lost-answer'
import type { SubmissionOptions } from './use-submission'

declare module '@/platform/bus' {
  interface AppEvents {
    /** What somebody may do with an approval has changed. */
    'approval-decided': Approval
  }
}

interface Approval {
  id: number | string
  approve_type: string
}

interface DecisionOptions extends Pick<
  SubmissionOptions<unknown>,
  'busy' | 'refused' | 'onRefused' | 'leaves' | 'uploads'
> {
  done?: () => void
  /** Runs instead of a repeated decision when the former one had arrived after all. */
  settled?: () => void
}

/** Refused, agreed, abstained. */
const decided = [-1, 2, 6]

/** How often the user has decided so far; the first step holds the application, which is no decision. */
function ownDecisions(steps: FlowStep[] | null = []) {
  const name = getUserInfo()?.name
  return (steps ?? [])
    .slice(1)
    .flatMap(({ admin_info }) => admin_info)
    .filter((entry) => !entry.is_comment && entry.name === name && decided.includes(entry.operate_type))
    .length
}

/** Sends one decision on an approval at a time. One that had arrived unnoticed would be repeated on the next step. */
export function useDecision(toast: Readonly<Ref<StepToast | null>>) {
  let approval: Approval
  const lostAnswer = useLostAnswer(toast, {
    look: (approval: Approval) => $api.flow.getFlowContent(approval),
    hasArrived: (now, before) => ownDecisions(now) > ownDecisions(before),
  })

  /** To be called when the user is asked for a decision. */
  function prepare(asked: Approval) {
    approval = asked
    return lostAnswer.prepare(asked)
  }

  function tell(then?: () => void) {
    updateBadgeCount()
    emit('approval-decided', approval)
    then?.()
  }

  const decide = (
    decision: () => Promise<ApiCallResult>,
    { done, settled, ...options }: DecisionOptions = {},
  ) =>
    lostAnswer.send(decision, {
      ...options,
      done: () => tell(done),
      arrived: () =>
        tell(() => toast.value?.open({ content: '您的上次操作已提交，无需重复操作', onClose: settled })),
    })

  return { submitting: lostAnswer.submitting, prepare, decide }
}
