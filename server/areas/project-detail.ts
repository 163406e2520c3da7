/*
 * Answers the calls that open one case: its detail with tabs and members, a shorter head for
 * approvals, the members grouped by role, and the log of its changes. Each handler first resolves
 * the id it was sent for the signed-in person, through caseOf or readableCase, and builds its
 * answer from the record found. The code here only reads the firm's records. Which tabs appear
 * depends on the person as well as on the case.
 */
import { lawsuits } from '../../src/api/case-enums.ts'
import type { CaseChange, CaseDetail } from '../../src/api/case-record.ts'
import { rowOf, timeText, type Calls } from '../area.ts'
import { sidesOf } from '../rules/amendments.ts'
import { baseInfo, roleGroups } from '../rules/case-info.ts'
import { caseOf, caseRow, hiddenFrom, isInsider, optionName, readableCase } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'

/**
 * The members keep the order of the team, and the nickname repeats the name.
 */
const memberList = ({ people, options }: Firm, { team }: Case): CaseDetail['member_list'] =>
  team.map(({ admin_id, roles }) => {
    const { id, name, gender, is_lawyer } = rowOf(people, admin_id)
    // Filtering the options gives the roles in the order of the option list: codes [6, 4] come out
    // as 4, 6 if the options stand that way. A code without an option drops out.
    const project_role_list = options.project_role_list.filter(({ code }) => roles.includes(code))
    return { id, name, nickname: name, gender, is_lawyer, project_role_list }
  })

/** Who is not on the case sees its overview only, which needs no tab. */
function tabsOf(firm: Firm, me: Person, each: Case) {
  if (!isInsider(firm, each, me)) return null
  // A membership record is looked for before the category, so a case that has one gets these tabs
  // whatever its category is.
  if (firm.memberships.some(({ project_id }) => project_id === each.id))
    return ['overview', 'member', 'vip_right', 'vip_task', 'project_task', 'relatedDoc']
  return lawsuits.includes(each.category_id)
    ? ['overview', 'member', 'relatedDoc', 'lawsuit', 'program', 'testimony', 'finance', 'protect']
    : ['overview', 'member', 'relatedDoc', 'finance']
}

export const calls: Calls = {
  '/api/project/detail_for_app'({ id }, { firm, me }): CaseDetail {
    const each = caseOf(firm, me, id)
    const row = caseRow(firm, me, each)
    // Later entries win: the row overrides fields of the same name from the two spreads before it,
    // and those written out below override all three.
    return {
      ...baseInfo(firm, each),
      ...hiddenFrom(firm, each, me),
      ...row,
      source: each.source,
      source_text: optionName(firm, 'source', each.source),
      is_cleared_text: row.is_cleared ? '已结清' : '未结清',
      tabs: tabsOf(firm, me, each),
      member_list: memberList(firm, each),
    }
  },
  '/api/project/get_approve_base_info'({ id }, { firm, me }) {
    const each = caseOf(firm, me, id)
    return { ...baseInfo(firm, each), ...hiddenFrom(firm, each, me) }
  },
  '/api/project/get_member_list_for_app': ({ id }, { firm, me }) => ({
    rows: roleGroups(firm, caseOf(firm, me, id)),
  }),
  '/api/project/get_change_log'({ id, type }, { firm, me }): CaseChange[] {
    // The id comes from the record found, not from the request, so the strict comparison below
    // does not depend on how the id was sent.
    const { id: project_id } = readableCase(firm, me, id)
    // Newest first. The rows made from one amendment stay together and share its time.
    return firm.caseAmendments
      .filter((each) => each.project_id === project_id && each.type === type)
      .toSorted((one, other) => other.createtime - one.createtime)
      .flatMap((each) => sidesOf(each, timeText(each.createtime)))
  },
}
