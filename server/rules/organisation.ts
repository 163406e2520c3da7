import type { OrgTreeNode } from '../../src/api/common.ts'
import { rowOf, type Body } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Branch, Department, Person } from '../seed/people.ts'

/** The branch that a department belongs to. */
export const branchOf = (firm: Firm, department_id: number): Branch =>
  firm.branches.find(({ id }) => id === department_id) ??
  branchOf(firm, rowOf(firm.departments, department_id).pid)

/** A department's leader is its highest in rank, unless all are employees or somebody else was appointed. */
export const leaderOf = ({ departments, people }: Firm, department: number): Person | undefined =>
  people.find(({ id }) => id === departments.find((each) => each.id === department)?.leader_id) ??
  people
    .filter(({ department_id, duty_level }) => department_id === department && duty_level < 3)
    .sort((one, other) => one.duty_level - other.duty_level)[0]

/** A colleague as every list and profile shows one. */
export function colleague(firm: Firm, person: Person) {
  return {
    ...person,
    nickname: person.name,
    phone: person.mobile,
    department_name: rowOf(firm.departments, person.department_id).name,
    lawfirm_name: rowOf(firm.lawfirms, person.lawfirm_id).name,
    province_city: branchOf(firm, person.department_id).province_city,
  }
}

type Colleague = ReturnType<typeof colleague>

/** Pickers say 1 or true. */
const isSet = (flag: unknown) => Number(flag) === 1

/** The caller's law firm as far as the picker's filters let it through. */
export function organisation(firm: Firm, me: Person, filters: Body) {
  const hidesMe = isSet(filters.filter_myself) || isSet(filters.filter_self)
  const colleagues = firm.people
    .filter(({ id, lawfirm_id }) => lawfirm_id === me.lawfirm_id && !(hidesMe && id === me.id))
    .filter(({ is_lawyer }) => is_lawyer || !isSet(filters.only_lawyer))
    .map((person) => colleague(firm, person))
  const departments = firm.departments.filter(
    ({ lawfirm_id, name }) =>
      lawfirm_id === me.lawfirm_id && !(isSet(filters.zongsuo_only_zongsuo) && name.endsWith('分所')),
  )

  const membersOf = ({ id }: Department) => colleagues.filter(({ department_id }) => department_id === id)
  const departmentsIn = ({ id }: Department) => departments.filter(({ pid }) => pid === id)
  const everybodyIn = (department: Department): Colleague[] => [
    ...departmentsIn(department).flatMap(everybodyIn),
    ...membersOf(department),
  ]
  /** Departments have the type 1, members 2. */
  const departmentTree = (department: Department): OrgTreeNode => ({
    ...department,
    type: 1,
    childlist: departmentsIn(department).map(departmentTree),
  })
  /** Counts the levels of duty from 0, the lists from 1. */
  const memberTree = (department: Department): OrgTreeNode => ({
    ...department,
    type: 1,
    childlist: [
      ...departmentsIn(department).map(memberTree),
      ...membersOf(department).map((member) => ({
        ...member,
        type: 2 as const,
        pid: department.id,
        duty_level: member.duty_level - 1,
      })),
    ],
  })
  const top = departments.find(({ pid }) => !pid)!
  return { colleagues, departments, top, membersOf, departmentsIn, everybodyIn, departmentTree, memberTree }
}
