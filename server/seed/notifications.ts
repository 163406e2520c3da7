/*
 * Works out from the firm's records what each person would have been told, and gives those notices
 * times, a status and ids. For one person, the notices are gathered source by source; the seed
 * then fills in what a source left out, sorts by time and marks the newest. Because cases,
 * approvals, schedules, work logs, handovers and other records are only read here, they have to be
 * seeded before.
 */
import type { RemindRecord } from '../../src/api/remind.ts'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import type { IncomingNotice } from '../records/incoming-notices.ts'
import type { Person } from '../records/people.ts'
import { everybodyIn } from '../rules/organisation.ts'
import { titleOf } from '../rules/cases.ts'
import { todosAbout } from '../rules/todos.ts'
import { commentNotice, copyNotice, listenerOf } from '../rules/work-logs.ts'

/**
 * The optional fields are those for which the seed has a default: relate_id and approve_status
 * become 0, and remind_time is worked out from the position in the list.
 */
type Told = Pick<RemindRecord, 'category' | 'type_code' | 'type_name' | 'title'> &
  Partial<Pick<RemindRecord, 'relate_id' | 'approve_status' | 'remind_time'>>

/** Something that needs no record of its own. */
type Row = [RemindRecord['category'], type_code: string, type_name: string, title: string]

/**
 * These go to everybody, as toldTo adds them without a filter. They relate to no record, so their
 * relate_id stays 0.
 */
const rows: Row[] = [
  ['party', 'party_study', '党务学习', '本月主题党日：旁听一次公开庭审并撰写体会'],
  ['party', 'party_study', '党务学习', '请于周五前完成线上党课第三讲'],
  ['party', 'party_study', '党务学习', '支部学习材料已更新，请各位党员查收'],
  ['place', 'qualification_notice', '资质提醒', '律师事务所执业许可证年检材料已提交司法局'],
  ['place', 'birth_notice', '生日祝福', '今天是白露晞的生日，祝她生日快乐'],
  ['personal', 'contract_notice_day', '合同到期', '您的聘用合同将于三个月后到期，人事部会与您联系'],
]

/** The last thing of each kind that colleagues did with a work log. */
function aboutLogs(firm: Firm, { id }: Person): Told[] {
  const copies = firm.logCopies.filter(({ person_id }) => person_id === id)
  const comments = firm.logComments.filter((comment) => listenerOf(firm, comment) === id)
  // Gives at most four notices: the last copy of a single entry, the last copy of several, the
  // last comment that answers nothing and the last that answers another. Searches without a result
  // drop out in the flatMap. A content field is what tells a comment from a copy, so copies must
  // not get one.
  return [
    copies.findLast(({ entry_ids }) => entry_ids.length === 1),
    copies.findLast(({ entry_ids }) => entry_ids.length > 1),
    comments.findLast(({ answered_id }) => !answered_id),
    comments.findLast(({ answered_id }) => answered_id),
  ].flatMap((made) => (made ? ('content' in made ? commentNotice(firm, made) : copyNotice(firm, made)) : []))
}

/**
 * The kinds below are tried in order against one notice and one person; the firm is passed because
 * the scope of a notice is resolved through its organisation.
 */
type Concerns = (notice: IncomingNotice, person: Person, firm: Firm) => boolean

/** What somebody has to do with a document that came in. */
const noticeKinds: [type_code: string, type_name: string, Concerns][] = [
  ['come_notice_approve', '来文审批', ({ approver }, { id }) => approver === id],
  ['come_notice_todo', '来文办理', ({ admin_id, approver }, { id }) => admin_id === id && !!approver],
  [
    'come_notice_view',
    '来文阅件',
    ({ scope }, person, firm) => everybodyIn(firm, [person], scope).length > 0,
  ],
]

