import { $api } from '@/api'
import type { useSubmission } from './use-submission'

interface PendingApproval {
  approve_id?: number
  approve_type?: string
}

export const withdrawalQuestion = (step: '修改' | '取消') => ({
  title: `需要撤回案件才可${step}订单`,
  content: '是否撤回案件？',
  cancelText: '否',
  confirmText: '是',
})

/** Takes back what a case waits for, and goes on only when that has worked. */
export const useCaseWithdrawal =
  (submit: ReturnType<typeof useSubmission>['submit']) =>
  ({ approve_id: id, approve_type }: PendingApproval, done: () => unknown) =>
    submit(() => $api.flow.cancel({ id, approve_type }), { busy: '撤销中', unanswered: '撤销异常', done })
