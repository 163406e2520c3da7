import { onScopeDispose, type Ref } from 'vue'
import { $api } from '@/api'
import { untilInSight } from '@/platform/sight'
import type { StepToast } from '@/utils/page-toast'
import { streamAnswer } from './answer-stream'
import { fetchStored } from './fetch-stored'
import { newRow, type AiRow } from './rows'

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
        // The phone may have slept, or lost the line.
        if (running.isBroken) await untilInSight().then(() => fetchStored(row))
        if (gone || running?.row !== row) return
        running = undefined
        finish(row, ending === 'done' || row.status === 'success' ? 'success' : 'error')
        end()
      })
    })
    await stopped
  }

  function finish(row: AiRow, status: AiRow['status']) {
    Object.assign(row, { status, reasoningLoading: false, netLoading: false })
  }

  const save = ({ dialog_id, netContent, content, reasoning_content, question }: AiRow, more = {}) =>
    $api.chatgpt.saveAnswer({
      dialog_id,
      content: netContent + content,
      reasoning_content,
      question_id: question!.id,
      ...more,
    })

  /** Ends an answer where it stands. The next question need not wait until that is saved. */
  async function stop(row: AiRow) {
    if (running?.row !== row) return
    const { close, end } = running
    running = undefined
    close()
    finish(row, 'success')
    end()
    const [, response] = await save(row, { task_id: row.task_id })
    // Before its first word, the server may not even have an answer yet.
    if (!(row.netContent + row.reasoning_content + row.content)) return
    const isSaved = response?.data.code === 1
    toast?.value?.open({ content: isSaved ? '回答内容保存成功！' : '回答内容保存失败', duration: 1 })
  }

  /** Who leaves in the middle of an answer finds it later as far as he has seen it. */
  function saveCutOff() {
    if (running?.row.content && !running.isBroken) void save(running.row)
  }

  return { answer, stop, saveCutOff }
}
