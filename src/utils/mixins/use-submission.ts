import { shallowRef, type Ref } from 'vue'
import { asRenewal, asSubmission } from '@/api/open-submission'
import type { ApiCallResult, ServerResponseBody } from '@/api/request'
import { onDismiss, onShow, onStay } from '@/platform/pages'
import { $navigateBack } from '../navigator'
import { busyToast, successToast, type StepToast } from '../page-toast'
import { FILESTATUS, type UploadFileItem } from '../upload-slot'
import { useDelayed } from './use-delayed'

export interface UploadList {
  isAllTaskUploadCompleted(): boolean
  getFileList?(): Pick<UploadFileItem, 'id' | 'status'>[]
}
type Uploads = (UploadList | null | undefined)[]

export interface SubmissionOptions<T> {
  /** The form's upload lists. It goes out only when they have stored all their files. */
  uploads?: Uploads
  /** The busy toast's text. */
  busy?: string
  /** It only asks, so it takes part in nothing that keeps a repeat from counting twice. */
  asks?: boolean
  /** Shown for every refusal, instead of the server's `msg`. */
  refused?: string
  /** Shown when no answer came, else `refused`. */
  unanswered?: string
  /** Takes the server's reason where a toast is not enough. */
  onRefused?: (msg: string) => void
  /** Shows anew how things stand, after a refusal and without an answer: for a step on a record, never for a form. */
  renew?: () => unknown
  /** Runs after success, and may send the next thing. */
  done?: (data: T, body: ServerResponseBody<T>) => void
  /**
   * Success leaves the page, so further taps are ignored until it has gone, comes back or cannot be left. A text tells
   * the user of the success first; the page then goes back by itself. Some answers decide it.
   */
  leaves?: boolean | string | ((data: T) => boolean | string)
  /** How long that text stands, in ms. */
  after?: number
  /** Another way than back. */
  way?: () => void
}

export const unreachable = '网络异常，请稍后重试'

/** Whether upload lists have stored all their files; if not, the user is told. */
export function uploadsAreDone(toast: Readonly<Ref<StepToast | null>>, uploads: Uploads): boolean {
  if (uploads.every((list) => list?.isAllTaskUploadCompleted() !== false)) return true
  const hasFailed = uploads.some((list) =>
    list?.getFileList?.().some(({ status }) => status === FILESTATUS.UPLOADFAIL),
  )
  const content = hasFailed
    ? '有文件上传失败，请重新上传或移除后再提交'
    : '当前还有文件正在上传，请等文件上传完毕后在提交'
  toast.value?.open({ content })
  return false
}

/** Sends one thing at a time from a page: taps while an answer is awaited do nothing. */
export function useSubmission(toast: Readonly<Ref<StepToast | null>>) {
  const submitting = shallowRef(false)
  const later = useDelayed()
  let left = false

  const reopen = () => {
    if (left) submitting.value = left = false
  }
  onShow(reopen)
  onStay(reopen)
  // Success may leave the page; by then that must not be the one beneath.
  onDismiss(() => submitting.value)

  async function submit<T>(
    send: () => Promise<ApiCallResult<T>>,
    {
      uploads = [],
      busy = '提交中',
      asks = false,
      refused,
      unanswered = refused ?? unreachable,
      onRefused,
      renew,
      done,
      leaves = false,
      after = 1000,
      way = $navigateBack,
    }: SubmissionOptions<T> = {},
  ) {
    if (submitting.value || !uploadsAreDone(toast, uploads)) return
    submitting.value = true
    left = false
    toast.value?.open(busyToast(busy))
    const [error, response] = await (asks ? send() : asSubmission(send)).finally(() => {
      submitting.value = false
      toast.value?.close()
    })
    if (error?.loginEnded) return
    if (response?.data.code !== 1) {
      if (renew) asRenewal(renew)
      const msg = response?.data.msg
      if (msg && onRefused) return onRefused(msg)
      // A gateway's error page is no answer.
      const isRefused = Object(response?.data).code !== undefined
      return toast.value?.open({ content: isRefused ? (refused ?? (msg || unanswered)) : unanswered })
    }
    // What follows may be another submission: the question was asked, now the answer goes out.
    const news = typeof leaves === 'function' ? leaves(response.data.data) : leaves
    submitting.value = left = Boolean(news)
    done?.(response.data.data, response.data)
    if (typeof news !== 'string') return
    toast.value?.open({ ...successToast(news), duration: after / 1000, canClose: false })
    later(way, after)
  }

  return { submitting, submit }
}
