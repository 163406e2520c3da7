/*
 * Answers the calls about an approval: the flow to show, the decisions on it, its cancellation and
 * the comments beneath it. Without an id the flow is a forecast of the steps an application would
 * take; with one it is rebuilt from the stored steps, decisions and comments. Handlers first fetch
 * the approval or comment for the caller, then check the text, then change anything. Comments lie
 * in one list, firm.flowComments, and are tied to a place in the flow by a number that add_comment
 * sets and progress reads back.
 */
import dayjs from 'dayjs'
import type { CopiedPerson } from '../../src/api/approval-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { ApprovalComment, FlowDecision, FlowEntry, FlowStep } from '../../src/api/flow.ts'
import { refuse } from '../answer.ts'
import { abstained, agreed, cancel, decide, refused } from '../rules/approval-decisions.ts'
import { approvalOf, officeOf, stepsFor, teamIn } from '../rules/approvals.ts'
import { nextId, numbersOf, rowOf, type SentTo, type Caller, type Calls, type Handler } from '../area.ts'
import { filesById } from '../files.ts'
import { caseOf } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'
import { colleaguesOf } from '../rules/organisation.ts'
import { answersTo } from '../rules/comments.ts'
import type { Approval, ApprovalDecision, FlowComment, ApprovalStep } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'

/**
 * Used in two senses: as the status of an approval still running, and as the operate_type of the
 * step now waiting. A change here alters both.
 */
const underWay = 1

/**
 * Starts with an empty admin_info. Callers that have entries spread this object first and set
 * admin_info after it, or the empty list would win.
 */
const step = (type: number, stepname: string, people: Person[], operate_type = 0): FlowStep => ({
  type,
  stepname,
  operate_type,
  name: people.map(({ name }) => name),
  admin_info: [],
})

/** The last step, unless nobody is left to file what was decided. */
const filingStep = (people: Person[], operate_type?: number) =>
  people.length ? [step(3, '备案', people, operate_type)] : []

/**
 * The result follows the order of firm.people, not that of the ids. An id without a person is
 * dropped silently.
 */
const peopleOf = ({ people }: Firm, ids: number[]) => people.filter(({ id }) => ids.includes(id))

/** Who a new application goes to. */
function preview(
  firm: Firm,
  me: Person,
  { project_id, has_clash, ...sent }: SentTo<'/api/flow/get_flow_content'>,
): FlowStep[] {
  // A falsy project_id stands for no case, and the team then comes from the other fields sent.
  const team = teamIn(project_id ? caseOf(firm, me, project_id) : undefined, sent)
  // Number lets both 1 and '1' count as a clash; a missing value does not.
  const steps = stepsFor(firm, me, Number(has_clash) === 1, team)
  return [
    step(0, '发起申请', [me]),
    ...steps.map(({ type, name, people }) => step(type, name, peopleOf(firm, people))),
    ...filingStep(officeOf(firm, me)),
  ]
}

/**
 * Serves the application as well, which progress passes in as if it were the applicant's own
 * decision.
 */
function decisionEntry(
  firm: Firm,
  { admin_id, operate_type, time, comment, doc_ids }: ApprovalDecision,
): FlowDecision {
  const { name, gender } = rowOf(firm.people, admin_id)
  return { name, gender, operate_type, complete_time: time, comment, doc_list: filesById(firm, doc_ids) }
}

/**
 * button.del follows the same rule as del_comment, which lets only the writer delete.
 */
function entry(firm: Firm, me: Person, comment: FlowComment): ApprovalComment {
  const { id, approval_id, admin_id, content, doc_ids, createtime, pid } = comment
  const { name, gender, avatar } = rowOf(firm.people, admin_id)
  const approval = rowOf(firm.approvals, approval_id)
  // Say comment 5 has pid 0, 6 answers 5, and 7 answers 6. For 6 the answered comment has no pid,
  // so no name is sent; for 7 it is 6, whose writer becomes reply_user.
  const answered = firm.flowComments.find((each) => each.id === pid)
  return {
    id,
    user: {
      id: admin_id,
      nickname: name,
      gender,
      avatar,
      identity: approval.admin_id === admin_id ? '发起人' : '',
    },
    content,
    doc_list: filesById(firm, doc_ids),
    create_time: createtime,
    button: { del: admin_id === me.id },
    // An answer to the comment itself needs no name.
    ...(answered?.pid && { reply_user: { nickname: rowOf(firm.people, answered.admin_id).name } }),
  }
}

