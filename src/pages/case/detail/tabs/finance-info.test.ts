/*
 * Mounts the finance tab of a case over a service inside the test and checks its payments, its
 * failures and its renewal. Records are changed before the tab opens, or, for the invoices, before
 * an event asks for them again.
 */
import { h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { emit } from '@/platform/bus'
import { mountPages } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import FinanceInfo from './finance-info.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The word for invoices is the sign that the tab is drawn. `halves` and `hasRing` search again at
 * each call, since a tap replaces what is shown.
 */
async function openTab(id = 5002) {
  const { app } = await mountPages({ '/case': () => h(FinanceInfo, { data: { id } }) })
  await vi.waitFor(() => expect(app.text()).toContain('发票'))
  const halves = () => app.findAll('.halves button')
  return { app, halves, hasRing: () => app.find('.ring-chart').exists() }
}

const paymentsOf = (id: number) => service.firm.receivedPayments.filter(({ project_id }) => project_id === id)

test('a tap on either half of the payments shows the other one', async () => {
  const { halves, hasRing } = await openTab()
  expect([halves().length, hasRing()]).toEqual([2, true])
  await halves()[0].trigger('click')
  expect(hasRing()).toBe(false)
  await halves()[1].trigger('click')
  expect(hasRing()).toBe(true)
})

test('payments that wait to be shared out stand alone, and without any there is no such part', async () => {
  // A payment without shares counts as not shared out. With no shared part beside it there is one
  // half only, and a tap on it leads nowhere.
  for (const payment of paymentsOf(5002)) payment.shares = []
  const { app, halves, hasRing } = await openTab()
  expect(halves().map((half) => half.text())).toEqual([expect.stringContaining('未分配(元)')])
  await halves()[0].trigger('click')
  expect(hasRing()).toBe(false)
  expect(app.findAll('.finance-panel h2').map((title) => title.text())).toContain('分配')
  service.firm.receivedPayments = []
  const empty = await openTab()
  expect(empty.app.findAll('.finance-panel h2').map((title) => title.text())).not.toContain('分配')
})

test('a part that cannot be loaded leaves the others, and an application renews the invoices', async () => {
  // Fails one request once; the contract's amount must still appear beside the error.
  vi.spyOn($api.project, 'getReimburseListRequest').mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  const { app } = await openTab()
  expect(app.text()).toContain('网络异常')
  expect(app.text()).toContain('合同金额(元)260,000')
  const invoices = app.findAll('.invoice-card').length
  const [invoice] = service.firm.invoices.filter(({ project_id }) => project_id === 5002)
  // A copy under another id makes exactly one card more, once the event has led to a new load.
  service.firm.invoices.push({ ...invoice, id: 1 })
  emit('After_Invoicing_Apply')
  await vi.waitFor(() => expect(app.findAll('.invoice-card')).toHaveLength(invoices + 1))
})
