import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { PROJECT_ROLE_TYPE_ENUM, TYPE_LIST_ENUM } from '@/api/case-enums'
import { answerOf } from '@/api/request'
import { ToDoStatus } from '@/api/to-do-record'
import { VipTaskStatus } from '@/api/vip-task-record'
import { storage } from '@/platform/storage'
import { rowOf } from '../area.ts'
import { approvalKinds } from '../records/approvals.ts'
import type { Todo } from '../records/todos.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition, unchangedCase } from '../testing.ts'
import { buttonsOf } from './approvals.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { admin, approve, cases, flow, personnel, project, projectTask, remind, todo, userVip } = $api
const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
/**
 * The names tell the usual parts, not fixed ones: `successor` and `colleague` leave in some tests,
 * too. `head` signs in for each decision.
 */
const [leaver, head, partner, colleague, successor] = [1001, 1005, 1007, 1009, 1010]

const mobileOf = (id: number) => service.firm.people.find((person) => person.id === id)!.mobile
const signInAs = (id: number) => signIn(mobileOf(id))
/**
 * The lead lawyer is whoever stands first in the team. This reads the present state, so it has to
 * be called after the step under test.
 */
const leadOf = (id: number) => service.firm.cases.find((each) => each.id === id)!.team[0].admin_id
const member = (admin_id: number, role: number) => ({ admin_id, project_role_ids: [role], mandate: 1 })

/**
 * He has to sign in himself to close his account, and he stays the last one signed in afterwards.
 */
async function closeAccount(id: number) {
  await signInAs(id)
  await answerOf(admin.cancelAccount(mobileOf(id)))
}

/**
 * Hands every duty of the leaver to the one person `uid`. The approval is returned because a later
 * request may add another, after which `decide` would no longer pick this one by default.
 */
async function resign(id: number, uid: number) {
  await signInAs(id)
  const duties = await answerOf(personnel.getDepartDuty({ admin_id: id }))
  const fee_info = duties.map((duty) => ({ ...duty, uid }))
  const form = { son_type: 1, start_time: '2031-01-01', fee_info, paper_copies: 1, remark: '' }
  await answerOf(approve.leaveOffice(form))
  return service.firm.approvals.at(-1)!
}

/**
 * The default is worked out at each call, so without a second argument the newest approval is
 * decided. Tests with several waiting approvals pass the older one explicitly.
 */
async function decide(how: 'pass' | 'refuse', { id, approve_type } = service.firm.approvals.at(-1)!) {
  await signInAs(head)
  await answerOf(flow[how]({ id, approve_type, comment: '阅' }))
}

/**
 * Starts from the form of the case as it stands, so that the team is what the change is about.
 */
async function change(id: number, admin_list: ReturnType<typeof member>[]) {
  const form = await unchangedCase(id)
  return answerOf(project.applyChange({ ...form, admin_list }))
}

/**
 * Concerns case 5006 in each test that uses it, and is sent by whoever is signed in at that
 * moment.
 */
const renew = (admin_list: ReturnType<typeof member>[]) =>
  answerOf(
    project.applyRenewal({
      id: 5006,
      start_end_time: ['2031-01-01', '2032-01-01'],
      admin_list,
      contractor: leaver,
      charge_type: 1,
      pay_type: 1,
      amount: 90_000,
      is_norm: 1,
      paper_copies: 2,
    }),
  )

/** What somebody has to do that contains a text. */
async function todosOf(id: number, part: string) {
  // The to-do list is that of the person signed in, hence the switch. A single page of 99 is read,
  // so a text on a later page would go unnoticed.
  await signInAs(id)
  const { rows } = await answerOf(todo.list({ tab: 1, type: 0, status: 0, page: 1, page_size: 99 }))
  return rows.filter(({ content }) => content.includes(part))
}

test('what a leaver does goes to who leads his department, if the colleague he names has left', async () => {
  const { codePayments, orders } = service.firm
  // Picked while `lawyer_id` still names the leaver, since the same filter would find nothing
  // after the handover. These are the firm's own objects, so the check further down sees their new
  // lawyer.
  const payments = codePayments.filter(({ lawyer_id, received_id }) => lawyer_id === leaver && !received_id)
  await resign(leaver, successor)
  // The order matters: the resignation still waits when the colleague it names goes, so passing it
  // has to find somebody else.
  await closeAccount(successor)
  await decide('pass')
  expect(leadOf(5001)).toBe(partner)
  expect(payments.map(({ lawyer_id }) => lawyer_id)).toEqual(Array(9).fill(partner))
  // Orders are picked afterwards by `former_ids`, which keeps the leaver once `taker_id` has moved
  // on. The arrays of nine and ten also fix the counts, so an empty selection cannot pass.
  const passed = orders.filter(({ former_ids }) => former_ids.includes(leaver))
  expect(passed.map(({ taker_id }) => taker_id)).toEqual(Array(10).fill(partner))
  await signInAs(partner)
  const { rows } = await answerOf(
    remind.getListForApp({ category: 'business', time: '9999', page: 1, page_size: 99 }),
  )
  // The date is the `start_time` that `resign` sends.
  expect(rows.map(({ title }) => title)).toContain('沈亦舟将于2031-01-01离岗，其工作由您接手')
})

