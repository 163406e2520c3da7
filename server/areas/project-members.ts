/*
 * Lists the team of a case for editing and replaces it, both behind caseFor's 'edit_member'.
 */
import type { EditedMember } from '../../src/api/case-record.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { amend } from '../rules/amendments.ts'
import { refuse } from '../answer.ts'
import { rowOf, type Calls } from '../area.ts'
import { checkedTeam, setTeam } from '../rules/case-teams.ts'
import { caseFor, logActivity, optionName } from '../rules/cases.ts'

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
/** They act for the client. */
const mandated: number[] = [LeadLawyer, CoCounseL]

export const calls: Calls = {
  '/api/project/edit_member_info_for_app'({ id }, { firm, me }): { list: EditedMember[] } {
    const { team } = caseFor(firm, me, id, 'edit_member')
    const list = team.map(({ admin_id, roles, mandate }) => ({
      admin_id,
      name: rowOf(firm.people, admin_id).name,
      project_role_ids: roles,
      mandate,
      mandate_text: optionName(firm, 'mandate_list', mandate),
    }))
    return { list }
  },
  '/api/project/edit_member_for_app'({ id, admin_list }, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, id, 'edit_member')
    const team = checkedTeam(firm, me, admin_list)
    // Ids 1001, 1001 make a set of 1 from a team of 2 and are refused.
    if (new Set(team.map(({ admin_id }) => admin_id)).size < team.length) refuse('同一成员不能重复添加')
    // Other roles may go without a mandate; one mandated role among a member's several is enough
    // to need it.
    if (team.some(({ roles, mandate }) => !mandate && roles.some((role) => mandated.includes(role))))
      refuse('请选择主办律师和协办律师的授权方式')
    // Both checks stand before this, so a refused list never reaches setTeam, and the log entry
    // follows only a change that went through.
    amend(firm, each, () => setTeam(caller, each, team))
    logActivity(firm, me, each.id, { title: '编辑了案件成员' })
  },
}
