import { computed } from 'vue'
import type { TeamMemberRecord } from '@/components/people-picker/team-member'
import type { TeamDepartmentRecord } from './member-levels'
import { usePicks, type Picks } from './member-picks'
import { openLawyerPage, openProfile } from './member-profile'

export interface PickingParams {
  mode?: string
  selectedMemberList?: TeamMemberRecord[]
  /** Without it, most modes only show the firm. */
  enableEdit?: boolean
  max?: number
}

/** What a row shows, and what a tap on it does. */
export interface PickerRow {
  label: string
  /** A dot where one is picked, a check where many are. */
  box?: 'check' | 'dot' | false
  ticked?: boolean
  disabled?: boolean
  /** Leads into the department. */
  arrow?: boolean
  tap: () => void
}

interface Mode {
  /** What the picker answers under. */
  event?: string
  /** In milliseconds. */
  delay?: number
  picksOne?: boolean
  picksDepartments?: boolean
  /** Says so where a department has none below it. */
  expectsDepartments?: boolean
  departmentRow: (department: TeamDepartmentRecord) => PickerRow
  /** Without it, only the search shows members. */
  memberRow?: (member: TeamMemberRecord) => PickerRow
}

interface Steps {
  open: (department: TeamDepartmentRecord) => void
  refuse: (reason: string) => void
}

const withTotal = ({ name, total }: TeamDepartmentRecord) => `${name}（${total}人）`

/** What is picked, and the rules by which each mode picks it. */
export function useMemberModes(
  { mode: name = 'default', selectedMemberList, enableEdit, max = Infinity }: PickingParams,
  { open, refuse }: Steps,
) {
  const members = usePicks(selectedMemberList)
  const departments = usePicks<TeamDepartmentRecord>()

  const isWhollyPicked = ({ member_list }: TeamDepartmentRecord) =>
    member_list.length > 0 && member_list.every(members.has)

  function toggleMembersOf(department: TeamDepartmentRecord) {
    const { member_list } = department
    if (!isWhollyPicked(department)) return members.add(member_list)
    const ids = new Set(member_list.map(({ id }) => id))
    // Takes along who was picked from the same departments without being listed, such as the user.
    const emptied = new Set(member_list.map(({ department_id }) => department_id))
    members.remove(({ id, department_id }) => ids.has(id) || emptied.has(department_id))
  }

  function toggleWithinLimit<T extends { id: number }>(picks: Picks<T>, record: T) {
    if (!picks.has(record) && picks.list.value.length >= max) refuse(`最多选择${max}项`)
    else picks.toggle(record)
  }

  const oneOf = (member: TeamMemberRecord): PickerRow => ({
    label: member.name,
    box: enableEdit && 'dot',
    ticked: members.has(member),
    tap: () => members.replace([member]),
  })

  const someOf = (member: TeamMemberRecord, show: (member: TeamMemberRecord) => void): PickerRow => ({
    label: member.name,
    box: enableEdit && 'check',
    ticked: members.has(member),
    tap: () => (enableEdit ? members.toggle(member) : show(member)),
  })

  const modes: Record<string, Mode> = {
    default: {
      event: 'get-contacts-selected-member',
      // The caller expects the answer once it is shown again.
      delay: 500,
      departmentRow: (department) => ({
        label: withTotal(department),
        box: enableEdit && 'check',
        ticked: isWhollyPicked(department),
        disabled: !department.member_list.length,
        arrow: !isWhollyPicked(department),
        tap: () => (enableEdit ? toggleMembersOf(department) : open(department)),
      }),
      memberRow: (member) => someOf(member, openLawyerPage),
    },
    'only-depart': {
      event: 'get-selected-department',
      picksDepartments: true,
      expectsDepartments: true,
      departmentRow: (department) => ({
        label: department.name,
        box: 'check',
        ticked: departments.has(department),
        arrow: true,
        tap: () => toggleWithinLimit(departments, department),
      }),
    },
    'only-member': {
      event: 'get-selected-member',
      expectsDepartments: true,
      departmentRow: (department) => ({ label: department.name, arrow: true, tap: () => open(department) }),
      memberRow: (member) => ({
        label: member.name,
        box: 'check',
        ticked: members.has(member),
        tap: () => toggleWithinLimit(members, member),
      }),
    },
    'single-member': {
      event: 'get-selected-member',
      picksOne: true,
      departmentRow: (department) => ({
        label: withTotal(department),
        box: enableEdit && 'dot',
        disabled: true,
        arrow: department.total > 0,
        tap: () => department.total > 0 && open(department),
      }),
      memberRow: oneOf,
    },
  }
  const mode = modes[name] ?? { ...modes.default, event: undefined }

  const foundRow = (member: TeamMemberRecord) => (mode.picksOne ? oneOf(member) : someOf(member, openProfile))

  const answer = computed(() => (mode.picksDepartments ? departments : members).list.value)

  return { mode, members, answer, foundRow }
}
