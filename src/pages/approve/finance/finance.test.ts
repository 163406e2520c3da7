import { config } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import { navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { $getOssUrl } from '@/utils/oss-url'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import BorrowApply from './normal_approve_borrow_apply.vue'
import ClaimApply from './normal_approve_claim_apply.vue'
import LinkuanApply from './normal_approve_linkuan_apply.vue'
import MaintainApply from './normal_approve_maintain_apply.vue'
import PayoutApply from './normal_approve_payout_apply.vue'
import PurchaseApply from './normal_approve_purchase_apply.vue'
import ReimburseApply from './normal_approve_reimburse_apply.vue'

setupRequestInterceptor(() => {})
config.global.mocks = { $getOssUrl }

let service: Service
beforeEach(async () => {
  vi.restoreAllMocks()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

const own = (approve_type: string) =>
  service.firm.approvals.filter((each) => each.admin_id === 1001 && each.approve_type === approve_type)

/** Opens the form with the application of its kind that was sent back. */
async function restart(approve_type: string, page: Component) {
  const { id } = own(approve_type).find(({ status }) => status === -1)!
  await mountPages({ '/pages/index/index': { render: () => null }, '/apply': page }, '')
  navigateTo({ url: `/apply?params=${encodeURIComponent(JSON.stringify({ id, approveId: id }))}` })
  return vi.waitFor(() => {
    const button = document.querySelector<HTMLButtonElement>('.kx-fixed-bottom-button button')
    expect(button).toBeTruthy()
    return button!
  })
}

test.each<[string, Component]>([
  ['normal_approve_reimburse', ReimburseApply],
  ['normal_approve_payout', PayoutApply],
  ['normal_approve_borrow', BorrowApply],
  ['normal_approve_linkuan', LinkuanApply],
  ['normal_approve_claim', ClaimApply],
  ['normal_approve_purchase', PurchaseApply],
  ['normal_approve_maintain', MaintainApply],
])('%s that came back and goes out unchanged reads as before', async (approve_type, page) => {
  const former = own(approve_type)
  const button = await restart(approve_type, page)
  button.click()
  await vi.waitFor(() => expect(own(approve_type)).toHaveLength(former.length + 1))
  const { form, status } = own(approve_type).at(-1)!
  expect(status).toBe(1)
  expect(form).toEqual(former.find((each) => each.status === -1)!.form)
})

/** Lets a call arrive, and loses its answer. */
function loseAnswer(operation: 'borrow') {
  const send = $api.approve[operation]
  vi.spyOn($api.approve, operation).mockImplementationOnce(async (body) => {
    await send(body)
    return [{ errMsg: 'request:fail timeout' }]
  })
}

/** So late that it does not count as the second of a double tap. */
function tapAgain(button: HTMLElement) {
  const event = new MouseEvent('click', { bubbles: true })
  Object.defineProperty(event, 'timeStamp', { value: performance.now() + 10_000 })
  button.dispatchEvent(event)
}

test.each([
  ['two quick taps', false],
  ['a lost answer and a second tap', true],
])('one borrowing is one approval after %s', async (_, isLost) => {
  const before = own('normal_approve_borrow').length
  const button = await restart('normal_approve_borrow', BorrowApply)
  if (isLost) {
    loseAnswer('borrow')
    button.click()
    await vi.waitFor(() => expect(document.body.textContent).toContain('提交失败'))
    tapAgain(button)
  } else {
    button.click()
    button.click()
  }
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/提交成功|上次的申请已提交/))
  expect(own('normal_approve_borrow')).toHaveLength(before + 1)
})
