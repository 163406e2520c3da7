/*
 * Tests the calls about cases through the client API: lists and filters, stars, approvals, archive
 * loans, court stages, activities, payments and memberships. A service is started and the default
 * person signed in before each test; a test that signs in somebody else makes its later calls as
 * that person. The tests also reach into `service.firm`, to find a case that fits, to set up a
 * condition such as a past date, or to see an effect that the answers do not show.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

/** A lawsuit in court, one whose appeal can start, one that waits for a change, a membership; all the caller's. */
const [lawsuit, appeal, changing, membership] = [5001, 5002, 5011, 5064]

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * One page of 99 is meant to hold the whole list, so that lengths can be compared with totals.
 * Fields in `body` come later in the spread and replace these.
 */
const query = { status_code: 'registered', page: 1, page_size: 99 }
const rows = async (body = {}) => (await answerOf($api.project.getList({ ...query, ...body }))).rows
const detail = (id: number) => answerOf($api.project.getDetail({ id }))
/**
 * Passes only when the call rejects with `failure` set to null, so an error that carries a failure
 * does not count as a refusal.
 */
const refusal = async (call: Promise<unknown>) => {
  await expect(call).rejects.toMatchObject({ failure: null })
}

test('each role tab counts the cases that it lists, whatever the filter', async () => {
  for (const filter of [{}, { category_id: 1 }, { industry: [1], ownership_text: [1] }, { status: 21 }]) {
    const tabs = await answerOf($api.project.getRoleTab({ status_code: query.status_code, ...filter }))
    // The id of a tab is sent back as the role, so every total is checked against the list that
    // the tab would open.
    const listed = await Promise.all(tabs.map(({ id }) => rows({ ...filter, role_list: id })))
    expect(listed.map(({ length }) => length)).toEqual(tabs.map(({ total }) => total))
    // Without this, totals of zero beside empty lists would pass as well.
    expect(tabs[0].total).toBeGreaterThan(0)
  }
})

test('a case is found by the number that the court gave it', async () => {
  // The number is kept on a stage of the case and not on the case itself, so the search has to
  // look through the stages.
  const { site_case_number } = service.firm.lawsuitStages.find(({ project_id }) => project_id === lawsuit)!
  expect(await rows({ search: site_case_number })).toMatchObject([{ id: lawsuit }])
})

test('a page of 20,000 cases comes at once, because only its own rows are worked out', async () => {
  const ask = () => answerOf($api.project.getList({ page: 3, page_size: 10 }))
  // This call comes before the list is swapped and the reads are counted, so work done only the
  // first time does not weigh on the results.
  await ask()
  const { firm } = service
  const { cases, people } = firm
  // The known cases are repeated in turn, with new ids from 100,000 to 119,999 so that no two are
  // the same.
  firm.cases = Array.from({ length: 20_000 }, (_, index) => ({
    ...cases[index % cases.length],
    id: 100_000 + index,
  }))
  let read = 0
  // The getter counts how often `people` is read. Fewer than 50 reads for a page of ten shows that
  // the lookups do not grow with the 20,000 cases.
  Object.defineProperty(firm, 'people', { get: () => (read++, people) })
  const { rows, total } = await ask()
  expect(rows).toHaveLength(10)
  expect(total).toBeGreaterThan(5000)
  expect(read).toBeLessThan(50)

  const times: number[] = []
  // On a busy machine, some rounds have to wait for others' work.
  for (let round = 0; round < 20; round++) {
    const start = performance.now()
    await ask()
    times.push(performance.now() - start)
  }
  // Waiting can only make a round longer, so the fastest one says most about the code.
  expect(Math.min(...times)).toBeLessThan(100)
})

