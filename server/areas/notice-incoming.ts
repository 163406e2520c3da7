/*
 * Takes an incoming document from its registration to its end. One that is only to be read is
 * announced to its readers and has no further steps. Any other goes to an approver, who gets a
 * to-do, a message and a calendar entry; his comment finishes that to-do and creates one for the
 * person who transacts it, whose department and files conclude the matter. The to-dos carry the
 * process: each step is open only to whoever holds the matching one.
 */
import dayjs from 'dayjs'
import { ScheduleCategory, ScheduleType } from '../../src/api/schedule-record.ts'
import { refuse } from '../answer.ts'
import { nextId, numbersOf, rowOf, type SentTo, type Caller, type Calls } from '../area.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { scopeOf } from '../rules/approval-forms/affairs.ts'
import { text } from '../rules/approval-forms/form.ts'
import { headerOf } from '../rules/approvals.ts'
import { tell } from '../rules/notifications.ts'
import { colleagueOf, colleaguesOf, everybodyIn, successorOf } from '../rules/organisation.ts'
import { addSchedule } from '../rules/schedule-people.ts'
import { addTodo, finishTodos, hasTodo, todosAbout } from '../rules/todos.ts'
import type { IncomingNotice } from '../records/incoming-notices.ts'
import type { Person } from '../records/people.ts'

/**
 * The category that needs no decision; any other one takes the path through approval.
 */
const toRead = 1

/**
 * These codes tie the steps together: `assign` creates a to-do with one, `hasTodo` admits by it
 * and `finishTodos` ends it, so they have to agree throughout.
 */
const toApprove = 'todo_income_notice'
const toTransact = 'todo_income_remind'

/**
 * Worked out from the registrar's colleagues on each call, not stored with the document, and not
 * dependent on who is asking.
 */
const readersOf = (firm: Firm, { admin_id, scope }: IncomingNotice) =>
  everybodyIn(firm, colleaguesOf(firm, rowOf(firm.people, admin_id)), scope)

/**
 * Fetches a document for the caller or refuses. Any one link is enough: having registered it,
 * being its approver, a to-do of either kind, or being among the readers. The calls that act on a
 * document check the to-do in addition.
 */
function noticeOf(firm: Firm, me: Person, id: unknown): IncomingNotice {
  const notice = rowOf(firm.incomingNotices, Number(id))
  const isConcerned =
    [notice.admin_id, notice.approver].includes(me.id) ||
    todosAbout(firm, me, notice, toApprove, toTransact).length > 0 ||
    readersOf(firm, notice).some((reader) => reader.id === me.id)
  return isConcerned ? notice : refuse('您无权查看该来文')
}

/** A document that is only read has no state. */
function statusOf({ notice_category_id, approve_comment, undertake_department_id }: IncomingNotice) {
  if (notice_category_id === toRead) return 0
  // Tested before the comment, because a transacted document has both. A document for decision
  // therefore goes from 1 (no comment) to 2 (commented) to 10 (department entered).
  if (undertake_department_id) return 10
  return approve_comment ? 2 : 1
}

/** Who has something to do about it learns of it among the messages and the to-dos. */
function assign(caller: Caller, notice: IncomingNotice, person: number, isApprover: boolean) {
  // Serves both steps; `isApprover` chooses the codes and wording of the to-do and of the message
  // alike. The deadline is cut to the minute, so "2031-03-04 10:00:00" becomes "2031-03-04 10:00";
  // without a planned time it lies two days ahead.
  const { id, title, plan_operate_time } = notice
  addTodo(caller.firm, {
    person_id: person,
    type_code: isApprover ? toApprove : toTransact,
    type_text: isApprover ? '审批' : '任务',
    content: `${isApprover ? '请批办来文' : '请办理来文'}：${title}`,
    relate_id: id,
    end_time: (plan_operate_time || dayjs().add(2, 'day').format('YYYY-MM-DD HH:mm:ss')).slice(0, 16),
  })
  tell(caller, person, {
    category: 'business',
    type_code: isApprover ? 'come_notice_approve' : 'come_notice_todo',
    type_name: isApprover ? '来文审批' : '来文办理',
    title,
    relate_id: id,
  })
}

/** The time at which it is to be dealt with stands in the approver's calendar. */
function plan(caller: Caller, { title, plan_operate_time, approver }: IncomingNotice, reminder: unknown) {
  const time = dayjs(plan_operate_time)
  // The planned time is optional, and an empty one does not parse; then there is simply no
  // calendar entry.
  if (!time.isValid()) return
  // Reserves one hour from the planned time. An empty reminder gives no nodes; otherwise its
  // number becomes the single one.
  addSchedule(caller, {
    category: ScheduleCategory.Normal,
    type: ScheduleType.Office,
    title: `处理来文：${title}`,
    is_all_day: false,
    start: time.unix(),
    end: time.add(1, 'hour').unix(),
    duration_set: 60,
    repeat_set: 0,
    remind_nodes: text(reminder) ? [{ type: 1, value: Number(reminder) }] : [],
    place: '',
    remark: '',
    relate_id: 0,
    admin_ids: [approver],
  })
}

