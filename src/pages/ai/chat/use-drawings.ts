import { $api } from '@/api'
import { newRow, type AiRow } from './rows'

export const pictureSizes = ['1024x1024', '1024x1792', '1792x1024']

/** Answers that are one picture each. */
export function useDrawings() {
  /** A question without a size keeps the last one's. */
  let size = pictureSizes[0]

  async function answer(question: AiRow, add: (row: AiRow) => AiRow) {
    question.size = size = question.size || size
    const { id, content, dialog_id } = question
    const row = add(newRow({ from_type: 2, status: 'loading', question, dialog_id, size }))
    const [, response] = await $api.chatgpt.createImage({ size, content, id })
    const url = response?.data.code === 1 && response.data.data?.url
    const drawn = url ? [{ url }] : []
    // A stopped drawing is kept aside until it is asked for.
    if (row.status === 'pause') row.storage_img_url = drawn
    else Object.assign(row, { img_url: drawn, status: url ? 'success' : 'err' })
  }

  const stop = (row: AiRow) => void (row.status = 'pause')

  function showStopped(row: AiRow) {
    const drawn = row.storage_img_url ?? []
    Object.assign(row, { img_url: drawn, status: drawn.length ? 'success' : 'err' })
  }

  return { answer, stop, showStopped }
}
