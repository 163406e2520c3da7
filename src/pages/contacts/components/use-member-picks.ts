import { computed, shallowRef } from 'vue'
import type { PickedMember, TeamDepartmentRecord } from '@/api/common'

/** What a picker has collected: each record once, in the order of the picks. */
export function usePicks<T extends { id: number }>(given: T[] = []) {
  const byId = shallowRef(new Map<number, T>())
  const list = computed(() => [...byId.value.values()])
  const has = ({ id }: { id: number }) => byId.value.has(id)

  /** Records that are picked already keep their place. */
  function add(records: T[]) {
    const picked = new Map(byId.value)
    for (const record of records) if (!picked.has(record.id)) picked.set(record.id, record)
    byId.value = picked
  }

  function remove(goes: (record: T) => boolean) {
    byId.value = new Map([...byId.value].filter(([, record]) => !goes(record)))
  }

  function replace(records: T[]) {
    byId.value = new Map()
    add(records)
  }

  function toggle(record: T) {
    if (has(record)) remove(({ id }) => id === record.id)
    else add([record])
  }

  add(given)
  return { list, has, add, remove, replace, toggle }
}

export type Picks<T extends { id: number }> = ReturnType<typeof usePicks<T>>

/** The picked members, who can also be picked by the department. */
export function useMemberPicks(given?: PickedMember[]) {
  const picks = usePicks(given)

  const hasAllOf = ({ member_list }: TeamDepartmentRecord) =>
    member_list.length > 0 && member_list.every(picks.has)

  function toggleAllOf(department: TeamDepartmentRecord) {
    const { member_list } = department
    if (!hasAllOf(department)) return picks.add(member_list)
    const ids = new Set(member_list.map(({ id }) => id))
    // Takes along who was picked from the same departments without being listed, such as the user.
    const emptied = new Set<number | undefined>(member_list.map(({ department_id }) => department_id))
    picks.remove(({ id, department_id }) => ids.has(id) || emptied.has(department_id))
  }

  return { ...picks, hasAllOf, toggleAllOf }
}
