/*
 * Opens the case search as a picker with one case already chosen, and checks that ticking another
 * replaces it and that the confirmed case is the answer.
 */
import { expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import { signIn, startLocalEdition } from '../../../server/testing'
import SearchCase from './search-case.vue'

const path = '/pages/case/search-case'

test('shows the case chosen before, and answers the one chosen now', async () => {
  startLocalEdition()
  await signIn()
  const { top } = await mountPages({ '/caller': () => null, [path]: SearchCase })
  // Left pending, as the answer comes only after the confirming click.
  const answer = pick(path, 'searchCaseGetSelectedCase', { mode: 'radio', selectedCaseId: 5003 })
  const ticked = () => top().findAll('.row:has([aria-checked=true])')
  await vi.waitFor(() => expect(ticked()).toHaveLength(1))
  expect(ticked()[0].text()).toContain('5003')
  const other = top().findAll('.row')[4]
  await other.find('[role=radio]').trigger('click')
  // One row in the list means that the former tick is gone.
  expect(ticked().map((row) => row.text())).toEqual([other.text()])
  await top().find('.confirm-mark').trigger('click')
  const { name, number } = (await answer)!
  expect(other.text()).toContain(name + number)
})