function register({ firm, me }: Caller, sent: SentTo<'/api/notice/add_come'>): IncomingNotice {
  // Splits the two kinds: a document to read keeps its scope and has approver 0 and no planned
  // time, any other has an approver and an empty scope.
  const isRead = Number(sent.notice_category_id) === toRead
  const approver = isRead ? 0 : colleagueOf(firm, me, sent.approver).id
  // A missing sender, number or title refuses while the literal is being built, before the push,
  // so no incomplete document is stored.
  const notice: IncomingNotice = {
    id: nextId(),
    admin_id: me.id,
    notice_category_id: Number(sent.notice_category_id),
    from_site: text(sent.from_site) || refuse('请输入发文机构'),
    from_number: text(sent.from_number) || refuse('请输入来文文号'),
    title: text(sent.title) || refuse('请输入标题'),
    remark: text(sent.remark),
    doc_ids: filesById(firm, sent.doc_ids).map(({ id }) => id),
    scope: isRead ? numbersOf(sent.scope) : [],
    approver,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    receive_time: text(sent.receive_time),
    plan_operate_time: isRead ? '' : text(sent.plan_operate_time),
    approve_comment: '',
    undertake_department_id: 0,
    transact_result: [],
  }
  firm.incomingNotices.push(notice)
  return notice
}

export const calls: Calls = {
  '/api/notice/add_come'(sent, caller) {
    const notice = register(caller, sent)
    // Approver 0 marks a document to read, which skips this branch and is announced to its readers
    // below.
    if (notice.approver) {
      assign(caller, notice, notice.approver, true)
      return plan(caller, notice, sent.remind_nodes)
    }
    for (const { id } of readersOf(caller.firm, notice)) {
      tell(caller, id, {
        category: 'business',
        type_code: 'come_notice_view',
        type_name: '来文阅件',
        title: notice.title,
        relate_id: notice.id,
      })
    }
  },
  '/api/notice/detail_come_for_app'({ id }, { firm, me }) {
    const notice = noticeOf(firm, me, id)
    const { admin_id, approver, undertake_department_id, create_time, doc_ids, scope } = notice
    const { title, from_site, from_number, remark, notice_category_id, approve_comment } = notice
    // The ids for approver and department are 0 until set, and spreading 0 adds nothing, so those
    // keys are missing from the answer rather than empty. `approve` and `transact` repeat the
    // checks that the two calls below make, so they tell which step the caller can take.
    return {
      header: headerOf(firm, { admin_id, type_text: '来文', create_time, status: statusOf(notice) }),
      body: {
        title,
        from_site,
        from_number,
        operator: rowOf(firm.people, admin_id).name,
        doc_list: filesById(firm, doc_ids),
        remark,
        notice_category_id,
        scope: scopeOf(firm, scope),
        ...(approver && { approver: { name: rowOf(firm.people, approver).name } }),
        approve_comment,
        ...(undertake_department_id && {
          undertake_department: { name: rowOf(firm.departments, undertake_department_id).name },
        }),
        transact_result: filesById(firm, notice.transact_result),
      },
      approve: hasTodo(firm, me, notice, toApprove),
      transact: hasTodo(firm, me, notice, toTransact),
    }
  },
  '/api/notice/approve_come'({ id, approve_comment }, caller) {
    const { firm, me } = caller
    const notice = noticeOf(firm, me, id)
    // Being allowed to see the document is not enough to decide on it.
    if (!hasTodo(firm, me, notice, toApprove)) refuse('该来文当前不需要您审批')
    // An empty comment refuses before the assignment, so the state stays as it was; a stored one
    // moves the document to status 2.
    notice.approve_comment = text(approve_comment) || refuse('输入审批意见')
    // The to-do decides who may approve, so from here on the field names the one who really did.
    notice.approver = me.id
    finishTodos(firm, notice, toApprove)
    // The next step falls to whoever `successorOf` gives for the registrar, not to the approver.
    assign(caller, notice, successorOf(firm, notice.admin_id).id, false)
  },
  '/api/notice/transact_come'({ id, undertake_department_id, transact_result }, { firm, me }) {
    const notice = noticeOf(firm, me, id)
    if (!hasTodo(firm, me, notice, toTransact)) refuse('该来文当前不需要您办理')
    // Storing the department is what makes `statusOf` answer 10.
    notice.undertake_department_id = rowOf(firm.departments, undertake_department_id).id
    notice.transact_result = filesById(firm, transact_result).map((file) => file.id)
    // Comes after both lookups, so a refusal in them leaves the to-do open for another try.
    finishTodos(firm, notice, toTransact)
  },
}
