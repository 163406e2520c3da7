/*
 * Checks the personal tab against a local service: what it shows when loads fail or the network
 * returns, which entries a user may open, and how it reacts to a new login or a bus event. Each
 * test gets a fresh Pinia and service. `openTab` signs in and loads the user info before mounting;
 * tests with a refused first load mount the tab themselves, after the refusals have begun.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { emit } from '@/platform/bus'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { setLoginToken } from '@/utils/login'
import { amount } from '@/utils/money'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import Personal from './index.vue'

let service: Service
beforeEach(() => {
  setActivePinia(createPinia())
  service = startLocalEdition()
})

async function openTab(account?: string) {
  await signIn(account)
  await setUserInfo()
  // Renders nothing, because the tests only look at which route is open.
  const other = { render: () => null }
  return mountPages({ '/personal': Personal, '/pages/daily/index': other, '/pages/wallet/index': other })
}

const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))
/**
 * The final assertion only satisfies the types. A missing entry comes back as undefined, and
 * several tests rely on that.
 */
const entry = (label: string) =>
  [...document.querySelectorAll<HTMLElement>('.entry-grid button')].find(
    ({ textContent }) => textContent!.trim() === label,
  )!
const routes = () => getCurrentPages().map(({ route }) => route)

test('a failed first load still tells who is signed in, with the default avatar', async () => {
  await signIn()
  await setUserInfo()
  service.disturbance.mode = 'refusing'
  await mountPages({ '/personal': Personal })
  await shown('沈亦舟')
  expect(document.querySelector('.profile img')!.getAttribute('src')).not.toContain('/people/')
  document.querySelector<HTMLElement>('[aria-label="显示金额"]')!.click()
  // Without a loaded amount, the total stays a dash even when amounts are made visible.
  await shown('总额(元)-')
})

test('the entries stand where they last stood, until another login begins', async () => {
  await openTab()
  await vi.waitFor(() => expect(entry('部门钱包')).toBeDefined())
  // This request never settles, so on the second mount the entry can't come from a new answer to
  // it.
  vi.spyOn($api.financial, 'detailDepart').mockReturnValue(new Promise(() => {}))
  await mountPages({ '/personal': Personal })
  expect(entry('部门钱包')).toBeDefined()
  service.disturbance.mode = 'refusing'
  // Storing another token begins another login, which must clear the kept entries even though the
  // service refuses new ones.
  setLoginToken({ token: 'other', day: 1 })
  await vi.waitFor(() => expect(entry('部门钱包')).toBeUndefined())
  expect(document.body.textContent).not.toContain('浙江栖岚')
})

test('with the network, the number of approvals comes too', async () => {
  await signIn()
  service.disturbance.mode = 'refusing'
  await mountPages({ '/personal': Personal })
  expect(entry('审批')).toBeDefined()
  service.disturbance.mode = 'normal'
  dispatchEvent(new Event('online'))
  // `entry` compares the whole label, so it stops finding this one as soon as a number joins the
  // text.
  await vi.waitFor(() => expect(entry('审批')).toBeUndefined())
})

test('an entry opens only with its right', async () => {
  await openTab('13800000024')
  await shown('名片')
  expect(entry('部门钱包')).toBeUndefined()
  entry('名片').click()
  await shown('你没有权限访问')
  entry('日志').click()
  // The refused entry has left no route behind; only the permitted one opened a page.
  await vi.waitFor(() => expect(routes()).toEqual(['personal', 'pages/daily/index']))
})

test('the eye shows the amounts and leaves the wallet closed', async () => {
  await openTab()
  await shown('****')
  document.querySelector<HTMLElement>('[aria-label="显示金额"]')!.click()
  // Asks the service for the same figure, so the test needs no fixed amount.
  const { all_money } = await answerOf($api.financial.getMineInfo())
  await shown(`总额(元)${amount(all_money)}`)
  expect(routes()).toEqual(['personal'])
})

test('a consultation message reloads the counts', async () => {
  await openTab()
  await shown('我的解答')
  // Changes the stored answers without telling the tab, so the new count can appear only after
  // another load.
  service.firm.answers.pop()
  service.firm.answers.splice(0, 2)
  emit('consultation-received')
  await vi.waitFor(() => expect(document.querySelectorAll('.count-box strong')[1].textContent).toBe('10'))
})
