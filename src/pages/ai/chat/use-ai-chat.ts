import { onScopeDispose, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { AiMessage } from '@/api/ai-record'
import { asSubmission } from '@/api/open-submission'
import { onNetworkBack } from '@/platform/network'
import type { StepToast } from '@/utils/page-toast'
import { fetchStored } from './fetch-stored'
import { newRow, storedRows, type AiQuestion, type AiRow } from './rows'

interface Options {
  toast: Readonly<Ref<StepToast | null>>
  /** What every question says beside its own text, such as the model. */
  fields: () => object
  /** Answers a stored question, and ends when the next one may come. */
  answer: (question: AiRow, add: (row: AiRow) => AiRow) => Promise<unknown>
}

const addresses = (files: { url: string }[]) => files.map(({ url }) => url)

/** A talk with a model: one question at a time, each with its answer behind it. */
export function useAiChat({ toast, fields, answer }: Options) {
  const rows = shallowRef<AiRow[]>([])
  const dialogId = shallowRef<number>()
  /** A question is on its way or being answered. */
  const busy = shallowRef(false)
  let gone = false
  onScopeDispose(() => (gone = true))

  function add(row: AiRow) {
    rows.value = [...rows.value, row]
    return row
  }

  /** An answer that could not be had, though it may be there by now. */
  const isMissing = ({ status, question }: AiRow) => status === 'error' && question !== undefined
  onNetworkBack(() => Promise.all(rows.value.filter(isMissing).map(fetchStored)))

  /** Returns whether the chat takes the question; it does not before the last one has its answer. */
  const ask = (question: AiQuestion) => occupy(() => put(question))

  /** Asks the question of a row again, at the end of the talk. */
  const retry = (row: AiRow) =>
    occupy(async () => {
      if (!isMissing(row) || !(await fetchStored(row))) await put(row.question ?? row)
    })

  function occupy(work: () => Promise<unknown>): boolean {
    if (busy.value) {
      toast.value?.open({ content: '等待上一条回答结束后，才能继续提问哦', duration: 1 })
      return false
    }
    busy.value = true
    void work().finally(() => (busy.value = false))
    return true
  }

  async function put({ content, img_url = [], file_url = [], size }: AiQuestion) {
    const question = add(newRow({ from_type: 1, status: 'loading', content, img_url, file_url, size }))
    const body = {
      ...fields(),
      id: dialogId.value ?? '',
      content,
      img_url: addresses(img_url),
      file_url: addresses(file_url),
    }
    const [failure, response] = await asSubmission(() => $api.chatgpt.add(body))
    if (gone) return
    if (response?.data.code !== 1) {
      question.status = 'error'
      const content = response?.data.msg || '网络异常，请稍后重试'
      if (!failure?.loginEnded) toast.value?.open({ content, duration: 1 })
      return
    }
    const { id, chatgpt_dialog_id: dialog_id, create_time } = response.data.data
    Object.assign(question, { id, dialog_id, create_time, status: 'success' })
    dialogId.value = dialog_id
    await answer(question, add)
  }

  function show(id: number, messages: AiMessage[]) {
    dialogId.value = id
    rows.value = storedRows(messages)
  }

  /** After its dialog was deleted, the talk goes on in a new one. */
  function leave(deleted: number[]) {
    if (dialogId.value && deleted.includes(dialogId.value)) dialogId.value = undefined
  }

  return { rows, dialogId, busy, ask, retry, show, leave }
}
