import type { ApprovalRecord } from '@/api/approval-record'
import type { ApprovalListKey } from './approval-lists'

const pending = 1
const themes: Record<number, string | undefined> = {
  [pending]: 'orange',
  2: 'green',
  [-1]: 'red',
  3: 'black-65',
}

/** How an approval stands, where its list does not say so already. Its own applicant learns whom it waits for. */
export function markOf({ status, status_text, received }: ApprovalRecord, kind: ApprovalListKey) {
  const theme = themes[status]
  if (!theme || kind === 'toMe') return
  if (status !== pending) return { theme, text: status_text }
  if (kind !== 'fromMe') return
  const names = received.slice(0, 2).join('、')
  return { theme, text: `待${names}${received.length > 2 ? '...' : ''}审批` }
}
