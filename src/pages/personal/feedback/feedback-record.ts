import type { ApiCallResult } from '@/api/request'

declare module '@/platform/bus' {
  interface AppEvents {
    /** A feedback was sent. */
    'refresh-feedback-list': void
  }
}

export const feedbackTypes: { value: number; label: string; icon: GlyphName }[] = [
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
