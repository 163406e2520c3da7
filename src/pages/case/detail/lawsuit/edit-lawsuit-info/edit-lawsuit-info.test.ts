/*
 * Drives the mounted page for editing a lawsuit stage, and its part for hearing times, against a
 * service that runs inside the test. Before each test a service is started and signed in to, and
 * `service` gives direct access to its records. A test prepares a record, opens the page, acts on
 * the drawn rows and then compares the texts or the stored record. Preparation therefore comes
 * before `open`.
 */
import { h, ref } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { answerPicker, getCurrentPages } from '@/platform/pages'
import { elements, mountPages, settle, tap } from '@/platform/pages/testing'
import { systemLayer } from '@/platform/system'
import FDatePicker from '@/zu/f-date-picker/f-date-picker.vue'
import { turnWheel } from '@/zu/wheel-view/testing'
import type { Service } from '../../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../../server/testing'
import EditPage from './edit-lawsuit-info.vue'
import HearingTimes from './hearing-times.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Looks through the whole body, so toasts and popups count as well. It waits up to three seconds,
 * where vi.waitFor would give up after one.
 */
const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 3000)
/**
 * A title is matched by its beginning and the first such row wins, so '合议庭成员姓名' leads to the first
 * member only.
 */
const cell = (title: string) =>
  elements('.kx-cell').find((each) => each.querySelector('.cell-row-title')!.textContent!.startsWith(title))!

/** Types into a row and leaves it. */
async function fill(title: string, text: string) {
  // Setting `value` from a script raises no event. The input event tells the page of the text, and
  // the blur, which must follow it, stands for leaving the row. The element is returned so that a
  // test can see what the page left in it.
  const input = cell(title).querySelector('input')!
  input.value = text
  input.dispatchEvent(new Event('input'))
  input.dispatchEvent(new Event('blur'))
  await settle()
  return input
}

const open = (id: number, type: number) => mountPages({ '/edit': EditPage }, `id=${id}&type=${type}`)
/**
 * Gives the service's own record, not a copy: a write to it changes what the page will load, and a
 * later read shows what was saved.
 */
const stage = (id: number) => service.firm.lawsuitStages.find((each) => each.id === id)!

test('a stage that could not be read can be neither saved nor started', async () => {
  // Set before the page opens, since its first request has to be the one that is refused.
  service.disturbance.mode = 'refusing'
  await open(5504, 2)
  await shown('服务繁忙，请稍后再试')
  expect(elements('.kx-fixed-bottom-button')).toEqual([])
  service.disturbance.mode = 'normal'
  await tap('重新加载')
  await shown('二审')
  await tap('启动')
  // Whether it is complete enough to start is for the server to say.
  await shown('当事人诉讼地位不能为空')
  // The refused start must leave the stored status as it was.
  expect(stage(5504).status).toBe(2)
})

// The second column holds functions because `service` is not assigned yet when this table is
// built. '民初50' has 4 characters, below the 6 that the message asks for.
test.each<[string, () => void, string]>([
  ['a position', () => (stage(5501).positions = {}), '当事人诉讼地位不能为空'],
  ['a court', () => (stage(5501).site = ''), '请选择办案单位'],
  ['a whole number', () => (stage(5501).site_case_number = '民初50'), '案件编号至少需要6个字符'],
])('does not save without %s', async (_, spoil, message) => {
  spoil()
  // `stage` returns the live record, so without a copy the last line would compare the record with
  // itself and could not fail.
  const before = structuredClone(stage(5501))
  await open(5501, 1)
  await shown('一审')
  await tap('保存')
  await shown(message)
  expect(stage(5501)).toEqual(before)
})

test.each([
  [5001, '一审', 'choice-court'],
  [5086, '侦查', 'choice-location'],
])('case %i chooses its authority for %s on %s', async (caseId, step, chooser) => {
  const { id } = service.firm.lawsuitStages.find(({ project_id }) => project_id === caseId)!
  // Both choosers are mounted as empty pages, so either way is open and the route tells which one
  // the page took.
  const choosers = ['choice-court', 'choice-location'].map((page) => `/pages/components/${page}/${page}`)
  const pages = Object.fromEntries(choosers.map((path) => [path, () => null]))
  await mountPages({ '/edit': EditPage, ...pages }, `id=${id}&type=1`)
  await shown(step)
  cell('办案单位').querySelector<HTMLElement>('.cell-row')!.click()
  await vi.waitFor(() => expect(getCurrentPages().at(-1)!.route).toContain(chooser))
  // The answer comes under the name 'choice-court' for both choosers, also when the location page
  // was opened.
  answerPicker('choice-court', { name: '杭州市公安局', location: '120,30' })
  await shown('杭州市公安局')
})

