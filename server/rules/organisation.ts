import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { OrgTreeNode } from '../../src/api/common.ts'
import { rowOf, today, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { CaseMember } from '../records/cases.ts'
import type { Branch, Department, Person } from '../records/people.ts'

/** The branch that a department belongs to. */
export const branchOf = (firm: Firm, department_id: number): Branch =>
  firm.branches.find(({ id }) => id === department_id) ??
  branchOf(firm, rowOf(firm.departments, department_id).pid)

/** Whoever has closed his account, or whose last day after an agreed resignation lies before the given one. */
export const hasLeft = ({ accounts, approvals }: Firm, { id, mobile }: Person, day = today()) =>
  accounts.every((account) => account.mobile !== mobile) ||
  approvals.some(
    ({ approve_type, admin_id, status, sent }) =>
      approve_type === 'personnel_approve_leave' &&
      admin_id === id &&
      status === APPROVE_STATUS_ENUM.YiTongGuo &&
      String(sent?.start_time) < day,
  )

/** Who works in the caller's law firm on a day: whoever can be chosen, appointed or told. */
export const colleaguesOf = (firm: Firm, { lawfirm_id }: Person, day?: string): Person[] =>
  firm.people.filter((person) => person.lawfirm_id === lawfirm_id && !hasLeft(firm, person, day))

/** Whether somebody leads the law firm of a colleague. */
export const isHeadOf = ({ people }: Firm, { lawfirm_id, duty_level }: Person, colleague: number) =>
  duty_level === 1 && rowOf(people, colleague).lawfirm_id === lawfirm_id

export const colleagueOf = (firm: Firm, me: Person, id: unknown): Person => rowOf(colleaguesOf(firm, me), id)

/** Whom ids of departments and people name: a department is everybody in it and below it. */
export function everybodyIn<Member extends Person>({ departments }: Firm, people: Member[], ids: number[]) {
  const isNamed = (id: number): boolean =>
    ids.includes(id) || departments.some((each) => each.id === id && isNamed(each.pid))
  return people.filter(({ id, department_id }) => ids.includes(id) || isNamed(department_id))
}

/** A department's leader is its highest in rank, unless all are employees or somebody else was appointed. */
export function leaderOf(firm: Firm, department: number, day?: string): Person | undefined {
  const appointed = firm.departments.find(({ id }) => id === department)?.leader_id
  const rank = ({ id, duty_level }: Person) => (id === appointed ? 0 : duty_level)
  return firm.people
    .filter(
      ({ id, department_id, duty_level }) =>
        id === appointed || (department_id === department && duty_level < 3),
    )
    .sort((one, other) => rank(one) - rank(other))
    .find((person) => !hasLeft(firm, person, day))
}

/** After every last day. */
export const evermore = '9999'

/** Whoever is meant; if he leaves, too, a lawyer of the team, else who leads his department, else the head. */
export function successorOf(firm: Firm, meant: number, team: CaseMember[] = []): Person {
  const person = rowOf(firm.people, meant)
  const staying = colleaguesOf(firm, person, evermore)
  return (
    staying.find(({ id }) => id === meant) ??
    team
      .map(({ admin_id }) => staying.find(({ id, is_lawyer }) => is_lawyer && id === admin_id))
      .find(Boolean) ??
    leaderOf(firm, person.department_id, evermore) ??
    staying.toSorted((one, other) => one.duty_level - other.duty_level).at(0) ??
    person
  )
}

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

/** Pickers say 1 or true. */
const isSet = (flag: unknown) => Number(flag) === 1

/** The caller's law firm as far as the picker's filters let it through. */
export function organisation(firm: Firm, me: Person, filters: SentTo<'/api/common/get_team_list'>) {
  const hidesMe = isSet(filters.filter_myself) || isSet(filters.filter_self)
  const own = branchOf(firm, me.department_id)
  const isShown = (department: number) =>
    !isSet(filters.zongsuo_only_zongsuo) || branchOf(firm, department) === own
  const colleagues = colleaguesOf(firm, me)
    .filter(({ id, department_id }) => isShown(department_id) && !(hidesMe && id === me.id))
    .filter(({ is_lawyer }) => is_lawyer || !isSet(filters.only_lawyer))
    .map((person) => colleague(firm, person))
  const departments = firm.departments.filter(
    ({ id, pid, lawfirm_id }) => lawfirm_id === me.lawfirm_id && (!pid || isShown(id)),
  )

  const membersOf = ({ id }: Department) => colleagues.filter(({ department_id }) => department_id === id)
  const departmentsIn = ({ id }: Department) => departments.filter(({ pid }) => pid === id)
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
  return { colleagues, departments, top, membersOf, departmentsIn, departmentTree, memberTree }
}
