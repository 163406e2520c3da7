/*
 * Takes feedback from the app and shows people their own entries as a list or in detail. Codes and
 * seconds are stored as they are and turned into texts when a row is answered.
 */
import dayjs from 'dayjs'
import type { HandleInfo } from '../../src/api/admin.ts'
import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, paged, rowOf, textOf, timeText, type Calls } from '../area.ts'
import type { Feedback, Handling } from '../records/feedback.ts'

const types: Record<number, string> = { 1: '产品建议', 2: '技术问题' }
const states: Record<number, string> = { 1: '待处理', 2: '处理中', 3: '已完成' }
const decisions: Record<number, string> = { 1: '已采纳', 2: '未采纳' }

const row = ({ id, type, status, content, pictures, createtime }: Feedback) => ({
  id,
  type,
  type_text: types[type],
  status,
  status_text: states[status],
  content,
  attachments_info: pictures,
  createtime: timeText(createtime),
})

/**
 * Without a decision both of its fields are empty: the lookup falls back to 0, which the table
 * lacks.
 */
const handleInfo = ({ handled_at, word_order_status, ...handling }: Handling): HandleInfo => ({
  ...handling,
  handle_time: timeText(handled_at),
  word_order_status: word_order_status ?? '',
  word_order_status_text: decisions[word_order_status ?? 0] ?? '',
})

export const calls: Calls = {
  /** The newest first; the app asks for more until a page is not full. */
  '/api/admin/feedback_list': (body, { firm, me }) => ({
    rows: paged(ownRows(firm.feedback, me), body).rows.map(row),
  }),
  '/api/admin/feedback_detail'({ id }, { firm, me }) {
    // Searched among the caller's own entries, so the id of somebody else's is refused as not
    // found.
    const feedback = rowOf(ownRows(firm.feedback, me), id)
    return { ...row(feedback), handle_info: feedback.handling && handleInfo(feedback.handling) }
  },
  '/api/admin/submit_system_feedback'({ type, content, mobile, device_model, ids }, { firm, me }) {
    if (!types[Number(type)]) refuse('请选择反馈类型')
    if (!textOf(content)) refuse('请填写反馈内容')
    // Put in front, since the list is answered in stored order with the newest first.
    firm.feedback.unshift({
      id: nextId(),
      person_id: me.id,
      type: Number(type),
      status: 1,
      content: String(content),
      pictures: listOf(ids).map((id) => {
        // An unknown file refuses the whole call. The entry is still being built at this point, so
        // nothing is stored.
        const file = rowOf(firm.files, id)
        return { id: file.id, url: file.fullurl }
      }),
      mobile: String(mobile ?? ''),
      device_model: String(device_model ?? ''),
      createtime: dayjs().unix(),
    })
  },
}
