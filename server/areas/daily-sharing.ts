/*
 * Hands log entries on to colleagues and keeps the comments made on them. Both adding calls check
 * all their input before they store anything, then push the row and send the notice, which is
 * built from that row. A comment is deleted through a lookup among the caller's own comments.
 */
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, remove, rowOf, textOf, type Calls } from '../area.ts'
import { tell } from '../rules/notifications.ts'
import { colleagueOf } from '../rules/organisation.ts'
import {
  commentNotice,
  commentsOn,
  copyNotice,
  listenerOf,
  ownEntry,
  readableEntry,
} from '../rules/work-logs.ts'

const longest = 100

export const calls: Calls = {
  '/api/daily/add_at_daily'({ ids, admin_ids }, caller) {
    const { firm, me } = caller
    const entry_ids = listOf(ids).map((id) => ownEntry(firm, me, id).id)
    if (!entry_ids.length) refuse('请选择需要抄送的日志')
    const receivers = listOf(admin_ids).map((id) => colleagueOf(firm, me, id))
    // Each receiver gets a row of his own, so one reading his copy leaves the others unread. The
    // rows share one entry_ids array, so it must be replaced and not changed in place, as the
    // deletion of entries does.
    for (const { id: person_id } of receivers) {
      const copy = { id: nextId(), person_id, entry_ids, is_read: false }
      firm.logCopies.push(copy)
      tell(caller, person_id, copyNotice(firm, copy))
    }
  },
  '/api/daily/add_dynamic_app'({ id, pid, content }, caller) {
    const { firm, me } = caller
    const entry = readableEntry(firm, me, id)
    const text = textOf(content)
    if (!text) refuse('请输入需要发送的评论内容')
    if (text.length > longest) refuse(`评论最多${longest}个字`)
    // The comment answered is sought among those on this entry, not in the whole list. What is
    // stored from it is its writer's id, with 0 for a comment that answers nobody.
    const answered = pid ? rowOf(commentsOn(firm, entry), pid) : undefined
    const comment = {
      id: nextId(),
      entry_id: entry.id,
      person_id: me.id,
      answered_id: answered?.person_id ?? 0,
      content: text,
      createtime: dayjs().unix(),
    }
    firm.logComments.push(comment)
    const listener = listenerOf(firm, comment)
    // Someone who comments on his own entry, or answers himself, gets no notice.
    if (listener !== me.id) tell(caller, listener, commentNotice(firm, comment))
  },
  '/api/daily/del_dynamic'({ id }, { firm, me }) {
    remove(firm.logComments, rowOf(ownRows(firm.logComments, me), id))
  },
}