test('a case moves on with the tasks of its stage', async () => {
  const before = (await detail(lawsuit)).complete
  const nodes = service.firm.programNodes.filter(
    ({ project_id, step }) => project_id === lawsuit && step === 11,
  )
  // The unfinished tasks without a parent `pid` are collected before any is finished, so the first
  // can be finished alone and the rest together.
  const open = service.firm.nodeTasks.filter(
    ({ node_id, pid, finish_time }) => !finish_time && !pid && nodes.some(({ id }) => id === node_id),
  )
  const finish = ({ id }: { id: number }) =>
    answerOf($api.progress.taskSwitch({ id, status: 2, result_status: 1 }))
  await finish(open[0])
  expect((await detail(lawsuit)).complete).toBeGreaterThan(before)
  await Promise.all(open.slice(1).map(finish))
  expect((await detail(lawsuit)).complete).toBe(100)
})

// The second row ends at -1 days but expects 0, so the days left never show as negative.
test.each([
  ['in two days', 2, { expire_day: 2, show_expire_day: true, show_complete: false }],
  ['yesterday', -1, { expire_day: 0, show_expire_day: true, show_complete: false }],
  ['at no fixed time', undefined, { show_expire_day: false, show_complete: true }],
])('a yearly contract that ends %s says what is left', async (_, days, shown) => {
  const date = (distance: number) => dayjs().add(distance, 'day').format('YYYY-MM-DD')
  const each = service.firm.cases.find(({ id }) => id === membership)!
  // The term is written straight into the record, and an empty list stands for a contract without
  // fixed dates.
  each.start_end_time = days === undefined ? [] : [date(-365), date(days)]
  expect(await detail(membership)).toMatchObject(shown)
})

test('the search and the star list show the same star', async () => {
  await answerOf($api.project.setStar({ id: changing, is_star: 1 }))
  const starred = await answerOf($api.project.getPcStarList({ page: 1, page_size: 99 }))
  expect(starred.rows.map(({ id }) => id)).toContain(changing)
  expect((await rows()).filter(({ is_star }) => is_star).map(({ id }) => id)).toContain(changing)
})

test('a withdrawn approval gives the case back its status and leaves nothing to decide', async () => {
  const before = await detail(changing)
  const { approve_id: id, approve_type, button_option } = before
  expect(button_option).toMatchObject({ cancel: true, change: false })
  // Looks for an item about this approval on anybody's list, not only the caller's.
  const isOpen = () => service.firm.todos.some(({ relate_id }) => relate_id === id)
  expect(isOpen()).toBe(true)
  await answerOf($api.flow.cancel({ id, approve_type }))
  expect(await detail(changing)).toMatchObject({
    status_text: '已立案',
    button_option: { cancel: false, change: true },
  })
  expect(isOpen()).toBe(false)
  // Withdrawing works once: the second try finds nothing left to withdraw.
  await refusal(answerOf($api.flow.cancel({ id, approve_type })))
})

test('an action that the case does not offer is refused', async () => {
  const list = await rows()
  // Each case is picked by a button that it offers and is then tried with the action of the other,
  // which must be refused before the fitting one goes through.
  const draft = list.find(({ button_option }) => button_option?.delete)!
  const registered = list.find(({ button_option }) => button_option?.cancel_case)!
  await refusal(answerOf($api.project.delProject({ id: registered.id })))
  await refusal(answerOf($api.project.cancelCase({ id: draft.id })))
  await answerOf($api.project.delProject({ id: draft.id }))
  await answerOf($api.project.cancelCase({ id: registered.id }))
  const left = (await rows()).map(({ id }) => id)
  expect(left).toHaveLength(list.length - 2)
  // Both cases leave the list, but only the deleted one is gone; the cancelled one can still be
  // opened.
  await refusal(detail(draft.id))
  expect((await detail(registered.id)).status_text).toBe('已作废')
})

test('an archive that was lent online can be read for the days that were asked for', async () => {
  // The optional access skips teams with a single member.
  const { id } = service.firm.cases.find(({ dossier, team }) => dossier && team[1]?.admin_id === 1009)!
  const borrower = () => signIn('13800000009')
  // What may be viewed depends on who asks, and the approver signs in between the checks, so the
  // borrower has to sign in again each time.
  const mayRead = async () => {
    await borrower()
    return (await detail(id)).button_option!.view
  }
  await borrower()
  await answerOf($api.project.archiveBorrowForApp({ id, type: '1', remark: '核对证据', day: '7' }))
  expect(await mayRead()).toBe(false)
  // A new request is added at the end of the approvals.
  const loan = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf($api.project.operateArchiveBorrow({ id: loan.id, operate: 'pass' }))
  expect(await mayRead()).toBe(true)
  // The days run from the decision. The format drops the seconds, so this time lies at least seven
  // full days back and a loan for 7 days is over.
  loan.steps[0].decisions[0].time = dayjs().subtract(7, 'day').format('YYYY-MM-DD HH:mm')
  expect(await mayRead()).toBe(false)
})

