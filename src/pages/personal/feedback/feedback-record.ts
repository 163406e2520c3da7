import type { ApiCallResult } from '@/api/request'
import type { UploadedPicture } from '@/components/picture-adder/picture-adder.vue'

declare module '@/platform/bus' {
  interface AppEvents {
    /** A feedback was sent. */
    'refresh-feedback-list': void
  }
}

export interface FeedbackRecord {
  id: number
  type: number
  type_text: string
  status: number
  status_text: string
  content: string
  attachments_info?: UploadedPicture[] | null
  createtime: string
  handle_info?: HandleInfo | null
}

/** What an operator made of the feedback. */
export interface HandleInfo {
  handle_user: string
  avatar: string
  handle_time: string
  word_order_status: number | ''
  word_order_status_text: string
  word_order_content: string
}

export const feedbackTypes = [
  { value: 1, label: '产品建议', icon: 'icon-ri-lightbulb-line' },
  { value: 2, label: '技术问题', icon: 'icon-ri-bug-line' },
]
export const [suggestion, problem] = feedbackTypes.map(({ value }) => value)

/** Pending, in progress, finished. */
export const stateColors: Record<number, string> = { 1: 'orange', 2: 'blue', 3: 'green' }

/** What to tell when the server's answer cannot be shown. */
export function faultOf([error, response]: ApiCallResult, refused: string, unreachable: string) {
  if (error) return error.loginEnded ? undefined : unreachable
  return response.data.code === 1 ? undefined : response.data.msg || refused
}
