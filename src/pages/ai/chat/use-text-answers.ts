import { onScopeDispose, type Ref } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { untilInSight } from '@/platform/sight'
import type { StepToast } from '@/utils/page-toast'
import { streamAnswer } from './answer-stream'
import { newRow, storedAnswer, type AiRow } from './rows'

interface Options {
  toast?: Readonly<Ref<StepToast | null>>
  /** What the next answer may take its time for. */
  switches?: () => { reasoning: boolean; net: boolean }
}

/** Answers that arrive as text, piece by piece. */
export function useTextAnswers({ toast, switches = () => ({ reasoning: false, net: false }) }: Options = {}) {
  /** Of a broken answer, the server may have more than the row. */
  let running: { row: AiRow; close: () => void; end: () => void; isBroken: boolean } | undefined
  let gone = false
  onScopeDispose(() => {
    gone = true
    running?.close()
  })

  async function answer(question: AiRow, add: (row: AiRow) => AiRow) {
    const { reasoning, net } = switches()
    const row = add(
      newRow({
        from_type: 2,
        status: 'loading',
        question,
        dialog_id: question.dialog_id,
        reasoningLoading: reasoning,
        netLoading: net,
        isNet: net,
      }),
    )
    const stopped = new Promise<void>((end) => {
      const { ending, close } = streamAnswer(row, { reasoning, net })
      running = { row, close, end, isBroken: false }
      void ending.then(async (ending) => {
        if (gone || running?.row !== row) return
        running.isBroken = ending === 'broken'
        const isWhole = ending === 'done' || (ending === 'broken' && (await fetchStored(row)))
        if (gone || running?.row !== row) return
        running = undefined
        finish(row, isWhole ? 'success' : 'error')
        end()
      })
    })
    await stopped
  }

  function finish(row: AiRow, status: AiRow['status']) {
    Object.assign(row, { status, reasoningLoading: false, netLoading: false })
  }

  /** The phone may have slept, or lost the line: the server has gone on writing. */
  async function fetchStored(row: AiRow) {
    await untilInSight()
    const query = { id: row.dialog_id, page: 1, page_size: 2000 }
    const dialog = await answerOf($api.chatgpt.info(query)).catch(() => undefined)
    const stored = dialog?.rows.findLast(
      ({ from_type, question_id }) => from_type === 2 && question_id === row.question!.id,
    )
    if (stored && running?.row === row) Object.assign(row, storedAnswer(stored))
    return Boolean(stored)
  }

  const save = ({ dialog_id, netContent, content, reasoning_content, question }: AiRow, more = {}) =>
    $api.chatgpt.saveAnswer({
      dialog_id,
      content: netContent + content,
      reasoning_content,
      question_id: question!.id,
      ...more,
    })

  /** Ends an answer where it stands; a broken one ends by itself. */
  async function stop(row: AiRow) {
    if (running?.row !== row || running.isBroken) return
    const { close, end } = running
    running = undefined
    close()
    const [, response] = await save(row, { task_id: row.task_id })
    const isSaved = response?.data.code === 1
    toast?.value?.open({ content: isSaved ? '回答内容保存成功！' : '回答内容保存失败', duration: 1 })
    finish(row, 'success')
    end()
  }

  /** Who leaves in the middle of an answer finds it later as far as he has seen it. */
  function saveCutOff() {
    if (running?.row.content && !running.isBroken) void save(running.row)
  }

  return { answer, stop, saveCutOff }
}
