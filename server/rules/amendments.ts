import dayjs from 'dayjs'
import { timeText } from '../area.ts'
import { baseInfo } from './case-info.ts'
import type { Firm } from '../firm.ts'
import type { CaseAmendment } from '../records/case-changes.ts'
import type { Case } from '../records/cases.ts'

type Shown = [type: CaseAmendment['type'], kind: CaseAmendment['kind'], value: CaseAmendment['before']]

const namesOf = (rows: { name: string }[] = []) => rows.map(({ name }) => name)

/** What the cards of a case tell of it, by label. */
function shownOf(firm: Firm, each: Case): Record<string, Shown> {
  const info = baseInfo(firm, each)
  const members = (info.role_admin_list ?? []).flatMap(({ list }) => list)
  const team = each.team.map(({ admin_id }) => members.find(({ id }) => id === admin_id)!)
  return {
    委托类型: ['base', 'text', info.bid_type_text ?? ''],
    案由: ['base', 'text', info.category_list ?? ''],
    服务范围: ['base', 'text', info.agency_step_list ?? []],
    当前阶段: ['base', 'text', info.current_step_text ?? ''],
    服务期限: ['base', 'text', each.start_end_time.join(' 至 ')],
    服务内容: ['base', 'text', info.content ?? ''],
    监管标签: ['base', 'text', info.case_level_list ?? []],
    备注: ['base', 'text', each.contract_remark],
    承办律师: ['base', 'lawyer', team.map(({ name, mandate_text }) => ({ name, mandate_text }))],
    委托人: ['client', 'text', namesOf(info.mandator_client_list)],
    当事人: ['client', 'client', info.client_list ?? []],
    其他当事人: ['client', 'client', info.opposite_client_list ?? []],
    联系人: ['client', 'text', namesOf(info.contact_list)],
  }
}

/** Changes a case, and keeps what its cards told before and after. */
export function amend(firm: Firm, each: Case, change: () => void) {
  const former = shownOf(firm, each)
  change()
  const createtime = dayjs().unix()
  for (const [label, [type, kind, after]] of Object.entries(shownOf(firm, each))) {
    const before = former[label][2]
    if (JSON.stringify(before) === JSON.stringify(after)) continue
    const latest = firm.caseAmendments.findLast((one) => one.project_id === each.id && one.label === label)
    // The log tells the minute, so what changes again within one is a single change.
    if (latest && timeText(latest.createtime) === timeText(createtime)) latest.after = after
    else firm.caseAmendments.push({ project_id: each.id, type, label, kind, before, after, createtime })
  }
}
