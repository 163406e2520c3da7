/*
 * Answers the calls around membership tasks: listing them, adding and editing them, and moving
 * them through accepting, allotting, following, finishing and cancelling. Calls that change an
 * existing task first fetch it with vipTaskFor, naming the action, while plain reading goes
 * through openVipTask. The helpers above `calls` turn a form into fields, find the membership and
 * bring in a lawyer. Tasks live in `firm.vipTasks` and are changed in place, so checks that can
 * refuse run before the first write.
 */
import dayjs from 'dayjs'
import { VipTaskStatus } from '../../src/api/vip-task-record.ts'
import { refuse } from '../answer.ts'
import {
  listOf,
  nextId,
  paged,
  rowOf,
  searched,
  textOf,
  type SentTo,
  type Caller,
  type Calls,
} from '../area.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { shownFiles } from '../rules/case-tasks.ts'
import { openCase } from '../rules/cases.ts'
import {
  actionsOf,
  allotTask,
  askForLawyer,
  endVipTodos,
  finishVipTask,
  listedTask,
  logDays,
  logTask,
  mySeen,
  openVipTask,
  rightId,
  rightOptions,
  tasksFor,
  vipStatuses,
  vipTaskDetail,
  vipTaskFor,
} from '../rules/membership-tasks.ts'
import { rightTypes, type Membership, type VipTask } from '../records/memberships.ts'
import { coded } from '../rules/options.ts'
import type { Person } from '../records/people.ts'

const { Cancelled, Waiting } = VipTaskStatus

/** Those with a status; one that waits is only for who can take it or give it out. */
const withStatus = (firm: Firm, me: Person, tasks: VipTask[], status: number) =>
  tasks.filter((task) => {
    const { accept, allot } = actionsOf(firm, me, task)
    // Outside Waiting the status alone decides; a waiting task also needs at least one of the two
    // actions open to the caller.
    return task.status === status && (status !== Waiting || accept || allot)
  })

/** A membership of the caller's, named by itself or by its case. */
function membershipBy(
  firm: Firm,
  me: Person,
  {
    user_vip_id,
    id,
  }: SentTo<
    | '/v1/user/app/user_vip/add_task'
    | '/v1/user/app/user_vip/get_user_option'
    | '/v1/user/app/user_vip/get_right_option'
  >,
): Membership | undefined {
  // A truthy `user_vip_id` wins and `id` is then ignored. With neither sent, Number(undefined) is
  // NaN, which equals no id, so the result is undefined and the callers decide whether that is an
  // error.
  const membership = firm.memberships.find((each) =>
    user_vip_id ? each.id === Number(user_vip_id) : each.project_id === Number(id),
  )
  // The result is dropped. The call gets the case of the membership that was found, not the id
  // that was sent, so both ways of naming a membership pass through it.
  if (membership) openCase(firm, me, membership.project_id)
  return membership
}

/**
 * A case holds a list of clients; the first one stands for the membership.
 */
const clientOf = ({ cases, clients }: Firm, { project_id }: Membership) =>
  rowOf(clients, rowOf(cases, project_id).client_ids[0])

/** The memberships on which the caller works. */
const ownMemberships = (firm: Firm, me: Person) =>
  firm.memberships.filter(({ project_id }) => {
    // A case with an end time drops out even if the caller is still on its team.
    const { team, end_case_time } = rowOf(firm.cases, project_id)
    return !end_case_time && team.some(({ admin_id }) => admin_id === me.id)
  })

function userRow({ clients, clientContacts }: Firm, id: number) {
  const { name, phone } = rowOf(clients, id)
  // The first contact found for the client is used; without one the client's own name and phone
  // fill the form. The phone is cut to 11 characters, the length that fieldsOf accepts.
  const contact = clientContacts.find(({ client_id }) => client_id === id)
  return {
    id,
    name,
    contact_name: contact?.name ?? name,
    contact_phone: (contact?.mobile ?? phone).slice(0, 11),
  }
}

/** What a form says of a task, beside the right that it uses. */
function fieldsOf(
  firm: Firm,
  membership: Membership,
  body: SentTo<'/v1/user/app/user_vip/add_task' | '/v1/user/app/user_vip/edit_task'>,
) {
  const user_id = Number(body.user_id)
  // A missing user_id becomes NaN and is refused here like a user outside the membership.
  if (!membership.user_ids.includes(user_id)) refuse('请选择用户')
  const [contact_name, contact_phone] = [textOf(body.contact_name), textOf(body.contact_phone)]
  if (!contact_name) refuse('请输入联系人名称')
  // A 1 and exactly ten more digits: 13900003035 passes, while a number with a space, a country
  // code or one digit less is refused.
  if (!/^1\d{10}$/.test(contact_phone)) refuse('请输入正确的手机号码')
  return {
    user_id,
    contact_name,
    contact_phone,
    content: textOf(body.content),
    files: filesById(firm, body.doc_ids),
  }
}

/** Whoever does the task, or else has to find somebody, knows what it is. */
function reachLawyer(firm: Firm, me: Person, task: VipTask, lawyer_id: unknown) {
  // Absent, 0 and an empty string alike mean that no lawyer was chosen.
  if (lawyer_id) allotTask(firm, me, task, lawyer_id)
  else askForLawyer(firm, task)
}

