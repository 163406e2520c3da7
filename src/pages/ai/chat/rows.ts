import { shallowReactive } from 'vue'
import type { AiMessage } from '@/api/ai-record'
import type { FileRecord } from '@/api/upload'

/** What the user asks. */
export interface AiQuestion {
  content: string
  img_url?: { url: string }[]
  file_url?: FileRecord[]
  /** Of a picture to be drawn, such as "1024x1024". */
  size?: string
}

/** A question or an answer as the chat shows it. */
export interface AiRow extends Required<Omit<AiQuestion, 'size'>> {
  /** Tells the row from all others, also before the server has stored it. */
  key: number
  /** The server's own; nothing until it has stored the row. */
  id?: number
  dialog_id?: number
  /** 1 a question, 2 an answer. */
  from_type: number
  /** Seconds, by the phone's clock until the server has stored the row. */
  create_time: number
  /** A stopped drawing pauses, and a failed one is "err". */
  status: 'loading' | 'success' | 'error' | 'pause' | 'err'
  /** What an answer answers. */
  question?: AiRow
  reasoning_content: string
  reasoningLoading: boolean
  /** The references, as `referencesOf` reads them. */
  netContent: string
  netLoading: boolean
  /** The web was searched for it. */
  isNet: boolean
  task_id?: string
  conversation_id?: string
  /** Of a drawing. */
  size?: string
  /** What a stopped drawing has become. */
  storage_img_url?: { url: string }[]
}

let lastKey = 0

export const newRow = (row: Pick<AiRow, 'from_type' | 'status'> & Partial<AiRow>): AiRow =>
  shallowReactive({
    key: ++lastKey,
    content: '',
    img_url: [],
    file_url: [],
    create_time: Math.floor(Date.now() / 1000),
    reasoning_content: '',
    reasoningLoading: false,
    netContent: '',
    netLoading: false,
    isNet: false,
    ...row,
  })

/** Blocks of references in front of a text; a text that was saved again and again has several. */
const referencesInFront = /^\s*(?:<ref>[^]*?<\/ref>\s*)+/

/** What the server has stored of an answer. */
export function storedAnswer({ id, content, img_url, extend, create_time }: AiMessage) {
  const front = referencesInFront.exec(content ?? '')?.[0] ?? ''
  return {
    id,
    create_time,
    content: (content ?? '').slice(front.length),
    img_url: img_url ?? [],
    size: extend?.size,
    netContent: /<ref>[^]*?<\/ref>/.exec(front)?.[0] ?? '',
    isNet: Boolean(front),
    reasoning_content: extend?.reasoning_content ?? '',
  }
}

/** The rows of a stored dialog. */
export function storedRows(messages: AiMessage[]): AiRow[] {
  const questions = new Map<unknown, AiRow>()
  const answered = new Set<unknown>(messages.map(({ question_id }) => question_id))
  return messages.flatMap((message) => {
    const { id, from_type, question_id, chatgpt_dialog_id } = message
    const question = questions.get(question_id)
    const row = newRow({
      from_type,
      status: 'success',
      dialog_id: chatgpt_dialog_id,
      question,
      file_url: message.file_url ?? [],
      ...storedAnswer(message),
    })
    if (from_type === 1) questions.set(id, row)
    // Asked again, it is drawn in the same size.
    if (question) question.size = row.size
    if (from_type !== 1 || answered.has(id)) return row
    const { dialog_id, create_time } = row
    return [row, newRow({ from_type: 2, status: 'error', dialog_id, create_time, question: row })]
  })
}

/** What can be copied of an answer. */
export const textOf = ({ content, reasoning_content }: AiRow) => content || reasoning_content

/** Seconds between two rows, after which the later one shows its time. */
const pause = 300

export const showsTime = (row: AiRow, before?: AiRow) =>
  !before || row.create_time - before.create_time >= pause