/**
 * Sends the first two answers but counts them all, so the reader can tell when get_reply_list has
 * more to give.
 */
function withAnswers(firm: Firm, me: Person, comment: FlowComment): FlowEntry {
  const answers = answersTo(firm.flowComments, comment)
  return {
    ...entry(firm, me, comment),
    is_comment: true,
    reply_list: answers.slice(0, 2).map((answer) => entry(firm, me, answer)),
    reply_count: answers.length,
  }
}

/**
 * Places count from 0. While step is 1 and the approval is pending, place 0 shows its last
 * decision, place 1 shows underWay and place 2 shows 0. Once it is no longer pending, the current
 * step shows its last decision too.
 */
function stateOf({ status, step: current }: Approval, { decisions }: ApprovalStep, place: number): number {
  if (place > current) return 0
  if (place === current && status === APPROVE_STATUS_ENUM.DaiShenPi) return underWay
  return decisions.at(-1)?.operate_type ?? 0
}

function duration(from: string, to: string) {
  // Even a decision made at once took a minute, so 0分钟 is never shown.
  const minutes = Math.max(dayjs(to).diff(from, 'minute'), 1)
  if (minutes < 60) return `${minutes}分钟`
  // Rounded to the nearest unit: 90 minutes become 2小时, 1439 become 24小时, and 1440 become 1天.
  return minutes < 24 * 60 ? `${Math.round(minutes / 60)}小时` : `${Math.round(minutes / 60 / 24)}天`
}

/** Longer than this, and the flow says so. */
const slow = 24

/** The steps in which somebody has decided. */
const decidedSteps = ({ steps }: Approval) => steps.filter(({ decisions }) => decisions.length)

/** How far an approval has come, with what people wrote on its way. */
function progress(firm: Firm, me: Person, approval: Approval): FlowStep[] {
  const { admin_id, create_time, steps, copied, status } = approval
  // Neither running nor agreed: undecided steps and the filing step are then left out.
  const isStopped = status !== underWay && status !== agreed
  const applicant = rowOf(firm.people, admin_id)
  // Picks only comments without a pid; answers reach the page inside reply_list, and would
  // otherwise appear twice.
  const commentsAt = (place: number) =>
    firm.flowComments
      .filter(({ approval_id, step, pid }) => approval_id === approval.id && step === place && !pid)
      .map((comment) => withAnswers(firm, me, comment))
  const application = { admin_id, operate_type: agreed, time: create_time, comment: '', doc_ids: [] }
  // The moment from which the next step is timed. The map below moves it on, so the steps must be
  // visited in order. Created at 9:00 and decided at 9:40 and 10:00, the steps took 40 and 20
  // minutes.
  let since = create_time
  // Nobody waits any more where it was refused or taken back.
  const reached = (isStopped ? decidedSteps(approval) : steps).map((each, place): FlowStep => {
    const { name, type, people, decisions } = each
    const begun = since
    // A step without a decision leaves the time where it was.
    since = decisions.at(-1)?.time ?? since
    // Hours are cut to whole ones before the comparison: 24 hours 59 minutes count as 24 and are
    // not slow, 25 hours are. Without decisions the spread adds neither field.
    return {
      ...step(type, name, peopleOf(firm, people), stateOf(approval, each, place)),
      ...(decisions.length && {
        use_time: duration(begun, since),
        use_time_status: dayjs(since).diff(begun, 'hour') > slow ? 1 : 0,
      }),
      admin_info: [...decisions.map((decision) => decisionEntry(firm, decision)), ...commentsAt(place + 1)],
    }
  })
  // Falls back on the applicant's office, not the reader's, since others may look at the flow too.
  const filing = copied.length ? peopleOf(firm, copied) : officeOf(firm, applicant)
  return [
    {
      ...step(0, '发起申请', [applicant], agreed),
      admin_info: [decisionEntry(firm, application), ...commentsAt(0)],
    },
    ...reached,
    ...(isStopped ? [] : filingStep(filing, status === agreed ? agreed : 0)),
  ]
}

/** Nothing is left of an empty text but its paragraphs; a mention is a picture. */
const isBlank = (markup: string) => !markup.replace(/<(?!img)[^<>]*>|&nbsp;|\s/g, '')

