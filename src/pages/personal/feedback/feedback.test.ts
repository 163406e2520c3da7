import { config } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import FeedbackPage from './feedback.vue'
import ListPage from './list.vue'

config.global.mocks = { $navigateTo }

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
const tap = (label: string) =>
  [...document.querySelectorAll<HTMLButtonElement>('.page-frame:not([inert]) button')]
    .find(({ textContent }) => textContent!.trim() === label)!
    .click()

async function fill(selector: string, value: string) {
  const field = document.querySelector<HTMLInputElement>(`.feedback-form ${selector}`)!
  field.value = value
  field.dispatchEvent(new Event('input'))
  await settle()
}

const fifteen = '十五个字的问题描述，刚好可以发送'.slice(0, 15)

test.each([
  ['产品建议', fifteen.slice(1), '', '问题描述不少于15个字'],
  ['技术问题', fifteen, '23800000001', '请输入正确的手机号码'],
  ['技术问题', fifteen, '1380000000', '请输入正确的手机号码'],
])('%s "%s" of "%s" is not sent: %s', async (type, content, mobile, reason) => {
  await mountPages({ [form]: FeedbackPage })
  const before = service.firm.feedback.length
  tap(type)
  await fill('textarea', content)
  if (mobile) await fill('input', mobile)
  tap('提交')
  await shown(reason)
  expect(service.firm.feedback).toHaveLength(before)
})

test('a problem proposes the own number, which a suggestion does not send; the form gives way to the list', async () => {
  await mountPages({ [form]: FeedbackPage, [list]: ListPage })
  tap('技术问题')
  await settle()
  expect(document.querySelector('input')!.value).toBe('13800000001')
  tap('产品建议')
  await fill('textarea', fifteen)
  tap('提交')
  tap('提交')
  await vi.waitFor(() => expect(routes()).toEqual([list]), 4000)
  await shown(fifteen)
  expect(service.firm.feedback.filter(({ content }) => content === fifteen)).toMatchObject([
    { type: 1, mobile: '' },
  ])
})

test('sent from the list, the form goes back to it, and the new feedback is there', async () => {
  await mountPages({ [list]: ListPage, [form]: FeedbackPage })
  await shown('文档库能否')
  tap('问题反馈')
  await vi.waitFor(() => expect(routes()).toEqual([list, form]))
  await fill('textarea', fifteen)
  tap('提交')
  await vi.waitFor(() => expect(routes()).toEqual([list]), 4000)
  expect(document.querySelector('.feedback-card p')!.textContent).toBe(fifteen)
})
