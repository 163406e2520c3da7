import { $api } from '@/api'
import { readEvents } from '@/platform/event-stream'
import { parseJson } from '@/utils/plain'
import type { AiRow } from './rows'

interface Chunk {
  type?: string
  content?: string
  reasoning_content?: string
  task_id?: string
  conversation_id?: string
}

interface Posted extends Chunk {
  error?: { message?: string }
  /** The chunk within, in answers that come wrapped. */
  choices?: { delta?: Chunk }[]
}

const end = '[DONE]'

/** How an answer came to its end; a broken one may stand whole on the server. */
export type Ending = 'done' | 'failed' | 'broken'

const writers: Record<string, (answer: AiRow, chunk: Chunk) => void> = {
  text(answer, { content, task_id, conversation_id }) {
    answer.content += content ?? ''
    if (task_id) answer.task_id = task_id
    if (conversation_id) answer.conversation_id = conversation_id
    answer.reasoningLoading = false
  },
  thinking(answer, { reasoning_content }) {
    answer.reasoning_content += reasoning_content ?? ''
    answer.reasoningLoading = true
    answer.netLoading = false
  },
  ref(answer, { content }) {
    answer.netContent = content ?? ''
    answer.netLoading = false
  },
  '': (answer, { content }) => void (answer.content += content ?? ''),
}

/** What one event means; nothing where it can't be read. */
function chunkOf(data: string): Chunk | undefined {
  if (data === end) return { type: end }
  const posted = parseJson<Posted | null>(data)
  if (!posted || typeof posted !== 'object') return undefined
  if (posted.error?.message) return { type: 'error' }
  if (!posted.choices?.length) return posted
  const { task_id, conversation_id } = posted
  return {
    ...posted.choices[0].delta,
    ...(task_id && { task_id }),
    ...(conversation_id && { conversation_id }),
  }
}

/** Writes the server's answer to a stored question into its row, as it comes. */
export function streamAnswer(answer: AiRow, { reasoning = false, net = false }) {
  const url = `${$api.chatgpt.answer2}?id=${answer.question!.id}&is_reasoning=${Number(reasoning)}&is_net=${Number(net)}`
  let ending: Ending = 'broken'
  const { ended, close } = readEvents(url, (data) => {
    const chunk = ending === 'broken' && chunkOf(data)
    if (!chunk) return
    const { type = '' } = chunk
    if (type === end || type === 'error') {
      ending = type === end ? 'done' : 'failed'
      close()
    } else if (Object.hasOwn(writers, type)) writers[type](answer, chunk)
  })
  return {
    ending: ended.then(
      () => ending,
      () => ending,
    ),
    close,
  }
}
