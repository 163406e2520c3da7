/*
 * Asks the server for a contract drawn up from the record, then for a reader address for that
 * file, and shows the reader in a window that was reserved beforehand.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ChangeApplyData } from '@/api/case-changes-record'
import type { SentCase } from '@/api/case-form-record'
import { reserveWindow } from '@/platform/outside'
import { useReading } from '@/utils/mixins/use-reading'
import type { StepToast } from '@/utils/page-toast'

/** Shows the firm's standard contract, filled in for a case, in a window of its own. */
export function useContractPreview(toast: Readonly<Ref<StepToast | null>>) {
  const read = useReading(toast)

  return async function preview(record: SentCase | ChangeApplyData) {
    // Reserved before the first await, while the user's tap still counts; browsers may block a
    // window that is opened only after a request.
    const window = reserveWindow('在线文档生成中...')
    const contract = await read($api.project.previewContract(record), '在线文档生成中...')
    const reader =
      contract && (await read($api.common.getWpsReadUrl({ fileUrl: contract.url }), '正在打开文档...'))
    // Also reached when no contract came back, so the reserved window does not stay behind empty.
    if (!reader) return window.close()
    if (!window.show(reader.readUrl)) toast.value?.open({ content: '打开文档失败，请重试' })
  }
}