// Each row gives the end of the title, the case, who must lead it at the end, and the steps that
// lead there.
test.each<[string, id: number, lead: number, happens: () => Promise<unknown>]>([
  [
    'whose lead lawyer leaves after his successor has resigned',
    5001,
    partner,
    async () => {
      // Kept because the second resignation becomes the newest approval and is passed first. By
      // the time this one passes, the successor it names has resigned himself; the case goes to
      // the partner, not to the colleague whom the successor named in turn.
      const first = await resign(leaver, successor)
      await resign(successor, colleague)
      await decide('pass')
      await decide('pass', first)
    },
  ],
  [
    'whose new lead lawyer closes his account before the last day of the former one',
    5001,
    partner,
    async () => {
      await resign(leaver, colleague)
      await decide('pass')
      // The case changes hands as soon as the resignation passes, although the last day is still
      // to come. When the new lead goes as well, it must not fall back to the former one.
      expect(leadOf(5001)).toBe(colleague)
      await closeAccount(colleague)
    },
  ],
  [
    'that a change gives to somebody who closes his account meanwhile',
    5015,
    leaver,
    async () => {
      // The change names a lead who is gone when it passes, so the remaining member of the new
      // team has to lead.
      await change(5015, [member(successor, LeadLawyer), member(leaver, CoCounseL)])
      await closeAccount(successor)
      await decide('pass')
    },
  ],
  [
    'that a renewal gives to somebody who resigns meanwhile',
    5006,
    colleague,
    async () => {
      // Two approvals wait in the end: the resignation is the newest and passes first, the renewal
      // is then found at -2. The lead comes from the renewed team, not from the partner whom the
      // resignation names.
      await renew([member(successor, LeadLawyer), member(colleague, CoCounseL)])
      await closeAccount(leaver)
      await resign(successor, partner)
      await decide('pass')
      await decide('pass', service.firm.approvals.at(-2))
    },
  ],
])('a case %s is led by somebody who stays', async (_, id, lead, happens) => {
  await happens()
  expect(leadOf(id)).toBe(lead)
})

// These are different requests that set a team, and each must refuse the same lists with the same
// words.
test.each<[string, (admin_list: ReturnType<typeof member>[]) => Promise<unknown>]>([
  ['its members are edited', (admin_list) => answerOf(project.editMemberForApp({ id: 5001, admin_list }))],
  ['a change is applied for', (admin_list) => change(5001, admin_list)],
  ['a renewal is applied for', renew],
  [
    'it is registered',
    async (admin_list) => {
      // Without its id, the form of an existing case registers a new one.
      const { id: _, ...form } = await unchangedCase(5001)
      return answerOf(project.add({ ...form, admin_list, commit: 'save' }))
    },
  ],
])('nobody who leaves can be made the lead lawyer of a case when %s', async (_, send) => {
  // A passed resignation is enough to bar him from leading; his account is still open here.
  await resign(successor, partner)
  await decide('pass')
  await signIn()
  // Kept as a string, since a reference to the cases would change along with them and the
  // comparison at the end would prove nothing.
  const before = JSON.stringify([service.firm.cases, service.firm.approvals.length])
  await expect(send([member(successor, LeadLawyer)])).rejects.toThrow('离职人员不能担任主办律师')
  // Somebody without a role, next to a lead who may lead, so that the missing role is what gets
  // refused.
  const idle = { ...member(colleague, CoCounseL), project_role_ids: [] }
  await expect(send([member(leaver, LeadLawyer), idle])).rejects.toThrow('请为每位成员选择案件角色')
  expect(JSON.stringify([service.firm.cases, service.firm.approvals.length])).toBe(before)
})

