import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

setupRequestInterceptor(() => {})

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const clientId = (name: string) => service.firm.clients.find((client) => client.name === name)!.id
const waitingOrders = async (user_id: number) => {
  const { rows } = await answerOf($api.order.list({ page: 1, pageSize: 50, order_status: [1, 2], user_id }))
  return rows
}

test('an order is sent to its own client, and sent again', async () => {
  const user_id = clientId('李望舒')
  const [{ order_id, button_option }] = await waitingOrders(user_id)
  expect(button_option).toMatchObject({ send: true, again_send: false })
  await expect(answerOf($api.order.recordSend({ user_id: clientId('王思砚'), order_id }))).rejects.toThrow()
  await answerOf($api.order.recordSend({ user_id, order_id }))
  expect(await waitingOrders(user_id)).toMatchObject([
    { send_count: 1, button_option: { send: false, again_send: true } },
  ])
})

test('an order whose case waits for its approval is neither sent nor cancelled before that is withdrawn', async () => {
  const user_id = clientId('冯知微')
  const [product] = await answerOf($api.service.getUpInfo())
  const { default_info } = await answerOf($api.service.getSpecsInfo({ id: product.id }))
  const order = { service_id: product.id, item_id: default_info.id, price: default_info.price }
  const { category_id } = await answerOf($api.service.getDetail({ id: product.id }))
  const form = {
    commit: 'accept',
    category_id,
    client_list: [{ id: user_id }],
    admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
  }
  await answerOf($api.order.createOrder({ user_id, order, case: form }))

  const [{ order_id, project, button_option }] = await waitingOrders(user_id)
  expect(button_option).toMatchObject({ send: false, again_send: false, cancel: true })
  await expect(answerOf($api.order.cancel({ order_id }))).rejects.toThrow('请先撤回案件的审批')
  const { approve_id, approve_type } = project
  await answerOf($api.flow.cancel({ id: approve_id, approve_type }))
  await answerOf($api.order.cancel({ order_id }))
  expect(await waitingOrders(user_id)).toEqual([])
})

test('the shelf holds a service at one price, and one whose last combination is not offered', async () => {
  const products = await answerOf($api.service.getUpInfo())
  const named = (name: string) => products.find((product) => product.name === name)!
  const single = await answerOf($api.service.getDetail({ id: named('遗嘱起草与见证').id }))
  expect(single).toMatchObject({ has_specs: 1, no_specs_price: '1200' })

  const { specs_list, specs_price_list, default_info } = await answerOf(
    $api.service.getSpecsInfo({ id: named('诉讼文书代写').id }),
  )
  expect(specs_list.map(({ son_list }) => son_list.length)).toEqual([2, 2])
  const last = specs_list.map(({ son_list }) => son_list[1].id).join('-')
  expect(specs_price_list.map(({ code }) => code)).not.toContain(last)
  expect(specs_price_list[0]).toMatchObject({ id: default_info.id, code: default_info.specs_ids.join('-') })
})
