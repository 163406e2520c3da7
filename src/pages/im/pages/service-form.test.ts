/*
 * Runs the service form against a local edition of the server, from typed input to the order that
 * is stored. Each test opens the form with its own parameters, fills the fields, sends, and waits
 * for the text that tells the outcome before it looks at the stored orders.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import ServiceForm from './service-form.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The parameters travel as encoded JSON in the query. The chat page is a stub whose only text
 * shows that the form has moved on to it.
 */
const open = async (params: object) => {
  const query = `params=${encodeURIComponent(JSON.stringify(params))}`
  await mountPages({ '/form': ServiceForm, '/pages/im/chat/chat': { template: '<p>聊天</p>' } }, query)
  await shows('委托金额')
}
const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 5000)

/** The reason, or the amount. */
function type(place: 0 | 1, text: string) {
  const input = document.querySelectorAll('input')[place]
  input.value = text
  // Setting a value from a script fires no event, so the form would not notice the text without
  // this one.
  input.dispatchEvent(new Event('input'))
  return settle()
}

test('a changed service goes to its client as a card, and its period is today if none was chosen', async () => {
  const order = service.firm.orders.find(({ id }) => id === 7021)!
  const sending = vi.spyOn($api.order, 'editOrderOrCreateService')
  await open({ order_id: order.id })
  await type(0, '离婚咨询')
  await type(1, '120')
  await tap('发送服务')
  await shows('聊天')
  expect(order).toMatchObject({ price: 120, terms: { content: '离婚咨询' } })
  const { range } = sending.mock.lastCall![0] as { range: string[] }
  // Both ends must be the same day. The second is compared with the first and not with the clock,
  // so a run over midnight still passes.
  expect(range).toEqual([expect.stringMatching(/^\d{4}-\d\d-\d\d$/), range[0]])
})

test('a new service whose answer was lost is there once', async () => {
  const { orders } = service.firm
  const count = orders.length
  // Taken before the spy replaces it, so that the mock can really save and then report a failed
  // request. Only the first send is answered so; the second reaches the real call.
  const save = $api.order.editOrderOrCreateService
  vi.spyOn($api.order, 'editOrderOrCreateService').mockImplementationOnce(async (body) => {
    await save(body)
    return [{ errMsg: 'request:fail' }] as never
  })
  const conversationData = { user_profile: { user_id: 3030 } }
  await open({ service_id: 8301, price: 299, product_type: 31, name: '合同审查', conversationData })
  await type(0, '审查借款合同')
  await tap('发送服务')
  await shows('网络异常')
  await tap('发送服务')
  await shows('上次提交的内容已保存')
  expect(orders).toHaveLength(count + 1)
})
