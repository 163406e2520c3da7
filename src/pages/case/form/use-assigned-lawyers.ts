import { computed, shallowRef } from 'vue'
import type { Option } from '@/api/base'
import type { CaseFormHead } from '@/api/case-form-record'
import { PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'

interface Candidate extends Option {
  project_role_list: Option[]
}

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
const codesOf = (team: Candidate[], role: number) =>
  team
    .filter(({ project_role_list }) => project_role_list.some(({ code }) => code === role))
    .map(({ code }) => code)

/** Whom the firm names as the client's lawyers: the one who leads always, others of the team by choice. */
export function useAssignedLawyers(
  form: Pick<CaseFormHead, 'agent_admin_ids'>,
  /** 0 sets no limit. */
  limit: () => number,
) {
  /** A stored choice changes only as far as the team does. */
  const isStored = form.agent_admin_ids.length > 0
  const candidates = shallowRef<Candidate[]>([])
  const lead = computed(() => codesOf(candidates.value, LeadLawyer).slice(0, 1))

  function follow(team: Candidate[]) {
    const counsels = codesOf(team, CoCounseL)
    const acting = [...codesOf(team, LeadLawyer), ...counsels]
    candidates.value = team.filter(({ code }) => acting.includes(code))
    const others = isStored ? form.agent_admin_ids.filter((id) => acting.includes(id)) : counsels.slice(0, 1)
    form.agent_admin_ids = [...new Set([...lead.value, ...others])].slice(0, limit() || undefined)
  }

  return { candidates, lead, follow }
}
