/*
 * Tests the activity list and its two publishing forms on mounted pages, with made-up answers in
 * place of the service. The first test checks the grouping by day. The others share
 * `openPublisher`, which mounts a form and returns its field along with helpers that type, press
 * Enter and open it again.
 */
import { config } from '@vue/test-utils'
import dayjs from 'dayjs'
import { h, type Component } from 'vue'
import { expect, test, vi } from 'vitest'
import type { DynamicLogRecord } from '@/api/activity-record'
import type { ApiCallResult } from '@/api/request'
import { mountPages, settle } from '@/platform/pages/testing'
import DynamicList from './dynamic-list.vue'
import DynamicPublishInput from './dynamic-publish-input.vue'
import DynamicPublishPopup from './dynamic-publish-popup.vue'

config.global.mocks = { $navigateTo: () => {} }

/**
 * The pair that a request resolves to: no error, then the response. Code 1 stands for success, and
 * the refusal below uses 0.
 */
const answer = <T>(data: T, code = 1) => [null, { data: { code, msg: '', data } }] as ApiCallResult<T>
const toast = () => document.querySelector('.toast-text')?.textContent

test('lists the newest day first, and today by its name', async () => {
  const today = dayjs().format('YYYY-MM-DD')
  const files = [{ id: 1, filename: '传票.pdf', imagetype: 'pdf', url: '', filesize: 1 }]
  // The rows come unsorted, so the expected order can't arise by chance. The index becomes the id,
  // and only the row of 2024-05-01 has 0, which gives it the file while the others get an empty
  // `doc_list`.
  const rows = ['2024-05-01 09:05:30', `${today} 08:00:00`, '2024-05-03 10:00:00'].map((create_time, id) => ({
    id,
    name: '沈亦舟',
    gender: 1,
    title: '上传了文件',
    create_time,
    info: [{ label: '文件', value: '一份', doc_list: id ? [] : files }],
  })) as DynamicLogRecord[]
  const listApi = async () => answer({ rows, total: 3 })
  const { app } = await mountPages({ '/page': () => h(DynamicList, { id: 1, listApi }) })
  const days = app.findAll('.f-timeline-item').map((day) => day.text())
  // Ten characters are exactly a date such as 2024-05-03; today's name is shorter, so the start of
  // its entry follows.
  expect(days.map((day) => day.slice(0, 10))).toEqual(['今天沈沈亦舟上传了文', '2024-05-03', '2024-05-01'])
  expect(days[2]).toContain('09:05')
  expect([days[1].includes('一份'), days[2].includes('一份'), days[2].includes('传票.pdf')]).toEqual([
    true,
    false,
    true,
  ])
})

async function openPublisher(look: Component, api: () => Promise<ApiCallResult>) {
  const published = vi.fn()
  let publisher: { open?: () => void }
  await mountPages({
    '/page': () =>
      h(look, {
        ref: (made: unknown) => (publisher = made as typeof publisher),
        api,
        params: { id: 5 },
        onConfirmAfter: published,
      }),
  })
  const reopen = async () => {
    // Skipped for a form that exposes no `open`.
    publisher!.open?.()
    await settle()
  }
  await reopen()
  const field = document.querySelector<HTMLInputElement>('textarea, input')!
  const press = async () => {
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }))
    await settle()
  }
  const publish = (text: string) => {
    // Setting the value from a script fires no event, so the form learns of it only through the
    // one dispatched next.
    field.value = text
    field.dispatchEvent(new Event('input'))
    return press()
  }
  return { field, press, publish, published, reopen }
}

test.each([
  [DynamicPublishPopup, '动态内容不能为空'],
  [DynamicPublishInput, '发布内容不能为空'],
])('an entry is sent once it says something, and kept when it is refused', async (look, empty) => {
  const api = vi.fn(async () => answer(null, 0) as ApiCallResult)
  const { field, press, publish, published } = await openPublisher(look, api)
  // Blanks alone count as empty: the toast appears and no request is made.
  await publish('  ')
  expect([toast(), api.mock.calls.length]).toEqual([empty, 0])
  await publish(' 已立案 ')
  expect(api).toHaveBeenCalledWith({ id: 5, content: '已立案' })
  expect([toast(), field.value.trim()]).toEqual(['发布失败', '已立案'])
  api.mockResolvedValue(answer(null))
  await publish('已立案')
  // Enter once more after the success must send nothing: the two calls counted below are the
  // refused one and the accepted one.
  await press()
  await vi.waitFor(() => expect(published).toHaveBeenCalledOnce())
  expect(api).toHaveBeenCalledTimes(2)
})

test('an entry that was left half-written waits until it is published', async () => {
  const api = vi.fn(async () => answer(null))
  const { field, publish, reopen } = await openPublisher(DynamicPublishPopup, api)
  field.value = '已与法官'
  field.dispatchEvent(new Event('input'))
  // A tap on the mask leaves the popup without publishing.
  document.querySelector<HTMLElement>('.popup-layer.open .popup-mask')!.click()
  await reopen()
  expect(field.value).toBe('已与法官')
  await publish('已与法官联系')
  await reopen()
  expect(field.value).toBe('')
})
