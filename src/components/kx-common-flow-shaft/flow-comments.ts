import type { InjectionKey } from 'vue'
import type { ApprovalComment } from '@/api/flow'

/** What the entries of a flow let the user do with a comment. */
export interface FlowComments {
  reply(entry: ApprovalComment): void
  remove(entry: ApprovalComment): void
  /** Shows all that was answered. */
  expand(comment: ApprovalComment): void
}

export const flowCommentsKey: InjectionKey<FlowComments> = Symbol('flow comments')