test('whoever decides on a change reads who leads if the one it names has left meanwhile', async () => {
  await change(5001, [member(successor, LeadLawyer), member(colleague, CoCounseL), member(leaver, CoCounseL)])
  await closeAccount(successor)
  const { id } = service.firm.approvals.at(-1)!
  await signInAs(head)
  const { body } = await answerOf(project.detailChangeForApp({ id }))
  const lawyers = body.change_list!.filter(({ label }) => label === '承办律师')
  // The empty objects match whatever stands there: what is checked is the first name with its mark
  // and that three members are listed. Passing the change must then give the case to the lead that
  // was shown.
  expect(lawyers[1].value).toMatchObject([{ name: '宋知夏（主办律师）' }, {}, {}])
  await decide('pass')
  expect(leadOf(5001)).toBe(colleague)
})

test('whoever has left before a change takes him into a case comes neither to its hearings nor into its group', async () => {
  await change(5001, [member(leaver, LeadLawyer), member(successor, CoCounseL)])
  await closeAccount(successor)
  await decide('pass')
  const { groups, schedules } = service.firm
  // A schedule of the case that belongs to a stage. It is looked up after the decision, so it
  // shows whom the passed change has put down for it.
  const hearing = schedules.find(({ relate_id, stage_id }) => relate_id === 5001 && stage_id)!
  expect(hearing.admin_ids).toEqual([leaver])
  // Group members are kept as strings; looking for the number would succeed whoever is in the
  // group.
  expect(groups.find(({ project_id }) => project_id === 5001)!.members).not.toContain(String(successor))
})

test('a refund of a case that is over is shared out by whoever succeeds its lead lawyer', async () => {
  const payee = { name: '王小明', bank_name: '城东支行', bank_account: '6200', phone: '', refund_remark: '' }
  const unwinding = { type: TYPE_LIST_ENUM.Unwind, unwind_reason_type: 1, amount: 68_000, paper_copies: 1 }
  const form = {
    id: 5001,
    ...unwinding,
    ...payee,
    attachments: service.firm.files[0].url,
    return_invoice_ids: [],
    remark: '',
  }
  // The case has to be over before its lead goes: the refund is passed first, and only then is the
  // account closed.
  await answerOf(project.unwindRefundRevoke(form))
  await decide('pass')
  await closeAccount(leaver)
  const [{ relate_id }] = await todosOf(colleague, '退款，请分摊律师费')
  // The 68,000 of the form is paid back, so it is shared out as a receipt of -68,000.
  expect(await answerOf(cases.getAllotDataRequest({ id: relate_id }))).toMatchObject({
    receipt_amount: -68_000,
  })
})

test('the reminder to renew a contract follows its lead lawyer while the renewal waits, and afterwards', async () => {
  await renew([member(leaver, LeadLawyer), member(colleague, CoCounseL)])
  const { id } = service.firm.approvals.at(-1)!
  await closeAccount(leaver)
  // The array demands exactly one such to-do. While the renewal waits, it points to the approval;
  // after the refusal, it points to case 5006.
  expect(await todosOf(colleague, '青檐建材')).toMatchObject([{ relate_id: id }])
  await decide('refuse')
  expect(await todosOf(colleague, '请办理续约')).toMatchObject([{ relate_id: 5006 }])
})

test('whoever leads the case of a membership finds lawyers for its tasks, also for those of somebody who has left', async () => {
  const { memberships, vipTasks } = service.firm
  const [{ id: user_vip_id, project_id, user_ids }] = memberships
  const rights = await answerOf(userVip.getRightOption({ user_vip_id }))
  const contact = { contact_name: '李望舒', contact_phone: '13911220001' }
  const task = {
    user_vip_id,
    user_id: user_ids[0],
    user_vip_right_id: rights[0].id,
    title: '核对清单',
    ...contact,
  }
  await answerOf(userVip.addTask(task))
  const { id } = vipTasks.at(-1)!
  // The leaver stays in the team as co-counsel, which shows that finding lawyers falls to the lead
  // and not to just any member.
  const admin_list = [member(successor, LeadLawyer), member(leaver, CoCounseL)]
  await answerOf(project.editMemberForApp({ id: project_id, admin_list }))
  expect(await todosOf(leaver, '请分配服务律师')).toEqual([])
  expect(await todosOf(successor, '请分配服务律师')).toMatchObject([{ relate_id: id }])

  // Found before the account is closed, because the task loses its `lawyer_id` then: it goes back
  // to 0 and waits to be allotted anew.
  const own = vipTasks.find(
    ({ lawyer_id, status }) => lawyer_id === colleague && status === VipTaskStatus.UnderWay,
  )!
  await closeAccount(colleague)
  expect(own).toMatchObject({ lawyer_id: 0, status: VipTaskStatus.Waiting })
  expect((await todosOf(successor, '请分配服务律师')).map(({ relate_id }) => relate_id)).toContain(own.id)
})

