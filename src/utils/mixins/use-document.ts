import { shallowRef, type Ref } from 'vue'
import { openDocument, readyDocument, type ReadyDocument } from '@/platform/documents'
import { fileAt, safeFileName } from '@/platform/files'
import { safeAddress } from '@/platform/outside'
import { onUnload } from '@/platform/pages'
import { errorToast, type StepToast } from '../page-toast'
import { fetchFile, fullName } from '../share-file'

const notices = {
  shown: '',
  saved: '已保存，可用其他应用打开',
  late: '文件已准备好，请再点一次打开',
}

/** Opens documents from a page. Remote ones are fetched once and kept as long as the page lives. */
export function useDocument(toast: Readonly<Ref<StepToast | null>>) {
  /** Percent of the download under way. */
  const progress = shallowRef<number>()
  /** What the user has to know about the last opening. */
  const notice = shallowRef('')
  const kept = new Map<string, ReadyDocument>()
  let abort = () => {}
  let gone = false

  onUnload(() => {
    gone = true
    abort()
  })

  const refuse = (text: string) => void toast.value?.open(errorToast(text))

  async function open({ url, ...file }: { url: string; filename: string; imagetype?: string }) {
    if (progress.value !== undefined) return
    notice.value = ''
    // A kept document opens within the tap itself, as browsers demand.
    const document = kept.get(url) ?? (await prepare(url, fullName(file)))
    if (document && !gone) notice.value = notices[openDocument(document)]
  }

  async function prepare(url: string, filename: string) {
    const file = fileAt(url) ?? (await fetchRemote(url, filename))
    const document = file && (await readyDocument(file).catch(() => refuse('打开文档失败，请重试')))
    if (document) kept.set(url, document)
    return document
  }

  async function fetchRemote(url: string, filename: string) {
    const address = safeAddress(url)
    if (!address) return refuse('文件不存在')
    progress.value = 0
    const download = fetchFile(
      `${address}${address.includes('?') ? '&' : '?'}filename=${encodeURIComponent(safeFileName(filename))}`,
      filename,
      (percent) => (progress.value = percent),
    )
    abort = download.abort
    const file = await download.file
    progress.value = undefined
    if (!file && !gone) refuse('下载失败，请重试')
    return file
  }

  return { progress, notice, open }
}
