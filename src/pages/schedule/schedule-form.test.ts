/*
 * Walks through adding, editing and viewing schedules in one mounted app, with a local service
 * behind it. Each test begins with no schedules and with an empty start page at the bottom of the
 * stack, so coming back to that page shows that a form or a detail has closed. The helpers work on
 * the topmost page, wait for texts and dialogs, and press buttons by their names. The table at the
 * end checks the wording of clashes by calling `clashText` directly.
 */
import { config } from '@vue/test-utils'
import dayjs from 'dayjs'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { navigateTo, pageUrl } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import { setUserInfo } from '@/utils/userInfo'
import type { RoutePath } from '@/routes'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import { clashText } from './clash-text'
import CourtForm from './open-session-add-edit.vue'
import NormalForm from './schedule-add-edit.vue'
import NormalDetail from './schedule-info.vue'

config.global.mocks = { $api, $navigateTo }

const normalForm = '/pages/schedule/schedule-add-edit'
const courtForm = '/pages/schedule/open-session-add-edit'
const detail = '/pages/schedule/schedule-info'
const pages = {
  '/start': { render: () => null },
  [normalForm]: NormalForm,
  [courtForm]: CourtForm,
  [detail]: NormalDetail,
}

/**
 * Forty days ahead, so that the schedules lie in the future whenever the tests run.
 */
const day = dayjs().add(40, 'day').format('YYYY-MM-DD')
const refusal = [null, { data: { code: 0, msg: '服务繁忙', data: null } }] as never
const checkTimeClash = vi.spyOn($api.schedule, 'checkTimeClash')

let service: Service
let app: Awaited<ReturnType<typeof mountPages>>['app']

/** Two pages of one route can be open. */
const top = () => app.findAll('[data-page]').at(-1)!
const text = () => document.body.textContent
const shows = (part: string) => vi.waitFor(() => expect(text()).toContain(part))
const titleField = () => top().find('.f-textarea textarea')
const confirm = () => top().find('.confirm-mark').trigger('click')
/**
 * Gives undefined while no dialog is open, which is what the waiting helpers go by.
 */
const openDialog = () => document.querySelector('.open .base-modal')?.textContent
/** Its buttons stay in the page when it is closed. */
async function answerQuestion(answer: string) {
  await vi.waitFor(() => expect(openDialog()).toBeDefined())
  await press(answer)
}
/**
 * Takes the last button in the document whose text begins with the name, so a page or dialog added
 * later comes before those beneath. While there is none, the access throws and `waitFor` tries
 * again.
 */
const press = (name: string) =>
  vi.waitFor(() =>
    [...document.querySelectorAll<HTMLElement>('button, [role=button]')]
      .findLast((each) => each.textContent!.trim().startsWith(name))!
      .click(),
  )

async function open(path: keyof typeof pages, params: object) {
  navigateTo({ url: pageUrl(path as RoutePath, params) })
  await vi.waitFor(() => expect(top().attributes('data-page')).toBe(path))
}

const isBack = () => vi.waitFor(() => expect(top().attributes('data-page')).toBe('/start'))

const meetings = () => service.firm.schedules.filter(({ title }) => title.startsWith('例会'))
/**
 * Saves through the API instead of the form and gives the new id. A title passed in `more` has to
 * begin with 例会, or `meetings` will not find the schedule.
 */
async function addMeeting(more: object = {}) {
  const body = { title: '例会', type: 2, start_time: `${day} 09:00`, duration_set: 60, admin_ids: [1001] }
  await $api.schedule.addNormalApp({ ...body, ...more })
  return meetings().at(-1)!.id
}

beforeEach(async () => {
  service = startLocalEdition()
  service.firm.schedules.length = 0
  config.global.plugins = [createPinia()]
  await signIn()
  await setUserInfo()
  // The test of edits compares all recorded calls, so those of earlier tests must be gone.
  checkTimeClash.mockClear()
  ;({ app } = await mountPages(pages))
})

test('a clash is asked about first, and the schedule is saved only after a yes', async () => {
  // This meeting begins at 09:00 and is still going on at 09:30, when the new one is to start;
  // hence the clash.
  await addMeeting()
  await open(normalForm, { initDate: `${day} 09:30` })
  await confirm()
  await shows('请输入普通日程标题')
  await titleField().setValue(' 例会二 ')
  // Here the check for clashes itself is refused: the form stays open and can be confirmed again.
  checkTimeClash.mockResolvedValueOnce(refusal)
  await confirm()
  await shows('服务繁忙')

  await confirm()
  await answerQuestion('取消')
  expect(meetings()).toHaveLength(1)
  await confirm()
  await answerQuestion('继续')
  await vi.waitFor(() => expect(meetings()).toHaveLength(2))
  // The title was typed with a space at either end and is saved without them.
  expect(meetings()[1]).toMatchObject({ title: '例会二', duration_set: 60, admin_ids: [1001] })
  await isBack()
})

