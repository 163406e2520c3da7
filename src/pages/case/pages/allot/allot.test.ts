/*
 * Takes the allotment of a refund through the mounted page and the local edition of the service,
 * from typing shares to the movements in the wallets. The setup leaves a refund of -5000 whose
 * case has shared out all it had received. The tests cover the password step, closing it in the
 * middle of a check, and the marks on rows without a share.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { $api } from '@/api'
import { WATER_TYPE_ENUM } from '@/api/wallet-record'
import { on } from '@/platform/bus'
import { mountPages, settle, tap, type } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import Allot from './allot.vue'
import AllotSender from './components/allot-sender.vue'

let service: Service
let refund: number
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  // All that its case had received is shared out, a part of it to the own department.
  const { firm } = service
  // Found by its amount, as the test does not fix its id.
  refund = firm.receivedPayments.find(({ amount }) => amount === -5000)!.id
  // Relies on the case having its two payments in this order: the first is set to shared out, the
  // second is removed below.
  const [received, open] = firm.receivedPayments.filter(({ project_id }) => project_id === 5011)
  received.status = 3
  received.shares[2].relate_id = 102
  firm.receivedPayments = firm.receivedPayments.filter((each) => each !== open)
})

const text = () => document.body.textContent!
test('an allotment goes out once, after the right trade password', async () => {
  const allotted = vi.fn()
  const off = on('On_After_Allot', allotted)
  await mountPages({ '/pages/case/pages/allot/allot': Allot }, `from=todoList&allotId=${refund}`)
  await vi.waitFor(() => expect(text()).toContain('可分配 80%'))
  // Shares are typed without a sign and turn negative for a refund: 500, 20% of 5000 = 1000, and
  // 2500 make up the 4000 that can be allotted.
  await type('[aria-label="沈亦舟的金额"]', '500')
  await type('[aria-label="罗景行的比例"]', '20')
  await type('[aria-label="民商事诉讼部的金额"]', '2500')
  await tap('提交')
  expect(document.querySelector('.allot-total-panel')!.textContent).toMatch(
    /总额\(元\)-4,000.*-500.*-1,000.*-2,500/,
  )
  document.querySelector<HTMLElement>('.allot-total-panel button')!.click()
  await settle()

  // A wrong password comes first and must leave four more tries.
  await type('.kx-password-field', '11111111')
  expect(text()).toContain('您还可以输入4次')
  await tap('重试')
  // Typed a second time without waiting for the first, so that two entries may overlap; the checks
  // below must still find a single allotment.
  void type('.kx-password-field', '20270101')
  await type('.kx-password-field', '20270101')
  await vi.waitFor(() => expect(text()).toContain('明细可前往部门钱包查看'))
  expect(allotted.mock.calls).toEqual([[{ allotedItemsIds: [refund] }]])
  // The arrays must be equally long, so exactly these three shares may be stored.
  expect(service.firm.receivedPayments.find(({ id }) => id === refund)).toMatchObject({
    status: 3,
    shares: [{ amount: -500 }, { amount: -1000 }, { amount: -2500 }],
  })
  const { project_id } = service.firm.receivedPayments.find(({ id }) => id === refund)!
  const taken = service.firm.wallets
    .flatMap(({ movements }) => movements)
    .filter((movement) => movement.type === WATER_TYPE_ENUM.TYPE_REFUND && movement.project_id === project_id)
  // One movement for each share, so a second sending would show up here. The order is that of the
  // wallets, not of the shares.
  expect(taken.map(({ money }) => money)).toEqual([-500, -2500, -1000])
  expect(text()).not.toContain('该款项已分配')
  // Otherwise the mock would go on hearing events from later tests.
  off()
})

test('a trade password that is closed while it is checked sends nothing', async () => {
  // The sender is mounted alone, without the page that fills in splits; String is enough as its
  // waitingText.
  const { app } = await mountPages({ '/allot': () => h(AllotSender, { waitingText: String }) })
  app.getComponent(AllotSender).vm.open({ splits: [], departments: [], can_allot_amount: 1 })
  await settle()
  const check = vi.spyOn($api.financial, 'checkTransactionPass')
  const send = vi.spyOn($api.cases, 'allotRequest')
  // Not awaited, so that the popup can be closed while the check is still running.
  void type('.kx-password-field', '20270101')
  document.querySelector<HTMLElement>('.kx-password-popup [aria-label="关闭"]')!.click()
  // Waits for the check to end, because before that the missing call would prove nothing.
  await check.mock.results[0].value
  await settle()
  expect(send).not.toHaveBeenCalled()
})

test('whoever lacks a share is marked until he has one', async () => {
  await mountPages({ '/pages/case/pages/allot/allot': Allot }, `from=todoList&allotId=${refund}`)
  await vi.waitFor(() => expect(text()).toContain('可分配 80%'))
  const marked = () => [...document.querySelectorAll('.split-row.missing h3')].map((name) => name.textContent)
  // Rows without a share are not marked before the first attempt to submit.
  expect(marked()).toEqual([])
  await type('[aria-label="沈亦舟的金额"]', '500')
  await tap('提交')
  // The first member has his 500; the two other rows, the department's included, are still empty.
  expect(marked()).toEqual(['罗景行', '民商事诉讼部'])
  await type('[aria-label="罗景行的比例"]', '20')
  await type('[aria-label="民商事诉讼部的金额"]', '2500')
  expect(marked()).toEqual([])
})
