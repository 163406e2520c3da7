import type { Id } from './base'
import type { FileRecord } from './upload'

/** What a question to a model may bring along or ask for. */
export interface AiButtons {
  image?: boolean
  file?: boolean
  reasoning?: boolean
  net?: boolean
}

/** An AI service, as the assistant's home lists them. */
export interface AiModel {
  id: number
  name: string
  /** 1 answers in text, 2 draws, 3 writes documents. */
  chat_type?: number
  /** Stands in the empty field for the question. */
  prv_content?: string | null
  button_option?: AiButtons
  lawyer_icon?: string
  icon?: string
}

export interface AiTools {
  consultation: AiModel[]
  assistant: AiModel[]
  searchTool: AiModel[]
}

/** A question or an answer as the server keeps it. */
export interface AiMessage {
  id: number
  chatgpt_dialog_id: number
  /** 1 a question, 2 an answer. */
  from_type: number
  /** An answer's references stand in front of its text. */
  content: string
  /** A drawn picture has an address only. */
  img_url: (Partial<FileRecord> & { url: string })[] | null
  file_url: FileRecord[] | null
  /** Seconds. */
  create_time: number
  extend?: { reasoning_content?: string; size?: string } | null
  /** What an answer answers. */
  question_id?: number | ''
}

/** One dialog with a model, in the history. */
export interface AiDialog {
  id: number
  /** Its title. */
  content: string
  /** Seconds. */
  create_time: number
  /** Set while it is pinned. */
  last_top_time: number | string | null
  model: Pick<AiModel, 'id' | 'chat_type'>
}

/** A file of a job, sent along or made by it. */
export interface AiJobFile {
  id: number
  filename: string
  /** Bytes. */
  filesize: number
  imagetype: string
  url: string
  full_url?: string
  /** Tells a job's results apart, such as "批注版". */
  desc?: string
}

/** What the assistant makes of files or instructions; the server keeps it as a dialog of its kind. */
export interface AiJob {
  id: number
  create_time_text?: string
  file_list?: AiJobFile[] | null
  /** 0 under way, 1 done, -1 failed. */
  result_state?: number
  examine_list?: AiJobFile[] | null
  /** What was asked for. */
  extend?: { file_type?: number | string } | null
}

/** What is asked for in a job. Which fields it has depends on its kind. */
export interface AiJobRequest {
  /** The kind. */
  type: Id
  content?: string
  file_url?: string
  file_list?: string[]
  /** The talk about a draft, or the contract whose parties were read. */
  task_id?: Id
  file_type?: number
  /** The party for which a contract is reviewed. */
  position_company?: string
  bargaining?: number
  /** "1" wants a report about that party, too. */
  company_report?: string
}

/** The parties that a contract names. */
export interface ContractPartyParse {
  /** 2 once the whole contract was read. */
  running: number
  /** 1 it names parties, 0 it does not. */
  hasBody: number
  a?: string
  b?: string
  other?: string[] | null
}

/** What a whole dialog answers. */
export interface AiDialogInfo {
  rows: AiMessage[]
  model?: Pick<AiModel, 'id' | 'name' | 'button_option'> & {
    /** 0 none, 1 liked, 2 disliked. */
    like_dislike_status: number
  }
}
