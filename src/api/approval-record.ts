import type { Code } from './base'
import type { APPROVE_STATUS_ENUM } from './case-enums'
import type { FileRecord } from './upload'

/** A button stands exactly when its flag is true. */
export type ApprovalAction = 'waiver' | 'refuse' | 'pass' | 'agree' | 'confirm' | 'cancel' | 'restart'

export type ApprovalButtons = Partial<Record<ApprovalAction, boolean>>

export interface ApprovalHeader {
  approve_type_full_text: string
  originator_name: string
  originator_dept_name: string
  approve_create_time: string
  /** 0 and 10 are states of incoming notices. */
  approve_status: Code<typeof APPROVE_STATUS_ENUM> | 0 | 10
}

/** What every approval has, whatever its kind. */
export interface ApprovalDetail {
  /** The key of its flow's comments. */
  instanceid: string
  approve_type: string
  /** The case or project that it is about. */
  project_id?: number
  header: ApprovalHeader
  button_option: ApprovalButtons
}

/** An approval whose own fields stand apart. */
export interface ApprovalWith<Body> extends ApprovalDetail {
  body: Body
}

/** A file that is to be sealed so many times. */
export interface SealedFile extends FileRecord {
  paper_copies?: number
}

/** A row that the server has worded. */
export interface PlainItem {
  field: string
  label: string
  value?: string | number | null
}

/** Likewise, with a text or with texts that stand as chips. */
export interface LabelItem extends Omit<PlainItem, 'value'> {
  value?: PlainItem['value'] | string[] | { name: string; mandate_text?: string }[]
}

/** An approval as lists show it. */
export interface ApprovalRecord {
  id: number
  approve_type: string
  type_text: string
  title: string
  initiator: { name: string; gender: number }
  create_time: string
  status: Code<typeof APPROVE_STATUS_ENUM>
  status_text: string
  /** Who has to decide now. */
  received: string[]
  /** Of a copy: 1 unread. */
  is_read?: number
  button_option?: ApprovalButtons
}

/** A choice of the lists' status filter; 0 stands for all. */
export interface ApprovalStatusOption {
  id: number
  label: string
  total?: number
  children?: ApprovalStatusOption[]
}

/** A kind of approval, or a group of them. */
export interface ApprovalKindNode {
  id: string
  name: string
  childlist?: ApprovalKindNode[]
}

/** Applications that the user may start. */
export interface ApplicationGroup {
  code: string
  name: string
  children: { code: string; name: string }[]
}

export interface QuickPhrase {
  content: string
}

/** Who gets a copy of an approval. */
export interface CopiedPerson {
  id: number
  name: string
  gender: number
  group_name: string
  is_lawyer: boolean
}
