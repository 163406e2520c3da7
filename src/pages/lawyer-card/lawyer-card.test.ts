/*
 * Drives the lawyer card, its editor and its visit figures through the document, as a user would,
 * against the local server. Each test begins signed in with the user's information loaded, as the
 * pages are mounted after that. Setting the server to refusing shows what remains on the page when
 * a request fails.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { elements, mountPages, tap, type } from '@/platform/pages/testing'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import CardEdit from './edit.vue'
import HonorListEdit from './honor-list-edit.vue'
import LawyerCard from './index.vue'
import VisitData from './visit-data.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await setUserInfo()
})

const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))
const titles = () => elements('.card-section h2').map(({ textContent }) => textContent)

// Without an id the card is the user's own. The sections are compared in order, so a missing,
// extra or moved one fails.
test.each([
  [
    'the own card',
    '',
    ['个人简介', '执业资质', '业务专长', '社会职务', '荣誉奖励', '代表案例', '主要著作', '添加微信'],
  ],
  ["another lawyer's card", 'id=1008', ['个人简介', '执业资质']],
  ['the card of who is no lawyer', 'id=1027', []],
])('%s shows what it holds', async (_, query, sections) => {
  await mountPages({ '/pages/lawyer-card/index': LawyerCard }, query)
  await shown('单位')
  expect(titles()).toEqual(sections)
})

test('a card goes out with what its sections brought back, and not without a number', async () => {
  const pages = { '/pages/lawyer-card/edit': CardEdit, '/pages/lawyer-card/honor-list-edit': HonorListEdit }
  await mountPages(pages)
  await tap('编辑荣誉奖励')
  await vi.waitFor(() => expect(elements('.card-block')).toHaveLength(2))
  await tap('删除荣誉1')
  // After the first of two honours is deleted, index 0 is the one that remained.
  await type(elements('.card-block textarea')[0] as HTMLTextAreaElement, '年度律师')
  // The editor below stays in the document and has a save button too, so the selector names the
  // page.
  await tap('保存', '[data-page="/pages/lawyer-card/honor-list-edit"] button')
  await shown('年度律师')

  const phone = elements('input[type=tel]')[0] as HTMLInputElement
  await type(phone, '')
  // An empty number must stop the save with a message; the same button works once a number is
  // typed.
  await tap('保存', '[data-page="/pages/lawyer-card/edit"] button')
  await shown('请输入手机号')
  await type(phone, '13900001111')
  await tap('保存', '[data-page="/pages/lawyer-card/edit"] button')
  await shown('提交成功')
  // Looks at the stored card, so both the number and the section brought back from the other page
  // must have arrived.
  expect(service.firm.businessCards[0]).toMatchObject({
    phone: '13900001111',
    honor_list: [{ name: '年度律师' }],
  })
})

test('a refused choice of what the card shows does not look saved', async () => {
  await mountPages({ '/pages/lawyer-card/edit': CardEdit })
  const switches = () => elements('[role=switch]').map((each) => each.getAttribute('aria-checked'))
  await tap('显示设置')
  await vi.waitFor(() => expect(switches().length).toBeGreaterThan(3))
  // Read before the click, to be compared once the refused choice is opened again.
  const before = switches()
  elements('[role=switch]')[0].click()
  // Set only after the switches have loaded, so that it is the saving that fails.
  service.disturbance.mode = 'refusing'
  await tap('确定')
  await shown('服务繁忙')
  service.disturbance.mode = 'normal'
  await tap('显示设置')
  await vi.waitFor(() => expect(switches()).toEqual(before))
})

test('the figures of another period do not stand in for those that failed', async () => {
  await mountPages({ '/pages/lawyer-card/visit-data': VisitData })
  await vi.waitFor(() => expect(elements('tbody tr').length).toBeGreaterThan(30))
  service.disturbance.mode = 'refusing'
  await tap('全部时间')
  await tap('昨天')
  await tap('确定')
  // Two parts of the page fail and each offers its own retry.
  await vi.waitFor(() => expect(elements('.load-state button')).toHaveLength(2))
  // No row or figure of the earlier period may remain beside the failure.
  expect(elements('tbody tr, dd')).toEqual([])
})

test('visits are counted for the chosen days', async () => {
  await mountPages({ '/pages/lawyer-card/visit-data': VisitData })
  await vi.waitFor(() => expect(elements('tbody tr').length).toBeGreaterThan(30))
  await tap('全部时间')
  await tap('昨天')
  await tap('确定')
  // Yesterday is a single day, so the table shrinks from over thirty rows to one.
  await vi.waitFor(() => expect(elements('tbody tr')).toHaveLength(1))
})
