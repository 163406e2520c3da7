import { shallowRef, type Ref } from 'vue'
import type { TeamAnswer, TeamNode } from '@/api/common'
import { loadFailure } from '@/utils/mixins/use-loaded'
import { waitingToast, type StepToast } from '@/utils/page-toast'

interface Level extends TeamAnswer {
  /** The departments from the firm's top down to this one. */
  trail: TeamNode[]
  /** What the server was asked for; nothing for the top. */
  department_id?: number
}

/** The law firm, one department at a time. */
export function useMemberLevels(
  ask: (department_id?: number) => Promise<TeamAnswer>,
  toast: Readonly<Ref<StepToast | null>>,
) {
  const level = shallowRef<Level>()
  /** Why there is nothing to show yet. */
  const failure = shallowRef<string>()
  let newest = 0

  async function load(trail: TeamNode[] = []) {
    const own = ++newest
    failure.value = undefined
    if (level.value) toast.value?.open({ ...waitingToast('获取中...'), duration: 2 })
    const department_id = trail.at(-1)?.id
    try {
      const answer = await ask(department_id)
      if (own !== newest) return
      toast.value?.close()
      level.value = { ...answer, department_id, trail: trail.length ? trail : [answer.current_node] }
    } catch (reason) {
      if (own === newest) fail(loadFailure(reason))
    }
  }

  function fail(content?: string) {
    toast.value?.close()
    if (!level.value) failure.value = content
    else if (content) toast.value?.open({ content })
  }

  const open = (department: TeamNode) => load([...level.value!.trail, department])
  /** Leaves so many departments below the top one. */
  const backTo = (depth: number) => load(level.value!.trail.slice(0, depth + 1))

  void load()
  return { level, failure, load, open, backTo }
}
