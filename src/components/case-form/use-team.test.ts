/*
 * Tests the rules about the contractor of a case team: when one is shown or fixed, how the role
 * moves between rows, and which gaps are reported. The tests work on the composable alone, with a
 * bare host object, and mostly compare what would be sent. They run synchronously, so the check
 * that setFormData puts off to the next tick has not happened yet; where visibility or the lock
 * matters, a test calls handleVisibleContractor itself.
 */
import { expect, test } from 'vitest'
import type { TeamMemberData } from '@/api/case-form-record'
import { holds } from '../kx-project-add-members/team-member'
import type { ParentCaseForm } from './parent-case-form'
import { useTeam } from './use-team'

const roles = { 6: '主办律师', 1: '协办律师', 4: '承揽人' }
const member = (admin_id: number, ...codes: (keyof typeof roles)[]): TeamMemberData => ({
  admin_id,
  admin_name: `律师${admin_id}`,
  project_role_ids: codes,
  role_data: codes.map((code) => ({ code, name: roles[code] })),
  mandate: 1,
  mandate_text: '一般授权',
})

/**
 * The host has just the fields that handleVisibleContractor reads. The second argument of useTeam
 * answers undefined, so the clients come from the litigation form.
 */
function team(admin_list: TeamMemberData[] = [], contractor: number | null = null, sources: number[] = []) {
  const host = {
    form: { bid_type: 1 },
    orderInfoData: {},
    litigationForm: { form: { mandator_client_list: sources.map((source) => ({ source })) } },
  } as unknown as ParentCaseForm
  const made = useTeam(host, () => undefined)
  made.section.setFormData({ admin_list, contractor })
  return { host, ...made }
}

/**
 * Shortens each sent member to its id followed by its role codes, so [1, 6, 4] is member 1 with
 * roles 6 and 4.
 */
const sent = ({ section }: ReturnType<typeof team>) =>
  section.getFormData().admin_list.map(({ admin_id, project_role_ids }) => [admin_id, ...project_role_ids])

test.each([
  [[], true, false],
  [[2, 4], true, false],
  [[4, 4], true, true],
  [[4, 3], false, false],
  [[1], false, false],
])('clients of the sources %j show a contractor: %s, who is fixed: %s', (sources, visible, locked) => {
  const made = team([], null, sources)
  expect(made.section.handleVisibleContractor()).toBe(visible)
  expect(made.locked.value).toBe(locked)
  made.host.form.bid_type = 2
  expect(made.section.handleVisibleContractor()).toBe(false)
})

test('there is one contractor: whoever follows takes the role, and a row without any is emptied', () => {
  const made = team([member(1, 6, 4), member(2, 1)], 1)
  made.appoint({ id: 2, name: '律师2' })
  expect(sent(made)).toEqual([
    [1, 6],
    [2, 1, 4],
  ])
  // Member 3 has no row, so getFormData adds one that carries the contractor's role alone.
  made.section.setContractor({ admin_id: 3, admin_name: '律师3' })
  expect(sent(made)).toEqual([
    [1, 6],
    [2, 1],
    [3, 4],
  ])
  made.section.setContractor(undefined)
  expect(made.contractor.value.id).toBe(3)

  // Member 2 has no role but 4. Losing it empties the row, which is then not sent but still stands
  // in the list.
  const only = team([member(1, 6), member(2, 4)], 2)
  only.appoint({})
  expect(sent(only)).toEqual([[1, 6]])
  expect(only.rows.value).toHaveLength(2)
})

test('the row of a fixed contractor does not hand the role on with the row', () => {
  const made = team([member(1, 6, 4)], 1, [4])
  made.section.handleVisibleContractor()
  // Puts another person into the row while it still holds role 4, as choosing a different member
  // would.
  Object.assign(made.rows.value[0], { admin_id: 2, admin_name: '律师2' })
  made.follow(made.rows.value[0])
  expect(made.contractor.value.id).toBe(1)
  expect(holds(made.rows.value[0], 4)).toBe(false)
})

test('a team needs somebody, somebody who leads, and the contractor that is asked for', () => {
  const made = team()
  expect(made.fault()).toBe('律师不能为空')
  made.section.setFormData({ admin_list: [member(1, 1)] })
  expect(made.fault()).toBe('主办律师不能为空')
  made.section.setFormData({ admin_list: [member(1, 6)] })
  made.section.handleVisibleContractor()
  expect(made.fault()).toBe('承揽人不能为空')
  made.appoint({ id: 1, name: '律师1' })
  expect(made.fault()).toBeUndefined()
})
