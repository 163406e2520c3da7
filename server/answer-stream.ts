/*
 * Streams the answer to a stored question as server-sent events. The answer is composed and stored
 * first, then goes out in small chunks: the reasoning, the references, the text and a closing
 * `[DONE]`. A disturbance set beforehand can make one answer fail at once or break off halfway.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import { streamSSE } from 'hono/streaming'
import { composeAnswer } from './rules/ai-answers.ts'
import { host, originOf } from './answer.ts'
import { unguessableId } from './area.ts'
import type { Disturbance } from './disturbance.ts'
import type { Firm } from './firm.ts'

/** Milliseconds between two pieces of an answer, each of some characters. */
const pace = 30
const pieceLength = 6

/** A question's answer. It is stored whole before its first word goes out, since its reader may leave. */
function answerTo(firm: Firm, id: number, options: { reasoning: boolean; net: boolean }) {
  const question = firm.aiRows.find((row) => row.id === id && row.from_type === 1)
  if (!question) return undefined
  // The rest of the dialog. An answer already stored for this question is left out, so asking
  // again does not build on it.
  const talk = firm.aiRows.filter(
    ({ dialog_id, question_id }) => dialog_id === question.dialog_id && question_id !== id,
  )
  const { references, text, ...composed } = composeAnswer(firm, talk, options)
  const reasoning = options.reasoning ? composed.reasoning : ''
  // Asking again for the same question adds no second row.
  if (!firm.aiRows.some(({ question_id }) => question_id === id)) {
    firm.aiRows.push({
      id: unguessableId(),
      dialog_id: question.dialog_id,
      from_type: 2,
      content: references + text,
      reasoning,
      pictures: [],
      files: [],
      question_id: id,
      created_at: dayjs().unix(),
    })
  }
  return { reasoning, references, text, conversation_id: `conversation-${question.dialog_id}` }
}

/**
 * `[^]` matches line breaks too, and the `u` flag keeps surrogate pairs whole. Fourteen characters
 * give pieces of 6, 6 and 2; an empty text matches nothing and gives no pieces.
 */
const pieces = (text: string) => text.match(new RegExp(`[^]{1,${pieceLength}}`, 'gu')) ?? []

/** The assistant's answers, as they are written. The browser asks for them without the signature of other calls. */
export function answerStream(firm: Firm, disturbance: Disturbance) {
  return new Hono().get('/v1/user/api_nologin/chatgpt/answer2', (context) => {
    const { id, is_reasoning, is_net } = context.req.query()
    // Read and cleared at once, so the fault strikes this request and not the next.
    const fault = disturbance.nextAnswer
    disturbance.nextAnswer = undefined
    const options = { reasoning: is_reasoning === '1', net: is_net === '1' }
    const answer = fault === 'failed' ? undefined : answerTo(firm, Number(id), options)
    const origin = originOf(context)

    return streamSSE(context, async (stream) => {
      const say = (chunk: object) => stream.writeSSE({ data: JSON.stringify(chunk).replaceAll(host, origin) })
      // An unknown question ends like a failed answer: one error chunk, without `[DONE]`.
      if (!answer) return say({ error: { message: '服务繁忙，请稍后再试' } })
      const { reasoning, references, text, conversation_id } = answer
      const chunks = [
        ...pieces(reasoning).map((reasoning_content) => ({ type: 'thinking', reasoning_content })),
        { type: 'ref', content: references },
        ...pieces(text).map((content) => ({ type: 'text', content, task_id: `task-${id}`, conversation_id })),
      ]
      const isCut = fault === 'broken'
      // `slice` drops the fraction: of 7 chunks, a broken answer sends 3.
      for (const chunk of chunks.slice(0, isCut ? chunks.length / 2 : undefined)) {
        if (stream.aborted) return
        await say(chunk)
        await stream.sleep(pace)
      }
      if (!isCut) await stream.writeSSE({ data: '[DONE]' })
    })
  })
}
