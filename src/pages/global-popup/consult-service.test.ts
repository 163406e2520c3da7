/*
 * Accepts a demand in the popup and checks where that leads: to the chat when it was free,
 * otherwise back to the page beneath once the refusal is read.
 */
import { expect, test, vi } from 'vitest'
import { getCurrentPages, navigateTo, pageUrl } from '@/platform/pages'
import { mountPages, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import ConsultService from './consult-service.vue'

const emptyPage = () => null

test.each([
  ['手慢了，已被其他律师接单', 'index', 1007],
  ['您已接单，请勿重复操作', 'index', 1001],
  ['', 'chat', 0],
])('a demand that is answered with "%s" leads to the %s', async (refusal, expected, taker_id) => {
  const { firm } = startLocalEdition()
  await signIn()
  // Deadlines are in seconds, `Date.now()` in ms; an expired demand would be no fair start for the
  // three cases.
  const demand = firm.demands.find(({ taker_id, deadline }) => !taker_id && deadline > Date.now() / 1000)!
  // Set in the service alone, so the popup learns of the taker only when it tries to accept: 1007
  // is another person, 1001 the one signed in, 0 nobody.
  demand.taker_id = taker_id
  await mountPages({
    '/index': emptyPage,
    '/pages/global-popup/consult-service': ConsultService,
    '/pages/im/chat/chat': emptyPage,
  })
  const user = { name: '杨清越', user_id: demand.client_id }
  navigateTo({
    url: pageUrl('/pages/global-popup/consult-service', { id: demand.id, tab: 1, ext: { user } }),
  })
  await tap('接单')
  await tap('确定')
  if (refusal) {
    await vi.waitFor(() => expect(document.body.textContent).toContain(refusal))
    await tap('我知道了')
  }
  await vi.waitFor(() => expect(getCurrentPages().at(-1)!.route).toMatch(new RegExp(`${expected}$`)))
})
