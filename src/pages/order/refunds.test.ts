/*
 * Exercises two refund pages against the local service: the one where a client's request is
 * settled and the one where a refund is applied for. The tests check the limits of the amount
 * field, that typed values survive a look at another page, and that a lost answer leads neither to
 * a second payment nor to a second application. Texts, buttons and the amount are looked up in the
 * current frame alone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { navigateBack, navigateTo } from '@/platform/pages'
import { click, mountPages, settle, type } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import DealRefund from './deal-refund.vue'
import RefundInfo from './order-refund-info.vue'

const apply = '/pages/order/deal-refund'
const detail = '/pages/order/order-refund-info'
const other = { '/other': { template: '<p>其他页面</p>' } }

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Frames that are inert or leaving are still in the document, so without this filter a text or
 * button of another page could match.
 */
const frame = () => document.querySelector('.page-frame:not([inert], .leaving)')!
const shows = (text: string) => vi.waitFor(() => expect(frame().textContent).toContain(text), 5000)
/**
 * When several buttons share a text, the last one in the document is clicked.
 */
const tap = (text: string) =>
  click([...frame().querySelectorAll('button')].findLast(({ textContent }) => textContent!.trim() === text)!)
const money = () =>
  [...frame().querySelectorAll('.kx-cell')]
    .find(({ textContent }) => textContent!.includes('退款金额'))!
    .querySelector('input')!

/**
 * Brings the page back into view, which gives it the chance to load its data over what was typed.
 */
async function lookAway() {
  navigateTo({ url: '/other' })
  await settle()
  navigateBack()
  await settle()
}

/** The service gets it, but its answer is lost. */
function loseAnswer(name: 'dealRefund' | 'apply') {
  const send: (body?: never) => Promise<unknown> = $api.refund[name]
  // The mock covers a single call; the next one reaches the real function again.
  return vi.spyOn($api.refund, name).mockImplementationOnce(async (body?: object) => {
    await send(body as never)
    return [{ errMsg: 'request:fail' }] as never
  })
}

const lastRefund = () => service.firm.orderRefunds.at(-1)!

test('what the lawyer typed is paid once, after a look at another page and a lost answer', async () => {
  const { order_id } = service.firm.orderRefunds[2]
  const refund = service.firm.orderRefunds[2]
  await mountPages({ [detail]: RefundInfo, ...other }, `order_id=${order_id}`)
  await shows('可修改与客户商议后的退款金额')
  // The field cuts 9999 down to 499. Of 120.505 it keeps two decimals, 120.50, without rounding
  // up.
  await type(money(), '9999')
  expect(money().value).toBe('499')
  await type(money(), '120.505')
  await lookAway()
  expect(money().value).toBe('120.50')

  const sending = loseAnswer('dealRefund')
  tap('同意退款')
  await settle()
  tap('确认')
  await shows('网络异常')
  tap('同意退款')
  await settle()
  tap('确认')
  await shows('退款成功')
  // The user confirmed twice, yet dealRefund was called once: the page reported success the second
  // time without sending again.
  expect(sending).toHaveBeenCalledTimes(1)
  expect(refund).toMatchObject({ agreed: 120.5, refunded: 120.5 })
})

test('another request brings its own amount', async () => {
  const refund = service.firm.orderRefunds[2]
  await mountPages({ [detail]: RefundInfo, ...other }, `order_id=${refund.order_id}`)
  await shows('可修改与客户商议后的退款金额')
  await type(money(), '10')
  // The request changes while the page is out of sight, so the typed 10 no longer belongs to it
  // and must give way to 300.
  refund.amount = 300
  await lookAway()
  await vi.waitFor(() => expect(money().value).toBe('300'))
})

test('a refund that was applied for with a lost answer is not applied for twice', async () => {
  const { firm } = service
  const order = firm.orders.find(({ item_name }) => item_name === '答辩状，3天内')!
  const before = firm.orderRefunds.length
  const { app } = await mountPages({ [apply]: DealRefund, ...other }, `order_id=${order.id}`)
  await shows('补充描述和凭证')
  await type(money(), '80')
  // The events of the child components are emitted directly, so neither an upload nor a picker
  // takes part.
  app.getComponent({ name: 'proved-reason' }).vm.$emit('update:pictures', [{ id: 1, url: '/1.png' }])
  await app.getComponent({ name: 'kx-select' }).vm.$emit('update:modelValue', 1)
  await lookAway()
  expect(money().value).toBe('80')

  loseAnswer('apply')
  // Two taps without a pause act as a double click, and together with the later one they may add
  // no more than one refund.
  tap('提交')
  tap('提交')
  await shows('网络异常')
  tap('提交')
  await shows('上次提交的内容已保存')
  expect(firm.orderRefunds).toHaveLength(before + 1)
  expect(lastRefund()).toMatchObject({ order_id: order.id, amount: 80, is_lawyers: true })
})
