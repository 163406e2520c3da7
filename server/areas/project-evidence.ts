/*
 * Lists the evidence of a case and the time limits that run in it. Both calls resolve the case by
 * openCase and then pick the firm's records by its id. The state of a time limit is not stored but
 * worked out from today's date at each call, so the same record can answer differently tomorrow.
 */
import dayjs from 'dayjs'
import type { LimitationPeriod, TestimonyGroup } from '../../src/api/case-tabs-record.ts'
import { paged, type Calls } from '../area.ts'
import { openCase } from '../rules/cases.ts'
import type { Limitation } from '../records/case-evidence.ts'

const states = { soon: 1, expired: 2, done: 3 }
const stateTexts = { [states.soon]: '待办理', [states.expired]: '已届满', [states.done]: '已办理' }

function period({ id, kind, title, time_type, date, is_done }: Limitation): LimitationPeriod {
  // Counting starts at midnight, because diff cuts off fractions: at 15:00 tomorrow would be nine
  // hours away and count as 0 days. Without a date the result is 0, which never expires.
  const days = date ? dayjs(date).diff(dayjs().startOf('day'), 'day') : 0
  const isExpired = !is_done && days < 0
  // Being done comes first, so a limit that was met late is not shown as expired. Yesterday's date
  // gives -1 and 已过期1天, today's gives 0 and 今天到期, tomorrow's gives 1 and 剩余1天.
  const status = is_done ? states.done : isExpired ? states.expired : states.soon
  return {
    id,
    protect_type_text: kind,
    status,
    status_text: stateTexts[status],
    title,
    time_type_text: time_type,
    date,
    is_expire: isExpired,
    is_expire_text:
      is_done || !date ? '' : isExpired ? `已过期${-days}天` : days ? `剩余${days}天` : '今天到期',
  }
}

export const calls: Calls = {
  '/api/project/get_testimony_list_for_app'({ id, type }, { firm, me }): TestimonyGroup[] {
    const each = openCase(firm, me, id)
    // A type that is missing, empty or 0 becomes NaN or 0 and lets all the evidence of the case
    // through.
    return firm.testimonies
      .filter(
        (testimony) => testimony.project_id === each.id && (!Number(type) || testimony.type === Number(type)),
      )
      .map(({ id, name, files }) => ({
        id,
        name,
        list: files.map(({ file, proves }) => ({ doc_info: file, prove_type_text: proves })),
      }))
  },
  '/api/project/get_protect_list_for_app'(body, { firm, me }) {
    const { id } = openCase(firm, me, body.id)
    return paged(
      firm.limitations.filter(({ project_id }) => project_id === id),
      body,
      period,
    )
  },
}