test('asks before a touched stage goes', async () => {
  await open(5501, 1)
  await shown('一审')
  document.body.click()
  await fill('案件编号', '（2027）浙01民初88号')
  await tap('返回')
  expect(systemLayer.dialogs).toHaveLength(1)
  // The question is answered rather than left open, since `systemLayer` is shared by the tests
  // here.
  systemLayer.dialogs[0].answer(false)
})

test('saves the bench; a name that cannot be one is emptied', async () => {
  await open(5501, 1)
  await shown('合议庭成员3')
  // One character is below the minimum of two, so the message comes and the field is emptied.
  const name = await fill('合议庭成员姓名', '许')
  await shown('姓名至少2个字符')
  expect(name.value).toBe('')
  await fill('合议庭成员姓名', ' 许承安 ')
  await tap('删除')
  await settle()
  expect(elements('.kx-block-title')).toHaveLength(3)
  // Three members less the deleted one leave two, under three titles. Four more make six members
  // and seven titles. Each round waits for its title, so that no tap comes before the former
  // member is drawn.
  for (const titles of [4, 5, 6, 7]) {
    await tap('添加合议庭成员')
    await vi.waitFor(() => expect(elements('.kx-block-title')).toHaveLength(titles))
  }
  // This would be the seventh member, so it is refused.
  await tap('添加合议庭成员')
  await shown('合议庭成员最多只能添加6个')
  await fill('案件编号', '')
  await tap('保存')
  await shown('提交成功')
  // The array must match in length too: the four members that were added without a name are not
  // stored. An empty case number passes, although a short one does not.
  expect(stage(5501)).toMatchObject({ site_case_number: '', bench: [{ id: 0 }, { id: 0 }] })
})

test('a hearing that is moved to another day ends there as well', async () => {
  await open(5501, 1)
  await shown('一审')
  // Functions, because the rows are read before and after the change. A time such as '2027-01-05
  // 16:30' is 16 characters long, hence the slice.
  const [start, end] = ['开庭开始时间', '开庭结束时间'].map(
    (title) => () => cell(title).textContent!.slice(-16),
  )
  const former = [start(), end()]
  cell('开庭开始时间').querySelector<HTMLElement>('[role=button]')!.click()
  await settle()
  // Turns the first column, the year, on by one. Only the start is touched, yet both times must
  // end up a year later.
  await turnWheel(0, 1)
  await tap('确认')
  const nextYear = (time: string) => `${Number(time.slice(0, 4)) + 1}${time.slice(4)}`
  await vi.waitFor(() => expect([start(), end()]).toEqual(former.map(nextYear)))
})

// From 16:30, three hours back is 13:30, before the start at 14:00, so the end is emptied. Two
// hours back is 14:30, equal to the start, which is allowed. Without a former end the wheel stands
// at the start: 09:00 and two hours make 11:00. Without a start the end stays as it was.
test.each([
  ['', '2027-01-05 16:30', 0, '2027-01-05 16:30', '请先选择开始时间'],
  ['2027-01-05 14:00', '2027-01-05 16:30', -3, '', '结束时间不能早于开始时间'],
  ['2027-01-05 14:30', '2027-01-05 16:30', -2, '2027-01-05 14:30', ''],
  ['2027-02-02 09:00', '', 2, '2027-02-02 11:00', ''],
])(
  'a hearing from "%s" to "%s", whose end moves by %i hours, ends at "%s"',
  async (start, former, hours, expected, message) => {
    // Plays the parent's part: the component only asks for a new end, and this ref takes it and
    // hands it back as a prop.
    const end = ref(former)
    const { app } = await mountPages({
      '/edit': () =>
        h(HearingTimes, { start, end: end.value, 'onUpdate:end': (time: string) => void (end.value = time) }),
    })
    cell('开庭结束时间').querySelector<HTMLElement>('[role=button]')!.click()
    await settle()
    // Column 3 holds the hours, behind year, month and day.
    await turnWheel(3, hours)
    app.getComponent(FDatePicker).vm.handleExtra()
    // Any text contains an empty message, so for those rows the check of `end` decides.
    await shown(message)
    expect(end.value).toBe(expected)
  },
)
