/*
 * Drives the member picker through `pick`, as a calling page does, on top of a blank caller page.
 * The first table taps rows, confirms and checks both the answer and the page on show when it
 * arrives. The second checks in which modes an earlier choice is displayed.
 */
import { expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import { signIn, startLocalEdition } from '../../../server/testing'
import MemberPicker from './index.vue'

const path = '/pages/contacts/index'
const participant = { id: 1001, name: '沈亦舟', status: 2 }

test.each([
  [
    'participants, those from before first, to the caller that is shown again',
    'get-contacts-selected-member',
    { selectedMemberList: [participant], enableEdit: true, filter_myself: true },
    ['刑事辩护部', '管理委员会'],
    [participant, ...[1004, 1016, 1017, 1018, 1005, 1006].map((id) => ({ id }))],
    'caller',
  ],
  [
    'the last tapped lawyer at once',
    'get-selected-member',
    { mode: 'single-member', enableEdit: true, zongsuo_only_zongsuo: 1, footBottonTheme: true },
    ['民商事诉讼部', '江语桐', '贺云庭'],
    [{ id: 1007, name: '贺云庭' }],
    path.slice(1),
  ],
])('answers %s', async (_, event, params, taps, expected, shown) => {
  startLocalEdition()
  await signIn()
  const { top } = await mountPages({ '/caller': () => null, [path]: MemberPicker })
  const answer = pick(path, event, params).then((members) => {
    // Checked inside `then`, because the route matters at the moment of the answer: the first case
    // is back at the caller, the second still on the picker.
    expect(getCurrentPages().at(-1)!.route).toBe(shown)
    return members
  })
  // A row may not be rendered yet. The missing row then throws, and `waitFor` tries again until
  // the tap succeeds.
  for (const name of taps)
    await vi.waitFor(() =>
      top()
        .findAll('.picker-row')
        .find((row) => row.text().includes(name))!
        .trigger('click'),
    )
  await top().find('.confirm-mark, .kx-fixed-bottom-button button').trigger('click')
  const members = await answer
  expect(members).toMatchObject(expected.map((member) => ({ ...member, _checked: true })))
  expect(members).toHaveLength(expected.length)
})

test.each([
  ['default', true],
  ['only-depart', true],
  ['single-member', false],
])('%s shows who was picked before: %s', async (mode, shown) => {
  startLocalEdition()
  await signIn()
  const { top } = await mountPages({ '/caller': () => null, [path]: MemberPicker })
  // No answer is awaited, since nothing gets confirmed here.
  void pick(path, '', { mode, selectedMemberList: [participant], enableEdit: true })
  await vi.waitFor(() => expect(top().text()).toContain('管理委员会'))
  expect(top().find('[aria-label="移除沈亦舟"]').exists()).toBe(shown)
})
