/*
 * Checks the approval buttons of the cut page when an answer gets lost and when a button is
 * clicked twice.
 */
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages } from '@/platform/pages/testing'
import * as navigator from '@/utils/navigator'
import { signIn, startLocalEdition } from '../../../../server/testing'
import Cut from './cut.vue'

const buttons = () => [...document.querySelectorAll<HTMLElement>('.approve-bar button')]

test('a decision whose answer was lost shows as taken, and another one leaves the page', async () => {
  // Going back is only recorded, so the page stays mounted.
  const back = vi.spyOn(navigator, '$navigateBack').mockImplementation(() => {})
  const { firm } = startLocalEdition()
  await signIn()
  const [handover] = firm.clientHandovers
  // Kept before the spy takes its place, so that the mock can still reach the service.
  const decide = $api.client.joinClientOperate
  const open = async () => {
    await mountPages({ '/pages/client/customer/cut': Cut }, `id=${handover.id}`)
    await vi.waitFor(() => expect(buttons()).toHaveLength(2))
  }

  await open()
  // The decision arrives, but the page is told that the request failed.
  const send = vi.spyOn($api.client, 'joinClientOperate').mockImplementationOnce(async (body) => {
    await decide(body)
    return [{ errMsg: 'request:fail' }]
  })
  buttons()[0].click()
  await vi.waitFor(() => expect(buttons()).toHaveLength(0))
  // The service has the refusal, and the page showed it without leaving.
  expect([handover.status, back.mock.calls.length]).toEqual([-1, 0])

  // Puts the handover back to undecided, which brings the two buttons back.
  handover.status = 1
  await open()
  buttons()[1].click()
  buttons()[1].click()
  await vi.waitFor(() => expect(back).toHaveBeenCalled())
  // Leaves out the lost request; the two clicks must have sent just one.
  expect(send.mock.calls.slice(1)).toEqual([[{ id: handover.id, result: 'pass' }]])
})
