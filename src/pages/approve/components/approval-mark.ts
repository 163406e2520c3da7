import type { ApprovalRecord } from '@/api/approval-record'
import { APPROVE_STATUS_ENUM } from '@/api/case-enums'
import type { ApprovalListKey } from './approval-lists'

const { DaiShenPi, YiTongGuo, YiTuiHui, YiCheXiao } = APPROVE_STATUS_ENUM

const themes: Record<number, string | undefined> = {
  [DaiShenPi]: 'orange',
  [YiTongGuo]: 'green',
  [YiTuiHui]: 'red',
  [YiCheXiao]: 'black-65',
}

/** How an approval stands, where its list does not say so already. Its own applicant learns whom it waits for. */
export function markOf({ status, status_text, received }: ApprovalRecord, kind: ApprovalListKey) {
  const theme = themes[status]
  if (!theme || kind === 'toMe') return
  if (status !== DaiShenPi) return { theme, text: status_text }
  if (kind !== 'fromMe') return
  const names = received.slice(0, 2).join('、')
  return { theme, text: `待${names}${received.length > 2 ? '...' : ''}审批` }
}