test('an archive that was lent on paper is handed out by its keeper', async () => {
  const { id } = service.firm.cases.find(({ dossier, team }) => dossier && team[1]?.admin_id === 1009)!
  await signIn('13800000009')
  await answerOf($api.project.archiveBorrowForApp({ id, type: '2', remark: '核对原件', day: '7' }))
  const loan = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf($api.project.operateArchiveBorrow({ id: loan.id, operate: 'pass' }))

  await signIn('13800000027')
  // The approval has put an item on the list of 1027, whose empty finish time means that the
  // handing out is still to be done.
  const todo = service.firm.todos.findLast(({ person_id }) => person_id === 1027)!
  expect(todo).toMatchObject({ type_code: 'todo_archive_manger', finish_time: '' })
  const asked = () => answerOf($api.project.getDetailBorrowContract({ id: todo.relate_id }))
  expect(await asked()).toMatchObject({
    admin_name: '宋知夏',
    input: true,
    list: [{ filename: '电子卷宗.pdf' }],
  })
  // Recording the handover does three things that are checked below: the form closes, the item
  // gets its finish time, and the borrower is told.
  await answerOf($api.project.inputContractBorrow({ id: todo.relate_id }))
  expect((await asked()).input).toBe(false)
  expect(todo.finish_time).not.toBe('')
  expect(service.firm.notifications.at(-1)).toMatchObject({ person_id: 1009, type_name: '档案借阅' })
})

test('whoever decides on a case reads its contacts, which only its team can change', async () => {
  const { project_id, steps } = service.firm.approvals.find(
    ({ approve_type }) => approve_type === 'project_approve_accept',
  )!
  // Adding 1016 to the deciders of the first step gives that person a reason to read the contacts
  // without joining the team.
  steps[0].people.push(1016)
  const list = () => answerOf($api.projectContact.getContactListByProject({ project_id }))
  const { rows } = await list()
  expect(rows).not.toEqual([])
  await signIn('13800000016')
  // The rows are the same as those the first caller saw; only the right to change them is missing.
  expect(await list()).toMatchObject({ rows, is_readonly: true })
})

test('a case opens its inside to its team, its outlines to the firm, and nothing to others', async () => {
  expect((await detail(lawsuit)).tabs).toContain('lawsuit')
  expect((await detail(lawsuit)).contact_list).not.toEqual([])
  expect((await detail(membership)).tabs).toContain('vip_right')
  // This person may open the case but gets null tabs, no contacts and no buttons, and the calls
  // for its inner lists are refused.
  await signIn('13800000016')
  expect(await detail(lawsuit)).toMatchObject({ tabs: null, contact_list: [], button_option: {} })
  // The calls answer with different types, and the cast below lets one loop await them all.
  for (const inside of [
    $api.project.getDynamicLogList({ id: lawsuit }),
    $api.project.getTestimonyList({ id: lawsuit }),
    $api.project.getDocList({ id: lawsuit }),
    $api.project.addDynamic({ id: lawsuit, content: '你好' }),
  ])
    await refusal(answerOf(inside as Promise<never>))
  // For this person even the outline is refused.
  await signIn('13800000032')
  await refusal(detail(lawsuit))
})