/** Whoever is mentioned hears of it. */
function tellMentioned(caller: Caller, approval: Approval, mentioned: unknown) {
  // Ids that are not colleagues of the caller are passed over without a refusal.
  const { firm, me } = caller
  const { id: relate_id, approve_type: type_code, type_text: type_name, title, status } = approval
  const people = numbersOf(mentioned)
  for (const { id } of colleaguesOf(firm, me).filter((each) => people.includes(each.id))) {
    tell(caller, id, {
      category: 'business',
      type_code,
      type_name,
      title: `${me.name}在“${title}”的审批中提到了您`,
      relate_id,
      approve_status: status,
    })
  }
}

/**
 * Makes the handlers for pass, refuse and waiver, which differ only in the operate_type they
 * record.
 */
const decision =
  (operate_type: number): Handler<void, SentTo<'/api/flow/pass' | '/api/flow/refuse' | '/api/flow/waiver'>> =>
  (body, caller) => {
    const approval = approvalOf(caller.firm, caller.me, body.id, body.approve_type)
    // Without the fallback a missing comment would become the text 'undefined' and pass for an
    // opinion.
    const comment = String(body.comment ?? '')
    // Only a refusal needs words. '<p>&nbsp;</p>' is blank, while a paragraph holding just an img
    // is not. The check comes before decide, so a refused call records nothing.
    if (operate_type === refused && isBlank(comment)) refuse('请输入审批意见')
    decide(caller, approval, { operate_type, comment, doc_ids: numbersOf(body.doc_ids) })
    tellMentioned(caller, approval, body.at_admin_ids)
  }

/**
 * Turns 'flow-12' into '12'; an id without the prefix goes through as it is.
 */
const approvalOfFlow = (firm: Firm, me: Person, instanceid: unknown) =>
  approvalOf(firm, me, String(instanceid).replace('flow-', ''))

function commentOf(firm: Firm, me: Person, id: unknown) {
  const comment = rowOf(firm.flowComments, Number(id))
  // The result is dropped: the call is made so that a comment is out of reach whenever its
  // approval is refused to the caller.
  approvalOf(firm, me, comment.approval_id)
  return comment
}

export const calls: Calls = {
  '/api/flow/get_flow_content'({ id, approve_type, ...facts }, { firm, me }) {
    if (!id) return preview(firm, me, facts)
    return progress(firm, me, approvalOf(firm, me, id, approve_type))
  },
  '/api/flow/pass': decision(agreed),
  '/api/flow/refuse': decision(refused),
  '/api/flow/waiver': decision(abstained),
  '/api/flow/cancel': ({ id, approve_type }, caller) =>
    cancel(caller, approvalOf(caller.firm, caller.me, id, approve_type)),

  '/api/flow/get_at_admin_list'({ id, approve_type }, { firm, me }): CopiedPerson[] {
    const { copied } = approvalOf(firm, me, id, approve_type)
    const people = copied.length ? peopleOf(firm, copied) : officeOf(firm, me)
    return people.map(({ id, name, gender, is_lawyer, department_id }) => {
      const { name: group_name } = rowOf(firm.departments, department_id)
      return { id, name, gender, is_lawyer, group_name }
    })
  },

  '/api/flow/get_reply_list': ({ id }, { firm, me }) =>
    answersTo(firm.flowComments, commentOf(firm, me, id)).map((answer) => entry(firm, me, answer)),
  '/api/flow/add_comment'({ instanceid, content, pid, doc_ids, at_admin_ids }, caller) {
    const { firm, me } = caller
    const approval = approvalOfFlow(firm, me, instanceid)
    const markup = String(content ?? '')
    if (isBlank(markup)) refuse('请输入评论内容')
    // The step is the number of steps decided so far. With none decided the comment goes under the
    // application, with one under the first step, which progress looks up as place + 1. That place
    // is still shown after the approval has stopped. A pid of 0 marks a comment that answers
    // nothing.
    firm.flowComments.push({
      id: nextId(),
      approval_id: approval.id,
      step: decidedSteps(approval).length,
      pid: pid ? commentOf(firm, me, pid).id : 0,
      admin_id: me.id,
      content: markup,
      doc_ids: numbersOf(doc_ids),
      createtime: dayjs().unix(),
    })
    tellMentioned(caller, approval, at_admin_ids)
  },
  '/api/flow/del_comment'({ id }, { firm, me }) {
    const comment = commentOf(firm, me, id)
    if (comment.admin_id !== me.id) refuse('只能删除自己的评论')
    // The answers go with their comment, so none is left pointing at something deleted.
    const gone = new Set([comment, ...answersTo(firm.flowComments, comment)])
    firm.flowComments = firm.flowComments.filter((each) => !gone.has(each))
  },
}
