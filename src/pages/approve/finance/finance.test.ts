/*
 * Runs the application pages for money and goods against a local edition of the server and counts
 * the approvals that result. Returned applications of seven kinds are sent again unchanged, a
 * wrong quantity is refused, and a repeated submission must not create a second approval. Counting
 * is done in the data of the service, before and after, and not on the page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { $api } from '@/api'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import { ownApplications, repeatUnchanged, restart, tapAgain } from '../testing'
import BorrowApply from './normal_approve_borrow_apply.vue'
import ClaimApply from './normal_approve_claim_apply.vue'
import LinkuanApply from './normal_approve_linkuan_apply.vue'
import MaintainApply from './normal_approve_maintain_apply.vue'
import PayoutApply from './normal_approve_payout_apply.vue'
import PurchaseApply from './normal_approve_purchase_apply.vue'
import ReimburseApply from './normal_approve_reimburse_apply.vue'

let service: Service
beforeEach(async () => {
  // A call replaced by one test would otherwise still be replaced in the next.
  vi.restoreAllMocks()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

const own = (approve_type: string) => ownApplications(service, approve_type)

test.each<[string, Component]>([
  ['normal_approve_reimburse', ReimburseApply],
  ['normal_approve_payout', PayoutApply],
  ['normal_approve_borrow', BorrowApply],
  ['normal_approve_linkuan', LinkuanApply],
  ['normal_approve_claim', ClaimApply],
  ['normal_approve_purchase', PurchaseApply],
  ['normal_approve_maintain', MaintainApply],
])('%s that came back and goes out unchanged reads as before', (approve_type, page) =>
  repeatUnchanged(service, approve_type, page),
)

test('a requisition of 1.5 pieces is refused, not taken for 15', async () => {
  const before = own('normal_approve_claim').length
  const button = await restart(service, 'normal_approve_claim', ClaimApply)
  const [num] = document.querySelectorAll<HTMLInputElement>('.text-field input')
  // Setting the value by script fires no event, so the input event has to be sent by hand for the
  // page to notice it.
  num.value = '1.5'
  num.dispatchEvent(new Event('input'))
  button.click()
  await vi.waitFor(() => expect(document.body.textContent).toContain('领用数量请输入正整数'))
  // The message alone would not prove that nothing was sent, hence the count.
  expect(own('normal_approve_claim')).toHaveLength(before)
})

/** Lets a call arrive, and loses its answer. */
function loseAnswer(operation: 'borrow') {
  // The real operation is kept before the spy takes its place; calling it by name inside the spy
  // would lead back to the spy. The replacement holds for one call, so the second tap reaches the
  // server normally.
  const send = $api.approve[operation]
  vi.spyOn($api.approve, operation).mockImplementationOnce(async (body) => {
    await send(body)
    return [{ errMsg: 'request:fail timeout' }]
  })
}

test.each([
  ['two quick taps', false],
  ['a lost answer and a second tap', true],
])('one borrowing is one approval after %s', async (_, isLost) => {
  const before = own('normal_approve_borrow').length
  const button = await restart(service, 'normal_approve_borrow', BorrowApply)
  if (isLost) {
    loseAnswer('borrow')
    button.click()
    await vi.waitFor(() => expect(document.body.textContent).toContain('提交失败'))
    // The first attempt did arrive, so its approval exists already and this tap must not add
    // another.
    tapAgain(button)
  } else {
    // Nothing is awaited between the two clicks, so the second comes before the first can be
    // answered.
    button.click()
    button.click()
  }
  // Either message will do, as the wording depends on whether the server took the application now
  // or had it before.
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/提交成功|上次的申请已提交/))
  expect(own('normal_approve_borrow')).toHaveLength(before + 1)
})
