import { shallowRef, type Ref } from 'vue'
import type { ApiCallResult, ServerResponseBody } from '@/api/request'
import { onBackPress, onShow, onStay } from '@/platform/pages'
import { busyToast, type StepToast } from '../page-toast'

interface SubmissionOptions<T> {
  /** The form's upload lists. It goes out only when they have stored all their files. */
  uploads?: ({ isAllTaskUploadCompleted(): boolean } | null | undefined)[]
  /** The busy toast's text. */
  busy?: string
  /** Shown for every refusal, instead of the server's `msg`. */
  refused?: string
  /** Takes the server's reason where a toast is not enough. */
  onRefused?: (msg: string) => void
  /** Runs after success. */
  done?: (data: T, body: ServerResponseBody<T>) => void
  /** Success leaves the page, so further taps are ignored until it has gone, comes back or cannot be left. */
  leaves?: boolean
}

const unreachable = '网络异常，请稍后重试'

/** Sends one thing at a time from a page: taps while an answer is awaited do nothing. */
export function useSubmission(toast: Readonly<Ref<StepToast | null>>) {
  const submitting = shallowRef(false)
  let left = false

  const reopen = () => {
    if (left) submitting.value = left = false
  }
  onShow(reopen)
  onStay(reopen)
  // Success may leave the page; by then that must not be the one beneath.
  onBackPress(() => submitting.value)

  async function submit<T>(
    send: () => Promise<ApiCallResult<T>>,
    { uploads = [], busy = '提交中', refused, onRefused, done, leaves = false }: SubmissionOptions<T> = {},
  ) {
    if (submitting.value) return
    if (uploads.some((list) => list?.isAllTaskUploadCompleted() === false)) {
      return toast.value?.open({ content: '当前还有文件正在上传，请等文件上传完毕后在提交' })
    }
    submitting.value = true
    left = false
    toast.value?.open(busyToast(busy))
    try {
      const [error, response] = await send()
      toast.value?.close()
      if (error?.loginEnded) return
      if (response?.data.code !== 1) {
        const msg = response?.data.msg
        if (msg && onRefused) return onRefused(msg)
        return toast.value?.open({ content: refused ?? (msg || unreachable) })
      }
      left = leaves
      done?.(response.data.data, response.data)
    } catch (error) {
      toast.value?.close()
      throw error
    } finally {
      submitting.value = left
    }
  }

  return { submitting, submit }
}