test('an edit waits for its record, and sends the day where its kind expects it', async () => {
  const id = await addMeeting({ repeat_set: 1 })
  const [relate_id] = service.firm.cases.map((each) => each.id)
  await $api.schedule.addCourtApp({
    relate_id,
    start_time: `${day} 14:00`,
    duration_set: 60,
    admin_ids: [1001],
  })
  const session = service.firm.schedules.at(-1)!.id
  const saves = [vi.spyOn($api.schedule, 'editNormalApp'), vi.spyOn($api.schedule, 'editCourtApp')]
  // The first reading fails, so the form has no record to edit and must not offer its confirm mark
  // until the retry succeeds.
  vi.spyOn($api.schedule, 'detailNormalForApp').mockResolvedValueOnce(refusal)

  await open(normalForm, { id, date: day, repeat_opereate_set: 0 })
  await shows('服务繁忙')
  expect(top().find('.confirm-mark').exists()).toBe(false)
  await press('重新加载')
  await vi.waitFor(() => expect(titleField().exists()).toBe(true))
  await confirm()
  await isBack()

  await open(courtForm, { id: session, date: day })
  await vi.waitFor(() => expect(top().find('.confirm-mark').exists()).toBe(true))
  await confirm()
  await isBack()
  // Gives one list for each spy: the clash checks of both edits, the saves of the normal schedule,
  // the saves of the session. The normal edit leaves `date` out of the check and sends it when
  // saving; the court edit does the reverse.
  const dates = [checkTimeClash, ...saves].map(({ mock }) =>
    mock.calls.map(([body]) => (body as { date?: string }).date),
  )
  expect(dates).toEqual([[undefined, day], [day], [undefined]])
  // The 0 is a choice and not a missing value, so it has to survive the way through the page's
  // address as a number.
  expect(saves[0].mock.calls[0][0]).toMatchObject({ repeat_opereate_set: 0 })
})

test('the kind of work that was entered last never replaces a chosen one', async () => {
  // Holds back the answer about the last entry until 所务 has been chosen. It then arrives with
  // another kind, too late to count.
  let answer = (_: never) => {}
  vi.spyOn($api.schedule, 'latelyInfo').mockReturnValueOnce(
    new Promise((resolve) => (answer = resolve as never)),
  )
  await open(normalForm, {})
  await shows('日程类型')
  await press('日程类型')
  await press('所务')
  answer([null, { data: { code: 1 }, result: { type: 3 } }] as never)
  await settle()
  expect(top().text()).toContain('所务')
  expect(top().text()).not.toContain('关联业务')
})

test('an evening becomes one whole day, also when it passes midnight', async () => {
  await open(normalForm, { initDate: `${day} 23:30` })
  await titleField().setValue('例会')
  await top().find('[role=switch]').trigger('click')
  await confirm()
  await isBack()
  // An hour from 23:30 would run into the next day, but a whole day ends with the day on which it
  // began.
  expect(meetings()[0]).toMatchObject({ is_all_day: true, end: dayjs(day).endOf('day').unix() })
})

test('a detail takes over only what its own form has saved', async () => {
  const id = await addMeeting({ repeat_set: 1 })
  const other = await addMeeting({ title: '例会乙', start_time: `${day} 15:00` })
  // This detail stays open beneath the one that is edited, and must still show its own title when
  // it comes to light again.
  await open(detail, { id: other, date: day })
  await shows('例会乙')
  await open(detail, { id, date: day })
  await vi.waitFor(() => expect(top().text()).toContain('每天'))
  await press('编辑')
  await press('仅此日程')
  await vi.waitFor(() => expect(titleField().exists()).toBe(true))
  await titleField().setValue('例会丙')
  await confirm()
  await vi.waitFor(() => expect(top().find('h2').text()).toBe('例会丙'))
  // Saving for this day alone takes it out of the daily repetition, so the detail now shows a
  // schedule that does not repeat.
  expect(top().text()).toContain('不重复')
  await top().find('[aria-label=返回]').trigger('click')
  await vi.waitFor(() => expect(top().find('h2').text()).toBe('例会乙'))
})

test('a detail finishes the day it shows, and asks no more once the schedule is deleted', async () => {
  const ask = vi.spyOn($api.schedule, 'detailNormalForApp')
  const id = await addMeeting({ repeat_set: 1 })
  await open(detail, { id, date: day })
  await press('已完成')
  await shows('已完成日程')
  // The page reads anew what it has changed.
  await ask.mock.results.at(-1)!.value
  await settle()
  expect(meetings()[0].finished).toEqual({ [day]: [1001] })

  // The schedule vanishes without the page's doing; the page finds out when it becomes visible and
  // asks again.
  service.firm.schedules.length = 0
  ask.mockClear()
  const showAgain = () => document.dispatchEvent(new Event('visibilitychange'))
  showAgain()
  await vi.waitFor(() => expect(openDialog()).toContain('此日程已被删除'))
  showAgain()
  // The page became visible twice but asked once: after the notice of the deletion it has nothing
  // left to ask for.
  expect(ask).toHaveBeenCalledOnce()
  await press('我知道了')
  await isBack()
})

// Of the two numbers the first counts those in court and the second all participants; when they
// are equal nobody is left to go on with. Up to two in court are told by `name` as it stands, from
// three on the number is added, as in 甲等3人.
test.each([
  ['all in court', 3, 3, true, '该时段所有参与人都有开庭日程，请重新选择参与人'],
  ['two of them', 2, 3, false, '该时段参与人甲有开庭日程，甲将不被选中参与人，是否继续？'],
  [
    'three of them, and other schedules',
    3,
    5,
    true,
    '该时段参与人有日程冲突，及甲等3人有开庭日程，甲等3人将不被选中参与人，是否继续？',
  ],
  ['nobody, but other schedules', 0, 2, true, '该时段参与人有日程冲突，是否继续？'],
])('tells of a clash with %s', (_, count, people, not_court_clash, expected) => {
  const clash = { time_clash: true, not_court_clash, court_clash: { name: '甲', count } }
  // The parts are split only so that some can stand out; joined they give the whole sentence.
  expect(clashText(clash, people).parts.join('')).toBe(expected)
})
