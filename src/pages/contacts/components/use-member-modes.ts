/*
 * Turns departments and members into picker rows and keeps what is picked. useMemberModes holds
 * one collection of members and one of departments; the mode chosen by name decides how rows look,
 * what a tap changes and which collection the answer is read from. Taps change the collections,
 * and rows read them only while they are built, so a row has to be built again to show a new tick.
 */
import { computed } from 'vue'
import type { PickedMember, TeamDepartmentRecord, TeamMemberRecord } from '@/api/common'
import type { PickerRow } from '@/components/people-picker/picker-row'
import { memberLook } from '@/components/people-picker/team-member'
import { openColleague, openLawyerPage } from '@/utils/open-colleague'
import { useMemberPicks, usePicks, type Picks } from './use-member-picks'

export interface MemberPickRules {
  mode?: string
  /**
   * Picked from the start, in this order.
   */
  selectedMemberList?: PickedMember[]
  /** Without it, most modes only show the firm. */
  enableEdit?: boolean
  /**
   * Counts only in the modes only-depart and only-member; no limit if left out.
   */
  max?: number
}

interface Mode {
  /**
   * 'departments' makes the answer come from the picked departments, the others from the members.
   * 'member' also makes search results replace the choice instead of adding to it.
   */
  picks: 'member' | 'members' | 'departments'
  /** What the picker answers under. */
  event?: string
  /** In milliseconds. */
  delay?: number
  /** Says so where a department has none below it. */
  expectsDepartments?: boolean
  departmentRow: (department: TeamDepartmentRecord) => PickerRow
  /** Without it, only the search shows members. */
  memberRow?: (member: TeamMemberRecord) => PickerRow
}

const withTotal = ({ name, total }: TeamDepartmentRecord) => `${name}（${total}人）`

/** What is picked, and the rules by which each mode picks it. */
export function useMemberModes(
  { mode: name = 'default', selectedMemberList, enableEdit, max = Infinity }: MemberPickRules,
  refuse: (reason: string) => void,
) {
  const members = useMemberPicks(selectedMemberList)
  const departments = usePicks<TeamDepartmentRecord>()

  // Whether the record is picked is asked first, so one can be taken out even at the limit. With
  // max 2 and two picked, a third is refused, but a tap on either of the two removes it.
  function toggleWithinLimit<T extends { id: number }>(picks: Picks<T>, record: T) {
    if (!picks.has(record) && picks.list.value.length >= max) refuse(`最多选择${max}项`)
    else picks.toggle(record)
  }

  const rowOf = (member: TeamMemberRecord, box: PickerRow['box'], tap: () => void): PickerRow => ({
    person: memberLook(member),
    box,
    ticked: members.has(member),
    tap,
  })
  // Replaces and never toggles, so a second tap keeps the member. enableEdit decides only about
  // the dot.
  const oneOf = (member: TeamMemberRecord) =>
    rowOf(member, enableEdit && 'dot', () => members.replace([member]))
  // With editing a tap picks, without it the tap calls show.
  const someOf = (member: TeamMemberRecord, show: (member: TeamMemberRecord) => void) =>
    rowOf(member, enableEdit && 'check', () => (enableEdit ? members.toggle(member) : show(member)))

  const modes: Record<string, Mode> = {
    default: {
      picks: 'members',
      event: 'get-contacts-selected-member',
      // The caller expects the answer once it is shown again.
      delay: 500,
      // A fully picked department cannot be opened; it has to be unticked first. An empty one is
      // never fully picked, and is disabled only while editing. Without enableEdit both box and
      // tap are falsy, which leaves a row that just opens.
      departmentRow: (department) => ({
        label: withTotal(department),
        box: enableEdit && 'check',
        ticked: members.hasAllOf(department),
        disabled: enableEdit && !department.member_list.length,
        opens: !members.hasAllOf(department),
        tap: enableEdit && (() => members.toggleAllOf(department)),
      }),
      memberRow: (member) => someOf(member, openLawyerPage),
    },
    'only-depart': {
      picks: 'departments',
      event: 'get-selected-department',
      expectsDepartments: true,
      // Collects the department itself, not its members, and opens whether ticked or not.
      departmentRow: (department) => ({
        label: department.name,
        box: 'check',
        ticked: departments.has(department),
        opens: true,
        tap: () => toggleWithinLimit(departments, department),
      }),
    },
    'only-member': {
      picks: 'members',
      event: 'get-selected-member',
      expectsDepartments: true,
      // No tap: the department only leads to its members.
      departmentRow: ({ name }) => ({ label: name, opens: true }),
      memberRow: (member) => rowOf(member, 'check', () => toggleWithinLimit(members, member)),
    },
    'single-member': {
      picks: 'member',
      event: 'get-selected-member',
      // A department cannot be picked here, so the row has no tap; with a total of 0 it cannot be
      // opened either.
      departmentRow: (department) => ({
        label: withTotal(department),
        box: enableEdit && 'dot',
        disabled: !department.total,
        opens: department.total > 0,
      }),
      memberRow: oneOf,
    },
  }
  // An unknown name gets the rows of default but no event to answer under.
  const mode = modes[name] ?? { ...modes.default, event: undefined }

  // person has to follow the spread, as it overrides the one from rowOf to add the department's
  // name.
  const foundRow = (member: TeamMemberRecord): PickerRow => ({
    ...(mode.picks === 'member' ? oneOf(member) : someOf(member, openColleague)),
    person: { ...memberLook(member), note: member.department_name },
  })

  const answer = computed(() => (mode.picks === 'departments' ? departments : members).list.value)

  return { mode, members, answer, foundRow }
}
