/*
 * Drives the feedback form and its list as mounted pages against a local service, whose
 * `firm.feedback` shows what was really stored. The tests cover input that is turned down, a form
 * opened alone that gives way to the list, and a form that returns to the list it was opened from.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages, settle, tap, type } from '@/platform/pages/testing'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import FeedbackPage from './feedback.vue'
import ListPage from './list.vue'

const form = '/pages/personal/feedback/feedback'
const list = '/pages/personal/feedback/list'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await setUserInfo()
})

const text = () => document.body.textContent!
const shown = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted), 4000)
const routes = () => getCurrentPages().map(({ route }) => `/${route}`)
const fill = (field: string, text: string) => type(`.feedback-form ${field}`, text)

/**
 * Just long enough to pass; `fifteen.slice(1)` in the table has 14 characters and is turned down.
 */
const fifteen = '十五个字的问题描述，刚好可以发送'.slice(0, 15)

test.each([
  ['产品建议', fifteen.slice(1), '', '问题描述不少于15个字'],
  ['技术问题', fifteen, '23800000001', '请输入正确的手机号码'],
  ['技术问题', fifteen, '1380000000', '请输入正确的手机号码'],
])('%s "%s" of "%s" is not sent: %s', async (kind, content, mobile, reason) => {
  await mountPages({ [form]: FeedbackPage })
  const before = service.firm.feedback.length
  await tap(kind)
  await fill('textarea', content)
  if (mobile) await fill('input', mobile)
  await tap('提交')
  await shown(reason)
  expect(service.firm.feedback).toHaveLength(before)
})

test('a problem proposes the own number, which a suggestion does not send; the form gives way to the list', async () => {
  await mountPages({ [form]: FeedbackPage, [list]: ListPage })
  await tap('技术问题')
  await settle()
  // The number is filled in without typing, yet the suggestion sent below has an empty `mobile`.
  expect(document.querySelector('input')!.value).toBe('13800000001')
  await tap('产品建议')
  await fill('textarea', fifteen)
  // The first tap isn't awaited, so the second follows at once. The filter below must still find a
  // single feedback.
  void tap('提交')
  await tap('提交')
  // The list takes the form's place in the stack instead of opening on top of it.
  await vi.waitFor(() => expect(routes()).toEqual([list]), 4000)
  await shown(fifteen)
  expect(service.firm.feedback.filter(({ content }) => content === fifteen)).toMatchObject([
    { type: 1, mobile: '' },
  ])
})

test('sent from the list, the form goes back to it, and the new feedback is there', async () => {
  await mountPages({ [list]: ListPage, [form]: FeedbackPage })
  await shown('文档库能否')
  await tap('问题反馈')
  await vi.waitFor(() => expect(routes()).toEqual([list, form]))
  await fill('textarea', fifteen)
  await tap('提交')
  // One list in the stack means that the form went back; opening a new list would leave more
  // entries.
  await vi.waitFor(() => expect(routes()).toEqual([list]), 4000)
  expect(document.querySelector('.feedback-card p')!.textContent).toBe(fifteen)
})
