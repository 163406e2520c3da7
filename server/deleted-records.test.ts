/*
 * Creates a case, a meeting and an article, deletes them again, and checks what becomes of
 * everything that hung on them. Calls go through the app's own API client to a local edition
 * started anew before each test, while the service's firm is read directly where the API would not
 * show enough. Each test then creates a successor of the same kind, which must not pick up
 * anything its predecessor left behind. The steps build on one another, so their order matters.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { CASE_STATUS_ENUM, CATEGORY_ENUM } from '@/api/case-enums'
import type { ContentSaveRequest } from '@/api/content-form-record'
import { answerOf } from '@/api/request'
import type { SentNormalSchedule } from '@/api/schedule-record'
import { dayId } from './rules/work-logs.ts'
import type { Service } from './service.ts'
import { signIn, startLocalEdition } from './testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const [me, colleague] = [1001, 1009]
const today = dayjs().format('YYYY-MM-DD')
const page = { page: 1, page_size: 50 }
const gone = '该记录不存在或已被删除'

/**
 * Saves a case for the first client whose name contains the part, who is at once mandator and
 * party. The firm must have such a client, or reading its id throws. Because the commit is a mere
 * save, the case stays unaccepted, which the end of the first test relies on.
 */
async function draft(part: string) {
  const client = service.firm.clients.find(({ name }) => name.includes(part))!
  const category = CATEGORY_ENUM.Civil
  const record = {
    category_id: category,
    category_ids: [service.firm.causes[category][0].children![0].value],
    mandator_client_list: [{ id: client.id }],
    client_list: [{ id: client.id, mandator_id: client.id, relation: 4, lawsuit_position: 4 }],
    admin_list: [{ admin_id: me, project_role_ids: [1, 6, 4], mandate: 2 }],
    commit: 'save' as const,
  }
  return (await answerOf($api.project.add(record))) as { id: number }
}

test('a deleted case takes along what is its own, leaves the lists open, and the next one begins empty', async () => {
  const { id } = await draft('青檐')
  // Shared by a plain meeting at 09:00 and a court date at 14:00, so both hang on the case and
  // involve the same two people.
  const meeting = {
    relate_id: id,
    start_time: `${today} 09:00`,
    duration_set: 60,
    admin_ids: [me, colleague],
  }
  await answerOf($api.schedule.addNormalApp({ ...meeting, type: 3, title: '核对证据' }))
  await answerOf($api.schedule.addCourtApp({ ...meeting, start_time: `${today} 14:00` }))
  const entry = { desc: '起草代理词', type: 3, relate_id: id, start_end_time: [] }
  await answerOf($api.daily.addDaily({ id: dayId(me, today), ...entry }))
  const task = { id, project_task_set_id: 1, title: '核对账目', contact_name: '钱若芸', content: '核对' }
  await answerOf($api.projectTask.createTask({ ...task, contact_phone: '13900003001', lawyer_id: me }))
  // The sum doubles as a marker: the payment is looked for by 517 further down.
  const code = { project_id: id, price: '517', project_type: 1 }
  const { h5_url } = await answerOf($api.paymentAccount.setGeneratePaymentCode(code))
  await answerOf($api.docs.docShareAddMyDir({ id: -id, relate_type: 4, relate_id: id, name: '证据' }))
  // Its registration was refused.
  const { firm } = service
  // Status and contract_info are split off, and the rest goes back as the edit. Committing it for
  // acceptance files the approval that is then read as the firm's last one, so no other may be
  // filed in between.
  const { status, contract_info, ...edited } = await answerOf($api.project.getEditInfo({ id, type: 1 }))
  await answerOf($api.project.edit({ ...edited, commit: 'accept' }))
  const approval = firm.approvals.at(-1)!
  await answerOf($api.flow.cancel({ id: approval.id }))

  await answerOf($api.project.delProject({ id }))
  // Created right after the deletion and for another client, so that whatever still pointed to the
  // old case could show up here.
  const next = await draft('沐桥')

  // Both participants look at their own list. The plain meeting must survive for each of them,
  // with its relation set to 0 and the case's name emptied.
  for (const account of ['13800000001', '13800000009']) {
    await signIn(account)
    const { rows } = await answerOf($api.schedule.getListForApp({ category: 0, date: today, page: 1 }))
    expect(rows.filter(({ title }) => title === '核对证据')).toMatchObject([
      { relate_id: 0, relate_name: '' },
    ])
    // Covers the court date too, which has no title here to find it by: nothing may be tied to the
    // deleted case or have moved to the next one.
    expect(rows.filter(({ relate_id }) => [id, next.id].includes(relate_id))).toEqual([])
  }
  // The loop leaves the colleague signed in, but the work log belongs to the first user.
  await signIn()
  const day = await answerOf($api.daily.getDetail({ id: dayId(me, today) }))
  expect(day.list.find(({ desc }) => desc === entry.desc)).toMatchObject({ relate_name: '' })
  // The payment code was handed out before the deletion, so a payer may still hold it. The page's
  // address is turned into the one that takes the payment, which must refuse and book nothing.
  const paid = await service.app.request(h5_url.replace('pay.html?code=', 'data/payment-codes/'), {
    method: 'POST',
    body: JSON.stringify({ name: '李望舒', mobile: '13911220001' }),
  })
  expect(await paid.json()).toMatchObject({ code: 0, msg: gone })
  expect(firm.codePayments.some(({ amount }) => amount === 517)).toBe(false)
  // The refused approval can still be opened under its title, but offers no restart, since its
  // case is gone.
  const refused = await answerOf($api.project.detailAccept({ id: approval.id }))
  expect(refused).toMatchObject({ name: approval.title, button_option: { restart: false } })
  expect(
    firm.todos.filter(({ content, finish_time }) => content.includes('核对账目') && !finish_time),
  ).toEqual([])

  // A single entry means that the log holds nothing from the deleted case.
  const log = await answerOf($api.project.getDynamicLogList({ ...page, id: next.id }))
  expect(log.total).toBe(1)
  expect(await answerOf($api.project.getDetail({ id: next.id }))).toMatchObject({
    status: CASE_STATUS_ENUM.Unaccepted,
  })
})

