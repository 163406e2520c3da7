/*
 * Follows an order from its confirmation page to the service. The page opens with the example's
 * `par`, a case comes back from a stubbed form, and the first answer to saving is lost. The second
 * tap has to recognise the earlier submission instead of sending again, so one order and one case
 * are added.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerPicker, navigateBack } from '@/platform/pages'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import example from './order-confirm.example'
import OrderConfirm from './order-confirm.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Stands for what the case form hands back. contract_info is filled so that its absence from the
 * sent case proves something.
 */
const filled = {
  commit: 'accept',
  category_id: 31,
  content: '审查借款合同',
  mandator_client_list: [{ id: 3030, name: '王思砚', id_number: '3301xxxx1111' }],
  admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
  agent_admin_ids: [1001],
  charge_type: 1,
  pay_type: 1,
  amount: 299,
  contract_info: [{ filename: '合同.pdf' }],
  attachments_info: [],
}

const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 5000)

test('the case that the form hands back is registered once with its order, without its files', async () => {
  const { firm } = service
  await mountPages(
    {
      '/pages/order/order-confirm/order-confirm': OrderConfirm,
      '/pages/case/form/case-form': { template: '<p>表单</p>' },
    },
    `par=${encodeURIComponent(JSON.stringify(example.par))}`,
  )
  await tap('创建案件')
  await shows('表单')
  // The stubbed form has no logic of its own, so the test gives the answer in its place before
  // going back.
  answerPicker('onCreateCase', filled)
  navigateBack()
  await shows('王思砚审查借款合同')
  await shows('定额收费/一次性')

  const [orders, cases] = [firm.orders.length, firm.cases.length]
  // Kept before the spy is set, so the call inside the mock reaches the service without being
  // counted as a second one.
  const register = $api.order.createOrder
  const sending = vi.spyOn($api.order, 'createOrder').mockImplementationOnce(async (body) => {
    // The order is really registered; only the answer is replaced by a failure.
    await register(body)
    return [{ errMsg: 'request:fail' }] as never
  })
  await tap('保存并登记')
  await shows('网络异常')
  await tap('保存并登记')
  await shows('上次提交的内容已保存')
  await settle()
  expect(sending).toHaveBeenCalledTimes(1)
  expect(sending.mock.lastCall![0]).toMatchObject({ user_id: 3030, order: { order_id: null, price: 299 } })
  expect(Object(sending.mock.lastCall![0]).case).not.toHaveProperty('contract_info')
  expect([firm.orders.length, firm.cases.length]).toEqual([orders + 1, cases + 1])
})