/** Some are only reminded of an approval. */
async function mayDecide({ person_id, relate_id, type_text }: Todo) {
  // Works the buttons out from the firm's own rows instead of sending a request, so this check
  // does not depend on who is signed in.
  const { approvals, people } = service.firm
  return (
    type_text !== '审批' ||
    buttonsOf(service.firm, rowOf(people, person_id), rowOf(approvals, relate_id)).pass
  )
}

/** Whether whoever has a to-do can do it, by its kind. */
const mayDo: Record<string, (todo: Todo) => Promise<unknown>> = {
  ...Object.fromEntries(Object.values(approvalKinds).map(({ todo }) => [todo, mayDecide])),
  // There is no button to look at here. A refusal makes `answerOf` reject and the test fail, and
  // any answer object counts as a yes.
  todo_project_allot: ({ relate_id: id }) => answerOf(cases.getAllotDataRequest({ id })),
  // Looked up by the id of the to-do itself, as the wages are below; the other requests here go by
  // `relate_id`, the record it is about.
  todo_project_allot_fenguan_confirm: async ({ id }) =>
    (await answerOf(cases.getAllotDetailTodoRequest({ id })))!.operate,
  todo_step_task_time: async ({ relate_id: id }) =>
    (await answerOf($api.progress.taskInfoForApp({ id }))).button_option.can_finish,
  // Either button will do, since the to-do may ask for the task to be finished or to be given to
  // somebody.
  async project_task_lawyer({ relate_id: id }) {
    const { finish, allot } = (await answerOf(projectTask.getTaskDetail({ id }))).button_option!
    return finish || allot
  },
  todo_yfw_quick_complete: async ({ relate_id: id }) =>
    (await answerOf(userVip.taskDetail({ id }))).button_option.finish,
  todo_yfw_allot_lawyer: async ({ relate_id: id }) =>
    (await answerOf(userVip.taskDetail({ id }))).button_option.allot,
  // The month that belongs to the to-do is fetched first and then serves as the query for the
  // department's list.
  async todo_finance_wages({ id }) {
    const month = await answerOf($api.financial.getDepartmentTodoInfo({ id }))
    return (await answerOf($api.financial.listDepart(month))).button_option.confirm
  },
  todo_archive_manger: async ({ relate_id: id }) =>
    (await answerOf(project.getDetailBorrowContract({ id }))).input,
  todo_income_notice: async ({ relate_id: id }) =>
    (await answerOf($api.notice.detailComeForApp({ id }))).approve,
  todo_income_remind: async ({ relate_id: id }) =>
    (await answerOf($api.notice.detailComeForApp({ id }))).transact,
  // While a renewal is decided, its reminder only leads there.
  todo_contract_apply: async ({ relate_id: id, status }) =>
    status === ToDoStatus.InApproval || (await answerOf(project.getDetail({ id }))).button_option!.renewal,
  todo_property_preservate: () => Promise.resolve(true),
}

test('whatever is to be done has somebody who can do it, whoever closes his account', async () => {
  const { firm } = service
  // Writes the session directly instead of going through `signIn`. The token is the same each
  // time, so each call replaces the session before it.
  const signInAsAnybody = (person_id: number) => {
    firm.sessions.set('token', { person_id, device_id: 0, im_user_sig: '' })
    storage.set('token', 'token')
  }
  // The kind left out here is the one that `leaveForGood` does not pass on.
  const open = () =>
    firm.todos.filter(({ finish_time, type_code }) => !finish_time && type_code !== 'todo_inspecte_notice')
  // The person is left out on purpose: a to-do that has moved to somebody else still counts as the
  // same subject.
  const subjects = () => new Set(open().map(({ type_text, relate_id }) => `${type_text} ${relate_id}`))
  // People leave one after another in the same firm, so each departure meets what the earlier ones
  // left behind. The two exceptions stay to the end.
  for (const { id, mobile } of firm.people.filter((person) => ![head, 2031].includes(person.id))) {
    if (firm.accounts.every((account) => account.mobile !== mobile)) continue
    const before = subjects()
    signInAsAnybody(id)
    await answerOf(admin.cancelAccount(mobile))
    // New subjects may appear, but none may vanish. Comparing with an empty list makes a failure
    // show which ones did.
    expect([...before].filter((subject) => !subjects().has(subject))).toEqual([])
    for (const todo of open()) {
      signInAsAnybody(todo.person_id)
      // A kind of to-do without an entry in `mayDo` makes this throw, so a new kind needs one. The
      // content is the message that tells which to-do failed.
      expect(await mayDo[todo.type_code](todo), todo.content).toBeTruthy()
    }
  }
})