function addTask({ firm, me }: Caller, body: SentTo<'/v1/user/app/user_vip/add_task'>) {
  const membership = membershipBy(firm, me, body) ?? refuse('请选择会员')
  const right = rightOptions(firm, membership).find(({ id }) => id === Number(body.user_vip_right_id))
  if (!right) return refuse('请选择任务类型')
  if (right.disabled) refuse('该权益已用完')
  if (rowOf(firm.cases, membership.project_id).end_case_time) refuse('该会员服务已结束')
  const task: VipTask = {
    id: nextId(),
    membership_id: membership.id,
    type: right.type,
    title: textOf(body.title) || right.type_text,
    status: Waiting,
    ...fieldsOf(firm, membership, body),
    expect_finish_time: textOf(body.expect_finish_time),
    lawyer_id: 0,
    creator_id: me.id,
    createtime: dayjs().unix(),
    accept_time: 0,
    finish_time: 0,
    logs: [],
    feedback: [],
  }
  // Comes before the push, so that a lawyer who is refused leaves no task behind in the list.
  reachLawyer(firm, me, task, body.lawyer_id)
  firm.vipTasks.push(task)
}

function editTask({ firm, me }: Caller, body: SentTo<'/v1/user/app/user_vip/edit_task'>) {
  // The membership comes from the stored task, not from the form, so an edit cannot move a task to
  // another membership.
  const task = vipTaskFor(firm, me, body.id, 'edit')
  const membership = rowOf(firm.memberships, task.membership_id)
  const right = rightOptions(firm, membership).find(({ id }) => id === Number(body.user_vip_right_id))
  if (!right) return refuse('请选择任务类型')
  // A used-up right blocks only a switch to it; a task that already has this type can still be
  // edited.
  if (right.disabled && right.type !== task.type) refuse('该权益已用完')
  // The changes are gathered on a copy, so a refusal in fieldsOf or reachLawyer leaves the fields
  // of the stored task as they were. The copy is shallow: `logs` and `feedback` are the same
  // arrays in both.
  const changed: VipTask = {
    ...task,
    ...fieldsOf(firm, membership, body),
    type: right.type,
    // A title that nobody wrote follows the type.
    title: textOf(body.title) || (task.title === rightTypes[task.type] ? right.type_text : task.title),
    expect_finish_time: textOf(body.expect_finish_time) || task.expect_finish_time,
  }
  // Leaving the lawyer out keeps the present one, who is then passed to allotTask again. A search
  // for a lawyer starts only if the task has none either.
  reachLawyer(firm, me, changed, body.lawyer_id || task.lawyer_id)
  // Writes into the stored object instead of replacing it, so references to the task that are held
  // elsewhere see the edit.
  Object.assign(task, changed)
}

/** Ends a task, or tells how far it is. */
function follow(
  { firm, me }: Caller,
  task: VipTask,
  body: SentTo<'/v1/user/app/user_vip/follow_task' | '/v1/user/app/user_vip/finish_task'>,
  is_finish: boolean,
) {
  // An explanation is required for a progress note just as for the end of the task.
  const content = textOf(body.finish_content)
  if (!content) refuse('请输入任务说明内容')
  // The flag picks the title of the log entry and is also stored with it; finishVipTask then runs
  // for a finishing entry alone.
  logTask(me, task, is_finish ? '完成任务' : '跟进', {
    content,
    is_finish,
    files: filesById(firm, body.doc_ids),
  })
  if (is_finish) finishVipTask(firm, task)
}

/**
 * The type options leave out codes up to 2, the same cut by which user-vip.ts parts its two lists
 * of rights.
 */