function toldTo(firm: Firm, person: Person): Told[] {
  const { approvals, cases, clientHandovers, clients, contractBorrowings, publicNotices, schedules } = firm
  const { incomingNotices, tenderSubscriptions } = firm
  const { id, lawfirm_id } = person
  // Approvals that the person applied for or received. Just the last nine are told, at the end of
  // the list.
  const own = approvals.filter(({ admin_id, received }) => admin_id === id || received.includes(id))
  // The order of the sources sets the times: the further down a notice stands, the more recent it
  // becomes, so the approvals at the end are the newest of those without a time of their own. The
  // cases bring their own remind_time and are placed by it. Of the tender subscriptions, slice(1,
  // 2) tells only the person's second, if there is one.
  return [
    ...cases
      .filter(({ team }) => team.some(({ admin_id }) => admin_id === id))
      .slice(0, 18)
      .map((each) => ({
        category: 'business' as const,
        type_code: 'project_add_member',
        type_name: '案件成员',
        title: `您已加入案件“${each.name}”`,
        relate_id: each.id,
        remind_time: `${each.accept_time} 10:20:00`,
      })),
    ...rows.map(([category, type_code, type_name, title]) => ({ category, type_code, type_name, title })),
    ...aboutLogs(firm, person),
    ...schedules
      .filter(({ category, admin_ids }) => category === 2 && admin_ids.includes(id))
      .slice(0, 2)
      .map((schedule) => ({
        category: 'personal' as const,
        type_code: 'court_schedule',
        type_name: '开庭提醒',
        title: titleOf(firm, schedule),
        relate_id: schedule.id,
      })),
    ...publicNotices
      .filter((notice) => notice.lawfirm_id === lawfirm_id)
      .map((notice) => ({
        category: 'place' as const,
        type_code: 'public_notice',
        type_name: '律所公告',
        title: notice.title,
        relate_id: notice.id,
      })),
    ...incomingNotices.flatMap((notice) => {
      // The first matching kind wins, so a document gives a person at most one notice: somebody
      // who both approves and handles it is told only about the approval.
      const kind = noticeKinds.find(([, , concerns]) => concerns(notice, person, firm))
      if (!kind) return []
      const [type_code, type_name] = kind
      return {
        category: 'business' as const,
        type_code,
        type_name,
        title: notice.title,
        relate_id: notice.id,
      }
    }),
    ...clientHandovers
      .filter(({ to_id }) => to_id === id)
      .map(({ kind, client_id, id: relate_id }) => {
        const { name } = clients.find((client) => client.id === client_id)!
        // The kind becomes part of the type code, so join_in gives join_in_client.
        return {
          category: 'business' as const,
          type_code: `${kind}_client`,
          type_name: kind === 'join_in' ? '客户接入' : '客户转让',
          title: kind === 'join_in' ? `罗景行申请接入客户“${name}”` : `贺云庭把客户“${name}”转让给您`,
          relate_id,
        }
      }),
    ...tenderSubscriptions
      .filter(({ person_id }) => person_id === id)
      .slice(1, 2)
      .map((subscription) => ({
        category: 'business' as const,
        type_code: 'bid_subscribe',
        type_name: '标讯订阅',
        title: `您订阅的“${subscription.query}”有新的标讯`,
        relate_id: subscription.id,
      })),
    ...contractBorrowings
      .filter((borrowing) => todosAbout(firm, person, borrowing, 'todo_archive_manger').length)
      .map((borrowing) => ({
        category: 'business' as const,
        type_code: 'borrow_contract',
        type_name: borrowing.type_text,
        title: borrowing.title,
        relate_id: borrowing.id,
      })),
    ...own.slice(-9).map((approval) => ({
      category: 'business' as const,
      type_code: approval.approve_type,
      type_name: approval.type_text,
      title: approval.title,
      relate_id: approval.id,
      approve_status: approval.status,
    })),
  ]
}

const seed: Seed = {
  // With ten notices the first is put 10 ** 2 * 40 = 4000 minutes back and the last 40 minutes. A
  // source's own values are spread after the defaults and replace them. Comparing the times as
  // text works because they run from year to second with fixed widths. After the sort the five
  // newest get status 1 and the rest 2: of ten, index 5 gives 10 - 5 = 5, which is below 6, while
  // index 4 gives 6. Ids are given last, so they run on from one person to the next.
  notifications: (firm) =>
    firm.people
      .flatMap((person) =>
        toldTo(firm, person)
          .map((told, index, all) => ({
            person_id: person.id,
            relate_id: 0,
            approve_status: 0 as const,
            // The older, the further apart.
            remind_time: ago((all.length - index) ** 2 * 40, 'minute').format('YYYY-MM-DD HH:mm:ss'),
            ...told,
          }))
          .sort((one, other) => one.remind_time.localeCompare(other.remind_time))
          .map((told, index, all) => ({ ...told, status: all.length - index < 6 ? 1 : 2 })),
      )
      .map((notification, index) => ({ id: 20_001 + index, ...notification })),
}
export default seed
