/*
 * Checks the pure rules of a team row without a component: its label, whether it is complete, and
 * which roles are still open to it. Rows are built from role codes through `roles`, and the
 * expected values are labels or codes again.
 */
import { expect, test } from 'vitest'
import { isComplete, memberLabel, openRoles, type TeamMember } from './team-member'

const names: Record<number, string> = { 6: '主办律师', 1: '协办律师', 4: '承揽人', 5: '案件管理人' }
const roles = (...codes: number[]) => codes.map((code) => ({ code, name: names[code] }))
const member = (codes: number[], rest: Partial<TeamMember> = {}): TeamMember => ({
  admin_id: 1012,
  admin_name: '方致远',
  project_role_list: roles(...codes),
  ...rest,
})
const mandate = { mandate_code: 2, mandate_name: '特别授权' }

// Code 4 alone needs no mandate, so the label leaves out one that is present; code 6 without a
// mandate gives no label at all. The space after the roles stays even when nothing follows.
test.each([
  [member([]), '', false],
  [member([4, 5]), '方致远-承揽人、案件管理人 ', true],
  [member([4], mandate), '方致远-承揽人 ', true],
  [member([6]), '', false],
  [member([1, 4], mandate), '方致远-协办律师、承揽人 特别授权', true],
  [member([5], { admin_id: undefined, admin_name: '' }), '', false],
])('%j reads "%s", complete: %s', (row, label, complete) => {
  expect([memberLabel(row), isComplete(row)]).toEqual([label, complete])
})

// Holding 6 closes 1 and the reverse, while 4 and 6 close when another row holds them. Code 5 has
// no rule and stays open even if somebody else has it.
test.each([
  ['nobody else', [], [], [6, 1, 4, 5]],
  ['a leader', [], [6], [1, 4, 5]],
  ['a contractor', [], [4, 5], [6, 1, 5]],
  ['nobody else', [6], [], [6, 4, 5]],
  ['nobody else', [1], [], [1, 4, 5]],
  ['others', [4], [6], [1, 4, 5]],
])('beside %s, who holds %j may choose', (_, own, others, expected) => {
  const row = member(own)
  // The team includes the row itself, as in use; its own role must not count as taken, so with
  // `[4]` of its own it may still choose 4.
  const open = openRoles(roles(6, 1, 4, 5), row, [row, member(others)])
  expect(open.map(({ code }) => code)).toEqual(expected)
})
