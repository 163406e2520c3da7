import { shallowRef, type Ref } from 'vue'
import type { ApiCallResult } from '@/api/request'
import type { TeamMemberRecord } from '@/components/people-picker/team-member'
import { loadFailure } from '@/utils/mixins/use-loaded'
import { busyToast, type StepToast } from '@/utils/page-toast'

interface TeamNode {
  id: number
  name: string
}

export interface TeamDepartmentRecord extends TeamNode {
  /** So many people belong to it. */
  total: number
  /** Whom ticking the department picks. */
  member_list: TeamMemberRecord[]
}

export interface TeamAnswer {
  current_node: TeamNode
  department_list: TeamDepartmentRecord[]
  member_list: TeamMemberRecord[]
}

interface Level extends TeamAnswer {
  /** The departments from the firm's top down to this one. */
  trail: TeamNode[]
  /** What the server was asked for; nothing for the top. */
  department_id?: number
}

/** The law firm, one department at a time. */
export function useMemberLevels(
  ask: (department_id?: number) => Promise<ApiCallResult<TeamAnswer>>,
  toast: Readonly<Ref<StepToast | null>>,
) {
  const level = shallowRef<Level>()
  /** Why there is nothing to show yet. */
  const failure = shallowRef<string>()
  let newest = 0

  async function load(trail: TeamNode[] = []) {
    const own = ++newest
    failure.value = undefined
    if (level.value) toast.value?.open({ ...busyToast('获取中...'), duration: 2 })
    const department_id = trail.at(-1)?.id
    const [error, response] = await ask(department_id)
    if (own !== newest) return
    toast.value?.close()
    if (error?.loginEnded) return
    if (response?.data.code !== 1) return fail(loadFailure(response?.data.msg))
    const { result } = response
    level.value = { ...result, department_id, trail: trail.length ? trail : [result.current_node] }
  }

  function fail(reason: string) {
    if (level.value) toast.value?.open({ content: reason })
    else failure.value = reason
  }

  const open = (department: TeamNode) => load([...level.value!.trail, department])
  /** Leaves so many departments below the top one. */
  const backTo = (depth: number) => load(level.value!.trail.slice(0, depth + 1))

  void load()
  return { level, failure, load, open, backTo }
}