/**
 * Searched anew at each call, so it shows the holder at that moment.
 */
const wagesTodo = () => service.firm.todos.find(({ type_code }) => type_code === 'todo_finance_wages')!

test.each<[string, who: number, happens: () => Promise<unknown>]>([
  [
    'the head, though a partner who has resigned still leads it',
    head,
    async () => {
      // The partner's resignation has passed but his account stays open. The wages must still go
      // past him to the head when the leaver goes.
      await resign(partner, colleague)
      await decide('pass')
      await closeAccount(leaver)
    },
  ],
  [
    'who leads it next, also if they were sent back to him before the last day of its leader',
    partner,
    async () => {
      await resign(leaver, colleague)
      await decide('pass')
      await signInAs(partner)
      const month = await answerOf($api.financial.getDepartmentTodoInfo({ id: wagesTodo().id }))
      await answerOf($api.financial.confirmDepartmentMange(month))
      // The newest approval is now that of the wages just confirmed. Refusing it must reopen the
      // to-do for the partner, not for the former leader, whose last day has yet to come.
      await decide('refuse')
    },
  ],
])('the wages of a department can be confirmed by %s', async (_, who, happens) => {
  await happens()
  expect(wagesTodo()).toMatchObject({ person_id: who, finish_time: '' })
  await signInAs(who)
  expect(await mayDo.todo_finance_wages(wagesTodo())).toBe(true)
})

test('the visitors and work orders of whoever leaves the desk wait for his group', async () => {
  const { workOrders, agentGroups } = service.firm
  const own = workOrders.filter(({ member_id, status }) => member_id === leaver && status === 2)
  await closeAccount(leaver)
  // While a work order waits with status 1, `member_id` holds the id of a group and not of a
  // person.
  expect(own.map(({ status, member_id }) => [status, member_id])).toEqual([
    [1, agentGroups[0].id],
    [1, agentGroups[0].id],
  ])
  await signInAs(1008)
  const { rows } = await answerOf($api.consult.waitList({}))
  expect(rows[0].user_profile.nick).toBe('何其瑞')
  // Nobody else was in that group.
  await closeAccount(1008)
  await signInAs(colleague)
  const { button_option } = await answerOf($api.kfWorkOrder.detail({ id: own[0].id }))
  // With the group empty, somebody outside it must be able to accept the order, or it would wait
  // forever.
  expect(button_option.accept).toBe(true)
})

test('nobody who has left is given a task of a case', async () => {
  await closeAccount(colleague)
  await signIn()
  const contact = { contact_name: '冉星野', contact_phone: '13800138000' }
  const task = { id: 5001, project_task_set_id: 1, title: '补充访谈', ...contact, lawyer_id: colleague }
  await expect(answerOf(projectTask.createTask(task))).rejects.toThrow('办理律师已离职')
})

test('a node task that a leaver had finished keeps his name until whoever leads the case opens it again', async () => {
  const { nodeTasks, schedules, todos } = service.firm
  // Besides being finished and his, the schedule must be one that a node task points to, since a
  // case has other schedules as well.
  const isHis = ({ id, relate_id, admin_ids, finished }: (typeof schedules)[number]) =>
    relate_id === 5001 &&
    admin_ids[0] === colleague &&
    finished['']?.length &&
    nodeTasks.some(({ schedule_id }) => schedule_id === id)
  const day = schedules.find(isHis)!
  await closeAccount(colleague)
  await signIn()
  const { id, name, remind_nodes, result_status, is_send } = await answerOf(
    $api.progress.taskInfoForApp({ id: day.id }),
  )
  const form = { id, name, remind_nodes, result_status, is_send, file_ids: [] }
  // Sends back what was just read and names the executor who has left. The edit must go through
  // and keep him, as the task is finished.
  await answerOf($api.progress.editTask({ ...form, executor_admin_id: colleague }))
  expect(day.admin_ids).toEqual([colleague])
  await answerOf($api.progress.taskSwitch({ id, status: 1 }))
  // Opening the task again is what moves it: it goes to the lead of case 5001, with a new to-do at
  // the end of the list.
  expect(day.admin_ids).toEqual([leaver])
  expect(todos.at(-1)).toMatchObject({ person_id: leaver, relate_id: day.id, finish_time: '' })
})
