import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { storedAnswer, type AiRow } from './rows'

/** The server goes on writing when nobody listens, so an answer that broke off may stand there whole. */
export async function fetchStored(row: AiRow): Promise<boolean> {
  const query = { id: row.dialog_id, page: 1, page_size: 2000 }
  const dialog = await answerOf($api.chatgpt.info(query)).catch(() => undefined)
  const stored = dialog?.rows.findLast(
    ({ from_type, question_id }) => from_type === 2 && question_id === row.question!.id,
  )
  // Stopped meanwhile, it ends where its reader has seen it end.
  if (stored && row.status !== 'success') Object.assign(row, storedAnswer(stored), { status: 'success' })
  return Boolean(stored)
}