test('the next meeting has neither the silence nor the log of a deleted one', async () => {
  const { schedule } = $api
  const tomorrow = dayjs().add(1, 'day').format('YYYY-MM-DD')
  // Tomorrow evening lies ahead at whatever hour the test runs, so the reminder is still to come.
  const meeting: SentNormalSchedule = {
    title: '例会',
    type: 2,
    start_time: `${tomorrow} 20:00`,
    duration_set: 60,
    admin_ids: [me],
    remind_nodes: [{ type: 1, value: 15 }],
  }
  // Finds reminders by title, which both meetings share. That is why the list must be empty before
  // the second one is added.
  const coming = async () => {
    const { rows } = await answerOf(schedule.getRemindListForApp(page))
    return rows.filter(({ title }) => title === meeting.title)
  }
  await answerOf(schedule.addNormalApp(meeting))
  // Taking the first row apart throws if there is none, so this also proves that the reminder was
  // listed before it was silenced.
  const [{ id, remind_admin_id, date }] = await coming()
  await answerOf(schedule.doNotRemindAgain({ remind_admin_id, date, repeat_opereate_set: 0 }))
  await answerOf(schedule.del({ id }))
  expect(await coming()).toEqual([])

  await answerOf(schedule.addNormalApp(meeting))
  const [next] = await coming()
  // Asked after the successor exists: the old id must still say that its meeting was deleted, not
  // lead to the new one.
  await expect(answerOf(schedule.detailNormalForApp({ id }))).rejects.toThrow('已删除')
  expect((await answerOf(schedule.getDynamicLogListForApp({ ...page, id: next.id }))).total).toBe(1)
})

test('the next article has neither the comments nor the link of a deleted one', async () => {
  const { creation } = $api
  const article: ContentSaveRequest = {
    relate_type: '2',
    type: 1,
    title: '三个日期',
    content: '<p>签订、生效、履行。</p>',
    video_url: '',
    is_auto_create_cover: '0',
    cover_url: '',
    intro: '',
    column_ids: [],
    tag_list: [],
    plan_publish_time_text: '',
    submit: 'save',
  }
  const { id } = await answerOf(creation.createContent(article))
  await answerOf(creation.addComment({ id, content: '写得很清楚' }))
  await answerOf(creation.delArticle({ id }))
  const next = await answerOf(creation.createContent(article))
  expect(await answerOf(creation.getContentDetail(next))).toMatchObject({ comment: 0 })
  // The old address stays dead even though an article with the same content has followed.
  await expect(answerOf(creation.getContentDetail({ id }))).rejects.toThrow(gone)
})
