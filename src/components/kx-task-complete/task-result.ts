import type { Option } from '@/api/base'

export interface TaskResult {
  /** A code of the results; 0 for none. */
  result_status: number
  /** "YYYY-MM-DD", or empty. */
  result_time: string
}

/** Such as "准予日期". */
export const resultDateName = (kinds: Option[], { result_status }: TaskResult) =>
  `${kinds.find(({ code }) => code === result_status)?.name ?? ''}日期`
