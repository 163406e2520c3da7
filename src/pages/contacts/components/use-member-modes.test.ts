/*
 * Tests the picking rules by building rows, tapping them and reading the picked ids. No component
 * is mounted: a row is a plain object that holds the state of the moment it was built, so the
 * tests build it again after a tap to see the new tick.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import type { TeamDepartmentRecord, TeamMemberRecord } from '@/api/common'
import type { PickerRow } from '@/components/people-picker/picker-row'
import { addNavigationInterceptor, pageUrl } from '@/platform/pages'
import { useMemberModes, type MemberPickRules } from './use-member-modes'

const person = (id: number, department_id?: number, is_lawyer = true) =>
  ({ id, name: `成员${id}`, department_id, is_lawyer }) as TeamMemberRecord

const department = (id: number, member_list: TeamMemberRecord[] = []): TeamDepartmentRecord => ({
  id,
  name: `部门${id}`,
  total: member_list.length,
  member_list,
})

/**
 * A row may come without a tap, or with a falsy one when editing is off.
 */
const tap = (row: PickerRow) => row.tap && row.tap()

function picking(rules: MemberPickRules) {
  const refuse = vi.fn()
  const modes = useMemberModes(rules, refuse)
  return { ...modes, refuse, memberIds: () => modes.members.list.value.map(({ id }) => id) }
}

describe('a tick on a department', () => {
  const [ann, ben, eve] = [person(1, 10), person(2, 10), person(3, 11)]

  // The columns are who is picked beforehand, who the department lists, the ids left after the
  // tap, and whether the department is then ticked. In the first case 3 keeps its place, 1 and 2
  // follow, and the second 1 adds nothing. In the fourth, 9 goes with 1 because both have
  // department_id 10, while 3 has 11 and stays. An empty department never counts as ticked, so its
  // tap adds nobody.
  test.each([
    ['adds who is missing after those who were picked', [eve], [ann, ben, eve, ann], [3, 1, 2], true],
    ['goes while one member is missing', [ann, ben], [ann, ben, eve], [1, 2, 3], true],
    ['takes all its members out again', [ann, ben], [ann, ben], [], false],
    ['takes along an unlisted pick from the same department', [ann, person(9, 10), eve], [ann], [3], false],
    ['takes out a pick that came without its department', [person(1)], [ann], [], false],
    ['finds nobody in an empty department', [ann], [], [1], false],
  ])('%s', (_, selectedMemberList, member_list, picked, ticked) => {
    const { mode, memberIds } = picking({ enableEdit: true, selectedMemberList })
    // 20 is the department_id of no member: what is taken along depends on the listed members, not
    // on the id of the tapped department.
    const tapped = department(20, member_list)
    tap(mode.departmentRow(tapped))
    expect(memberIds()).toEqual(picked)
    expect(mode.departmentRow(tapped)).toMatchObject({ ticked, opens: !ticked })
  })
})

test.each(['only-depart', 'only-member'])('%s refuses a tick above the limit, never one less', (mode) => {
  const picker = picking({ mode, max: 2 })
  // Functions, so that each call gives a fresh row with the present tick.
  const rows = [1, 2, 3].map(
    (id) => () =>
      mode === 'only-depart' ? picker.mode.departmentRow(department(id)) : picker.mode.memberRow!(person(id)),
  )
  const ticked = () => rows.map((row) => row().ticked)

  rows.forEach((row) => tap(row()))
  expect(ticked()).toEqual([true, true, false])
  expect(picker.refuse.mock.calls).toEqual([['最多选择2项']])
  // Taking 1 out goes through although the limit is reached, and makes room for 3.
  tap(rows[0]())
  tap(rows[2]())
  expect(ticked()).toEqual([false, true, true])
})

test('single-member keeps the last choice, and opens only departments with members', () => {
  const { mode, foundRow, memberIds } = picking({ mode: 'single-member', enableEdit: true })
  tap(mode.memberRow!(person(1)))
  tap(foundRow(person(2)))
  // A second tap on the same person replaces the choice with itself; a toggle would leave nobody.
  tap(foundRow(person(2)))
  expect(memberIds()).toEqual([2])

  // No members means a total of 0, which disables the row.
  expect(mode.departmentRow(department(10))).toMatchObject({ disabled: true, opens: false })
  expect(mode.departmentRow(department(11, [person(1)]))).toMatchObject({ disabled: false, opens: true })
})

describe('without editing, a tap on a member opens', () => {
  const opened = vi.fn()
  addNavigationInterceptor(['navigateTo'], ({ url }) => opened(url))
  afterEach(() => void vi.useRealTimers())

  const lawyerPage = pageUrl('/pages/contacts/contacts-detail/index', { id: 5 })
  // In a department everybody leads to the lawyer's page; among search results is_lawyer decides.
  test.each([
    ['a lawyer in a department', true, false, lawyerPage],
    ['somebody else in a department', false, false, lawyerPage],
    ['a lawyer who was searched for', true, true, lawyerPage],
    ['somebody else who was searched for', false, true, pageUrl('/pages/contacts/detail', { id: 5 })],
  ])('%s', (_, isLawyer, searched, url) => {
    vi.useFakeTimers()
    const { mode, foundRow, memberIds } = picking({})
    const row = searched ? foundRow : mode.memberRow!
    tap(row(person(5, 10, isLawyer)))
    // Lets anything the navigation puts off for up to 200 ms happen before the check.
    vi.advanceTimersByTime(200)
    expect(opened).toHaveBeenLastCalledWith(url)
    expect(memberIds()).toEqual([])
  })
})
