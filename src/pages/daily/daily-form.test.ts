/*
 * Writes work logs through the form and compares what the local service keeps for today. The form
 * is opened above an index page, so that a successful save can be told by the return to that page.
 * Both tests send one form twice: once after a clash of times, once after an answer that never
 * arrived.
 */
import dayjs from 'dayjs'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { navigateTo, pageUrl } from '@/platform/pages'
import { mountPages, tap } from '@/platform/pages/testing'
import { dayId } from '../../../server/rules/work-logs'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import DailyForm from './daily-form.vue'

// The good news need not be read here.
vi.mock('@/utils/mixins/use-delayed', () => ({ useDelayed: () => (step: () => void) => step() }))

const me = 1001
/** On which nothing is written yet. */
const date = dayjs().format('YYYY-MM-DD')
const path = '/pages/daily/daily-form'

let service: Service
beforeEach(async () => {
  // A new store for each test, lest one form's state reach the next.
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

const toast = () => document.querySelector('.toast-layer')?.textContent ?? ''
/**
 * Today's entries as text, begin and end; `slice(11)` cuts the date from "YYYY-MM-DD HH:mm" and
 * leaves the time.
 */
const saved = () =>
  service.firm.logEntries
    .filter((entry) => entry.date === date)
    .map(({ desc, span }) => [desc, ...span.map((time) => time.slice(11))])

/**
 * Takes only the time at which the last entry ended; the form proposes the hour that follows it.
 */
async function openForm(lastDate: string) {
  const params = { schedule_id: dayId(me, date), date, lastDate: `${date} ${lastDate}` }
  const { app, top } = await mountPages({ '/pages/daily/index': () => null, [path]: DailyForm })
  navigateTo({ url: pageUrl(path, params) })
  await vi.waitFor(() => expect(app.find('textarea').exists()).toBe(true))
  return {
    hasLeft: () => vi.waitFor(() => expect(top().attributes('data-page')).toBe('/pages/daily/index')),
    write: (text: string) => app.get('textarea').setValue(text),
  }
}

// The first entry fills 09:00 to 10:00, so one proposed from 09:30 is refused. The form then holds
// 10:00 to 11:00 with its text untouched, and a second tap on save is enough.
test('a clash moves the span and keeps the form, which then goes out again', async () => {
  const first = await openForm('09:00')
  await first.write('阅卷')
  await tap('保存')
  await first.hasLeft()
  const second = await openForm('09:30')
  await second.write('起草代理词')
  await tap('保存')
  await vi.waitFor(() => expect(toast()).toContain('该时间段已有日志'))
  await tap('保存')
  await second.hasLeft()
  expect(saved()).toEqual([
    ['阅卷', '09:00', '10:00'],
    ['起草代理词', '10:00', '11:00'],
  ])
})

test.each([
  ['the same again', '阅卷'],
  ['it with another text', '阅卷并复制笔录'],
])('an entry whose answer was lost is kept once by who sends %s', async (_, text) => {
  const { write, hasLeft } = await openForm('09:00')
  const store = $api.daily.addDaily
  // The record is stored before the failure is reported, so the second save meets an entry that is
  // already there at the same time and must not be taken for a clash.
  vi.spyOn($api.daily, 'addDaily').mockImplementationOnce(async (record) => {
    await store(record)
    return [{ errMsg: 'request:fail' }] as never
  })
  await write('阅卷')
  await tap('保存')
  await vi.waitFor(() => expect(toast()).toContain('网络异常'))
  await write(text)
  await tap('保存')
  await hasLeft()
  expect(saved()).toEqual([[text, '09:00', '10:00']])
})
