/*
 * Checks how the fields of the membership task's form depend on one another: membership, user and
 * type hang on the client, and another client empties them. The form is mounted anew before each
 * test, and `choose` goes through the dialogs as a user would. The second test holds back the list
 * of users to show that an answer meant for the former client is ignored.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { click, elements, mountPages, settle } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import TaskForm from './task-add-edit.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await mountPages({ '/pages/order/task-add-edit': TaskForm })
  await shows('客户')
})

const text = () => document.body.textContent!
const shows = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted), 5000)
/**
 * A cell's text runs on from its title into its value, so only the beginning is compared.
 */
const cell = (title: string) =>
  [...document.querySelectorAll('.kx-cell')].find(({ textContent }) => textContent!.startsWith(title))!
const open = (title: string) => cell(title).querySelector<HTMLElement>('.cell-row')!.click()
const tap = (wanted: string) =>
  click(elements('button').findLast(({ textContent }) => textContent!.trim().startsWith(wanted))!)

async function choose(title: string, row: string, confirm = '确认') {
  open(title)
  await shows(row)
  await settle()
  tap(row)
  await settle()
  if (confirm) tap(confirm)
  await settle()
}

test('nothing hangs on a client who is not chosen, and another one empties what hung on the first', async () => {
  open('会员')
  await shows('请先选择客户')
  tap('提交')
  await shows('请选择客户')

  await choose('客户', '李望舒', '确定')
  await choose('会员', '家庭法律会员')
  // The only user comes at once, with his contact.
  await vi.waitFor(() => expect(cell('用户').textContent).toContain('李望舒'))
  const contact = () => cell('联系人').querySelector('input')!.value
  expect(contact()).toBe('李望舒')

  await choose('客户', '绍兴越陌纺织有限公司', '确定')
  expect(['会员', '用户', '类型'].map((title) => cell(title).textContent)).toEqual([
    expect.stringContaining('请选择'),
    expect.stringContaining('请选择'),
    expect.stringContaining('请选择'),
  ])
  // Unlike the three choices above, the contact keeps its text when the client changes.
  expect(contact()).toBe('李望舒')
})

test('a single user who comes late fills in nothing', async () => {
  await choose('客户', '李望舒', '确定')
  let answer = () => {}
  const ask = $api.userVip.getUserOption
  // Each request waits until `answer` is called and only then asks the real service.
  vi.spyOn($api.userVip, 'getUserOption').mockImplementation(async (body) => {
    await new Promise<void>((done) => (answer = done))
    return ask(body)
  })
  await choose('会员', '家庭法律会员')
  // Kept now, because a further request would overwrite `answer`, and it is the first client's
  // that must come late.
  const late = answer
  await choose('客户', '绍兴越陌纺织有限公司', '确定')
  late()
  await settle()
  vi.mocked($api.userVip.getUserOption).mockRestore()
  expect(cell('用户').textContent).toContain('请选择')
  expect(service.firm.memberships).toHaveLength(2)
})