export const calls: Calls = {
  '/v1/user/app/user_vip/get_option_list': () => ({
    status: coded(vipStatuses),
    type: coded(rightTypes).filter(({ code }) => code > 2),
  }),
  '/v1/user/app/user_vip/get_all_task_list'(body, { firm, me }) {
    const [from, to] = listOf(body.start_end_time).map(String)
    const tasks = mySeen(firm, me).filter(({ type, createtime }) => {
      const day = dayjs.unix(createtime).format('YYYY-MM-DD')
      // Days in this format sort as text the way they sort as dates, and both ends count: a range
      // from 2024-05-01 to 2024-05-31 keeps a task made late on the 31st. Without a first day the
      // range is not applied.
      return (!body.type || type === Number(body.type)) && (!from || (day >= from && day <= to))
    })
    // `tasks` is a fresh array from the filter above, so sorting it in place does not reorder the
    // stored records.
    const found = (body.status ? withStatus(firm, me, tasks, Number(body.status)) : tasks).sort(
      (one, other) => other.createtime - one.createtime,
    )
    // Negative codes go to the end, so codes -1, 41 and 0 come out as 0, 41, -1. The counts are
    // taken from `tasks`, before the status filter, and therefore stay the same whichever status
    // is chosen.
    const status_total = coded(vipStatuses)
      .sort((one, other) => (one.code < 0 ? 1 : other.code < 0 ? -1 : one.code - other.code))
      .map(({ code, name }) => ({
        code,
        status_text: name,
        count: withStatus(firm, me, tasks, code).length,
      }))
    return { ...paged(found, body, (task) => listedTask(firm, me, task)), status_total }
  },
  '/v1/user/app/user_vip/get_task_red_count': (_, { firm, me }) => tasksFor(firm, me).length,

  '/v1/user/app/user_vip/task_detail': ({ id }, { firm, me }) =>
    vipTaskDetail(firm, me, openVipTask(firm, me, id)),
  '/v1/user/app/user_vip/get_task_log_list': ({ id }, { firm, me }) =>
    logDays(firm, openVipTask(firm, me, id)),

  '/v1/user/app/user_vip/accept_task'({ id }, { firm, me }) {
    // Accepting is allotting to oneself, but it is checked as an action of its own.
    const task = vipTaskFor(firm, me, id, 'accept')
    allotTask(firm, me, task, me.id)
  },
  '/v1/user/app/user_vip/allot_task'({ id, lawyer_id }, { firm, me }) {
    const task = vipTaskFor(firm, me, id, 'allot')
    allotTask(firm, me, task, lawyer_id)
  },
  '/v1/user/app/user_vip/cancel_task'({ id }, { firm, me }) {
    const task = vipTaskFor(firm, me, id, 'cancel')
    task.status = Cancelled
    logTask(me, task, '取消任务')
    endVipTodos(firm, task)
  },
  '/v1/user/app/user_vip/follow_task'(body, caller) {
    const task = vipTaskFor(caller.firm, caller.me, body.id, 'follow')
    // Following with `is_finish` 1, as number or text, ends the task too, though it was checked as
    // 'follow' and not as 'finish'.
    follow(caller, task, body, Number(body.is_finish) === 1)
  },
  '/v1/user/app/user_vip/finish_task'(body, caller) {
    follow(caller, vipTaskFor(caller.firm, caller.me, body.id, 'finish'), body, true)
  },

  '/v1/user/app/user_vip/get_user_relate_option'({ id, search, ...body }, { firm, me }) {
    // The Set compares by identity, so a client with several memberships appears once as long as
    // clientOf yields the same object for them.
    const clients = [...new Set(ownMemberships(firm, me).map((membership) => clientOf(firm, membership)))]
    // An `id` that was sent but matches nobody gives an empty list, not the full one.
    const wanted = id === undefined ? clients : clients.filter((client) => client.id === Number(id))
    const found = searched(wanted, search, (client) => {
      const { contact_name, contact_phone } = userRow(firm, client.id)
      return [client.name, contact_name, contact_phone]
    })
    return paged(found, body, (client) => ({
      id: client.id,
      name: client.name,
      id_number_encrypt: client.id_number,
    }))
  },
  '/v1/user/app/user_vip/get_vip_option': ({ user_relate_id }, { firm, me }) =>
    ownMemberships(firm, me)
      .filter((membership) => clientOf(firm, membership).id === Number(user_relate_id))
      .map(({ id, name, project_id }) => ({
        id,
        thali_name: name,
        start_end_time: rowOf(firm.cases, project_id).start_end_time,
      })),
  '/v1/user/app/user_vip/get_user_option': (body, { firm, me }) =>
    (membershipBy(firm, me, body)?.user_ids ?? []).map((id) => userRow(firm, id)),
  '/v1/user/app/user_vip/get_right_option'(body, { firm, me }) {
    const membership = membershipBy(firm, me, body)
    // No membership means no options instead of a refusal. `type` is stripped because the form
    // sends back the id of the right, by which addTask and editTask find it again.
    return membership ? rightOptions(firm, membership).map(({ type, ...right }) => right) : []
  },

  '/v1/user/app/user_vip/add_task': (body, caller) => addTask(caller, body),
  '/v1/user/app/user_vip/edit_task': (body, caller) => editTask(caller, body),
  '/v1/user/app/user_vip/edit_task_info'({ id }, { firm, me }) {
    // Uses the same 'edit' check as saving, so the form does not open for a task that could not be
    // saved.
    const task = vipTaskFor(firm, me, id, 'edit')
    const membership = rowOf(firm.memberships, task.membership_id)
    const client = clientOf(firm, membership)
    // The task stores a type, but the form works with ids of rights, hence the translation through
    // rightId. A `lawyer_id` of 0 goes out as an empty string, which editTask reads as no choice.
    return {
      user_relate_id: client.id,
      user_relate_name: client.name,
      user_vip_id: membership.id,
      thali_name: membership.name,
      start_end_time: rowOf(firm.cases, membership.project_id).start_end_time,
      user_id: task.user_id,
      user_vip_right_id: rightId(membership, task.type),
      type_text: rightTypes[task.type],
      title: task.title,
      contact_name: task.contact_name,
      contact_phone: task.contact_phone,
      lawyer_id: task.lawyer_id || '',
      content: task.content,
      expect_finish_time_text: task.expect_finish_time,
      doc_list: shownFiles(task.files, task.createtime),
    }
  },
}
