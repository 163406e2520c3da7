/*
 * Checks that, with two chats open on top of each other, only the uppermost reacts to app-wide
 * events. Before each test the chat of client 3028 is mounted and that of 3030 is opened above it,
 * both with their own `OrderPickers`. The events go over the bus, which both pages share, so a
 * picker that did not look at its page's place would answer too. `sent` records which client's
 * chat a message left from.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, provide, shallowRef } from 'vue'
import { emit } from '@/platform/bus'
import { getCurrentPages, pageUrl, usePage } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import { $chat, type Chat } from '../chat-host'
import OrderPickers from './order-pickers.vue'

const route = '/pages/im/chat/chat'
const sent = vi.fn(async (_client: number, _data: string) => {})
type Pickers = InstanceType<typeof OrderPickers> | null
/**
 * By client number, so that a test can also reach the picker of the covered page.
 */
const pickers: Record<number, Pickers> = {}

/** A chat whose conversation has its client's number. */
const ChatPage = defineComponent({
  setup() {
    const client = Number(usePage<typeof route>().params.conversation_id)
    // Holds just the part of a chat that these tests need, hence the cast. `send` adds the page's
    // client, since the draft itself does not tell which chat it came from.
    provide($chat, {
      conversation: shallowRef({ user_profile: { user_id: client } }),
      toast: shallowRef(null),
      send: ({ payload }: { payload: { data: string } }) => sent(client, payload.data),
    } as unknown as Chat)
    return () => h(OrderPickers, { ref: (own) => void (pickers[client] = own as Pickers) })
  },
})

let service: Service
beforeEach(async () => {
  sent.mockClear()
  service = startLocalEdition()
  await signIn()
  await mountPages({ [route]: ChatPage, '/form': { render: () => h('main') } }, 'conversation_id=3028')
  $navigateTo({ url: pageUrl(route, { conversation_id: 3030 }) })
  // The tests need both pages in the stack; an event sent earlier could find the lower chat still
  // uppermost.
  await vi.waitFor(() => expect(getCurrentPages().length).toBe(2))
  await settle()
})

/**
 * The headings of the open popups on all pages, so a sheet that opened in the covered chat would
 * show up as a second entry.
 */
const openSheets = () =>
  [...document.querySelectorAll('.popup-layer.open')].map((layer) => layer.querySelector('h2')?.textContent)

test('a new order comes up in the uppermost chat only', async () => {
  emit('ORDER_CREATE_SUCCESS')
  await vi.waitFor(() => expect(document.querySelectorAll('article')).toHaveLength(1))
  expect(openSheets()).toEqual(['发送订单'])
  // The sheet is expected to show the first order of client 3030 whose status is below 3, in the
  // order of the service's own list.
  const [shown] = service.firm.orders.filter(({ client_id, status }) => client_id === 3030 && status < 3)
  expect(document.querySelector('article')!.textContent).toContain(shown.order_no)
})

test('a new service goes to the client of the uppermost chat', async () => {
  // Both chats have asked for a service, so both could take the one that comes next; the single
  // call with 3030 proves that the lower one left it alone.
  for (const client of [3028, 3030]) pickers[client]!.openServices()
  emit('Get_Service_Form_Result_Data', { id: 7, image_url: '', title: '律师函', price: 599 })
  await vi.waitFor(() => expect(sent).toHaveBeenCalledExactlyOnceWith(3030, 'order'))
})
