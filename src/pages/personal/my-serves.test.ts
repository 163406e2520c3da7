/*
 * Tests the editor and the list of a user's service products against a local service, whose
 * `firm.serviceProducts` is both the starting data and the proof of what was saved. The editor
 * tests pick a service through `choose` or open a saved product, then look at prices, limits and
 * unsaved changes. The list tests cover refused loads, a closed product and the event sent on
 * leaving.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { on } from '@/platform/bus'
import { getCurrentPages, navigateBack, pageUrl } from '@/platform/pages'
import { run, topPage } from '@/platform/pages/stack'
import { click, elements, mountPages, settle, tap, type } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import EditPage from './my-serves-edit.vue'
import ManagePage from './my-serves-manage.vue'

const manage = '/pages/personal/my-serves-manage'
const edit = '/pages/personal/my-serves-edit'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const text = () => document.body.textContent!
const shown = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted), 3000)

/**
 * Opens the picker with the page's first button and waits for a known service before clicking the
 * wanted one. Frames marked `inert` are left out, so a button in an inactive page isn't hit.
 * Matching the start of the text allows a button to say more than the name.
 */
async function choose(name: string) {
  document.querySelector<HTMLElement>('main button')!.click()
  await shown('企业常年法律顾问')
  click(
    elements('.page-frame:not([inert]) button').find(({ textContent }) =>
      textContent!.trim().startsWith(name),
    )!,
  )
  await settle()
}

const prices = () => [...document.querySelectorAll('.price')].map(({ textContent }) => textContent!.trim())
/**
 * A function, since `service` is replaced before each test.
 */
const products = () => service.firm.serviceProducts

test('another service brings its own prices, and one whose specs cannot be read changes nothing', async () => {
  await mountPages({ [edit]: EditPage })
  await choose('律师函')
  await vi.waitFor(() => expect(prices()).toEqual(['¥499', '¥599', '¥599']))

  // The picker still lists the services here, as `choose` waits for one of them. What fails is
  // reading the specs of the newly chosen service, so the former choice and its prices must stay
  // together.
  service.disturbance.mode = 'refusing'
  await choose('合同起草')
  await shown('服务繁忙，请稍后再试')
  expect(document.querySelector('.chosen')!.textContent).toContain('律师函')
  expect(prices()).toEqual(['¥499', '¥599', '¥599'])

  service.disturbance.mode = 'normal'
  await choose('合同起草')
  await vi.waitFor(() => expect(prices()).toEqual(['¥499', '¥899', '¥1999']))
  await tap('确定')
  // The new product is stored at the end of the list.
  await vi.waitFor(() => expect(products().at(-1)).toMatchObject({ person_id: 1001, service_id: 8104 }))
  expect(
    products()
      .at(-1)!
      .specs_prices.map(({ price }) => price),
  ).toEqual(['499', '899', '1999'])
})

test('a saved product opens with its own prices', async () => {
  // Gives the saved product a price of its own, so that it can be told from the price the service
  // proposes.
  products()[0].specs_prices[0].price = '333'
  await mountPages({ [edit]: EditPage }, 'id=8301')
  await vi.waitFor(() => expect(prices()).toEqual(['¥333', '¥399', '¥299', '¥299']))
  const offered = document.querySelectorAll('[role=switch][aria-checked=true]')
  expect(offered).toHaveLength(3)
  // Choosing the service that is already chosen must not bring back the proposed prices: 333 has
  // to survive.
  await choose(document.querySelector('.chosen .name')!.textContent!)
  await settle()
  expect(prices()).toEqual(['¥333', '¥399', '¥299', '¥299'])
})

test('a changed offer asks before it is lost', async () => {
  await mountPages({ [edit]: EditPage }, 'id=8301')
  const offered = await vi.waitUntil(() => elements('[role=switch]')[0])
  // Nothing has changed yet, so the handler answers false. Once a switch has moved, it answers
  // true, which holds the page back.
  expect(run(topPage(), 'backPress')).toBe(false)
  click(offered)
  await settle()
  expect(run(topPage(), 'backPress')).toBe(true)
})

// 9999.999 falls just short of the minimum of 10000. Cut to cents as `cutPrice` does it,
// 100000.009 becomes 100000.00, which is the maximum itself and still allowed.
test.each([
  ['9999.999', '设置的价格不在区间价格内', 0],
  ['10000', '创建成功', 1],
  ['100000.009', '创建成功', 1],
])('a single price of %s: %s', async (typed, answer, added) => {
  const before = products().length
  await mountPages({ [edit]: EditPage })
  await choose('企业常年法律顾问')
  const field = document.querySelector<HTMLInputElement>('.price-field input')!
  // The range appears in the placeholder once it has loaded, so typing waits for it.
  await vi.waitFor(() => expect(field.placeholder).toBe('请输入 ¥ 10000 - ¥ 100000 区间价格'))
  await type(field, typed)
  await tap('确定')
  await shown(answer)
  expect(products().length - before).toBe(added)
})

test('a refused list can be asked for again; later refusals keep the products', async () => {
  service.disturbance.mode = 'refusing'
  await mountPages({ [manage]: ManagePage, [edit]: EditPage })
  await shown('服务繁忙，请稍后再试')
  service.disturbance.mode = 'normal'
  await tap('重新加载')
  await shown('电话咨询')

  // Leaving for the editor and coming back makes the list load again. This time the load is
  // refused, and the products already shown must remain.
  $navigateTo({ url: edit })
  await vi.waitFor(() => expect(getCurrentPages().length).toBe(2))
  service.disturbance.mode = 'refusing'
  navigateBack()
  await shown('服务繁忙，请稍后再试')
  expect(text()).toContain('电话咨询')
})

test('a closed product offers only what the server allows', async () => {
  await mountPages({ [manage]: ManagePage })
  await shown('服务已被平台关闭')
  // The third product is the closed one; it can be deleted, but neither edited nor offered again.
  const closed = document.querySelectorAll('article')[2]
  const buttons = [...closed.querySelectorAll('button')]
  expect(buttons.map(({ textContent, disabled }) => [textContent!.trim(), disabled])).toEqual([
    ['删除', false],
    ['编辑', true],
    ['上架', true],
  ])
})

// Only a list opened with `from=order` sends the event when it is left.
test.each([
  [{ from: 'order' }, 1],
  [{}, 0],
])('leaving the list opened with %j tells the chat %i times', async (params, times) => {
  const told = vi.fn()
  const off = on('REFRESH_SERVICES_LIST', told)
  // An empty page lies below the list, so that going back has somewhere to go.
  await mountPages({ '/chat': { render: () => null }, [manage]: ManagePage })
  $navigateTo({ url: pageUrl(manage, params) })
  await vi.waitFor(() => expect(getCurrentPages().length).toBe(2))
  navigateBack()
  await vi.waitFor(() => expect(getCurrentPages().length).toBe(1))
  // Removes the listener, so it doesn't stay on the bus for later tests.
  off()
  expect(told).toHaveBeenCalledTimes(times)
})
