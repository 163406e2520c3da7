import type { CopiedPerson } from './approval-record'
import { BaseApi, type Id } from './base'
import type { Amount, TeamMemberData } from './case-form-record'
import type { FileRecord } from './upload'

/** What one person decided in a step of an approval. */
export interface FlowDecision {
  is_comment?: false
  name: string
  gender: number
  /** -1 refused, 2 agreed, 6 abstained. */
  operate_type: number
  complete_time: string
  /** The opinion, rich text. */
  comment: string
  doc_list: FileRecord[]
}

/** What somebody wrote on the flow, or answered there. */
export interface ApprovalComment {
  /** An answer to it names it as its parent. */
  id: number
  /** The identity is a role in this approval, such as "发起人". */
  user: { id: number; nickname: string; gender: number; avatar: string; identity: string }
  /** Rich text, in which mentions are pictures. */
  content: string
  doc_list: FileRecord[]
  /** Seconds. */
  create_time: number
  button: { del: boolean }
  /** Of a comment: its first answers, and how many there are. */
  reply_list?: ApprovalComment[]
  reply_count?: number
  /** Of an answer to an answer. */
  reply_user?: { nickname: string }
}

export type FlowEntry = FlowDecision | (ApprovalComment & { is_comment: true })

export interface FlowStep {
  /** 0 named approvers, 1 all of them must agree, 2 any of them, 3 who gets a copy, 4 as `type_text` says. */
  type: number
  /** -1 refused, 0 waiting, 1 being approved, 2 agreed, 3 sent back, 6 abstained. */
  operate_type: number
  stepname: string
  /** Of the step's people. */
  name: string[]
  end_time?: string
  /** How long the step took, and 1 when that was too long. */
  use_time?: string
  use_time_status?: number
  type_text?: string
  admin_info: FlowEntry[]
}

/** What the steps of a new application depend on, by its kind. */
export interface FlowFacts {
  project_id?: Id
  /** 1 when there is a conflict of interest. */
  has_clash?: number
  admin_list?: TeamMemberData[]
  category_id?: number | null
  case_level?: number[]
  amount?: Amount
  refund_amount?: number | null
  before_department_id?: number
  department_id?: number
}

/** What somebody says to his decision. */
export interface Opinion {
  /** Rich text. */
  comment?: string
  doc_ids?: (number | undefined)[]
  at_admin_ids?: Id[]
}

type Decision = Opinion & { id: Id; approve_type?: string }

export class FlowApi extends BaseApi {
  constructor() {
    super('flow')
  }

  pass = this.call<unknown, Decision>()('flow/pass')
  refuse = this.call<unknown, Decision>()('flow/refuse')
  waiver = this.call<unknown, Decision>()('flow/waiver')
  cancel = this.call<unknown, { id?: Id; approve_type?: string }>()('flow/cancel')
  getAtAdminList = this.call<CopiedPerson[], { id: Id; approve_type: string }>()('flow/get_at_admin_list')
  getFlowContent = this.call<FlowStep[], FlowFacts & { id?: Id; approve_type?: string }>()(
    'flow/get_flow_content',
  )
  getCommentList = this.call()('flow/get_comment_list')
  getReplyList = this.call<ApprovalComment[], { id: Id }>()('flow/get_reply_list')
  delComment = this.call<unknown, { id: Id }>()('flow/del_comment')
  addComment = this.call<
    unknown,
    {
      at_admin_ids: string[]
      doc_ids: (number | undefined)[]
      instanceid: string
      content: string
      pid: string | number
    }
  >()('flow/add_comment')
}
