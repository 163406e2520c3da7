/*
 * Runs one download whose progress goes into the text of the waiting layer and whose result goes
 * into a short toast. The callback runs after status 200, or at once for an address that is passed
 * over.
 */
import { shallowRef } from 'vue'
import { releaseFile } from '@/platform/files'
import { showSystemToast, showWaiting } from '@/platform/system'
import { downloadFile } from '@/platform/transfer'

const tell = (text: string) => showSystemToast(text, 1000)

/** Fetches an app package under the system's waiting layer. An address that is not secure is passed over. */
export function downloadPackage(url: string, done: () => void) {
  if (!/^https:/i.test(url)) return done()
  let percent = 0
  const text = shallowRef('正在下载')
  const endWaiting = showWaiting(text)
  try {
    const task = downloadFile({
      url,
      success({ statusCode, tempFilePath }) {
        // Released whatever the status is: the callback gets no address of the file.
        releaseFile(tempFilePath)
        if (statusCode !== 200) return tell('下载失败')
        tell('下载完成')
        done()
      },
      fail: () => tell('下载失败'),
      complete: endWaiting,
    })
    task.onProgressUpdate(({ progress }) => {
      // The number shown only rises: after 40, a 30 changes nothing.
      if (progress > percent) text.value = `正在下载: ${(percent = progress)}%`
      else if (!percent) text.value = '已连接到服务器'
    })
  } catch (error) {
    console.error('error: ', error)
    endWaiting()
    tell('更新失败')
  }
}