test('the next stage starts with all that it needs, and then runs', async () => {
  const stages = async () => (await answerOf($api.project.getAgencyStepList({ id: appeal }))).rows
  const [over, next] = await stages()
  expect([over, next].map((stage) => stage.button_option)).toEqual([
    { edit_step: false, start_step: false },
    { edit_step: false, start_step: true },
  ])
  const { id } = next
  // The filled-in form is sent back without `agency_step`. As it stands it is not enough to start
  // the stage, because the positions and the site are still to be given.
  const { agency_step, ...form } = await answerOf($api.project.getEditAgencyStepInfo({ id }))
  await refusal(answerOf($api.project.newStartAgencyStep({ id, ...form })))

  const { lawsuit_position_list: positions } = await answerOf($api.project.getAgencyStepOption({ id }))
  // Clients take the first position on offer and their opponents the second.
  const placed = {
    ...form,
    id,
    client_list: form.client_list.map((party) => ({ ...party, lawsuit_position: positions[0].code })),
    opposite_client_list: form.opposite_client_list.map((party) => ({
      ...party,
      lawsuit_position: positions[1].code,
    })),
    site: '杭州市中级人民法院',
  }
  // The site alone is left out here, which shows that it is required by itself. The later success
  // shows that the refused tries left the stage ready to start.
  await refusal(answerOf($api.project.newStartAgencyStep({ ...placed, site: '' })))
  await answerOf($api.project.newStartAgencyStep(placed))
  expect((await stages())[1]).toMatchObject({
    status_text: '进行中',
    site: '杭州市中级人民法院',
    client_list: [{ lawsuit_position_text: positions[0].name }],
    button_option: { edit_step: true, start_step: false },
  })
  expect(await detail(appeal)).toMatchObject({ current_step_text: '二审', button_option: { end: false } })
})

test('what is published stands first in the activity list', async () => {
  await refusal(answerOf($api.project.addDynamic({ id: lawsuit, content: '' })))
  await answerOf($api.project.addDynamic({ id: lawsuit, content: '已联系法官' }))
  const { rows, total } = await answerOf(
    $api.project.getDynamicLogList({ id: lawsuit, page: 1, page_size: 10 }),
  )
  expect(rows[0]).toMatchObject({ name: '沈亦舟', content: '已联系法官' })
  // The total counts the whole list and not just the page.
  expect(total).toBeGreaterThan(rows.length)
})

test('received payments are filtered and paged by pageSize', async () => {
  // This call names its page size `pageSize`, unlike the other lists here with `page_size`.
  const list = (body: object) => answerOf($api.cases.getAllotListRequest({ page: 1, pageSize: 99, ...body }))
  const all = await list({})
  // Page 2 with five rows must be the rows at index 5 to 9 of the full list.
  expect((await list({ pageSize: 5, page: 2 })).rows).toEqual(all.rows.slice(5, 10))
  const open = await list({ status: [1] })
  expect(open.rows).toEqual(all.rows.filter(({ status }) => status === 1))
  expect((await list({ search: '沈亦舟' })).total).toBeGreaterThan(0)
  expect((await list({ start_end_time: ['2000-01-01', '2000-01-02'] })).total).toBe(0)
})

test('a membership right is used up by its tasks, and its client may have a conversation', async () => {
  const { task_list } = await answerOf($api.userVip.getRightList({ id: membership }))
  // One letter is allowed and none is left, so the existing tasks have used it up.
  expect(task_list.find(({ type_text }) => type_text === '律师函')).toMatchObject({
    limit_count: 1,
    leave_count: 0,
  })
  const dialog = async (project_id: number) =>
    (await answerOf($api.dialog.caseGetDialog({ project_id }))).dialog_id
  expect(await dialog(membership)).toBeGreaterThan(0)
  // A case without a conversation answers 0 and is not refused.
  expect(await dialog(membership + 1)).toBe(0)
})

// The right to the list and the rows in it must agree: whoever lacks the right gets an empty list,
// not an error. Neither person may add a case.
test.each([
  ['an assistant on a case', '13800000011', true],
  ['somebody without one', '13800000027', false],
])('whether the list of cases is open to %s', async (_, mobile, may) => {
  await signIn(mobile)
  expect(await answerOf($api.user.checkRightApp({ right: 'project' }))).toBe(may)
  expect(await answerOf($api.user.checkRightApp({ right: 'project/add' }))).toBe(false)
  expect((await rows()).length > 0).toBe(may)
})
