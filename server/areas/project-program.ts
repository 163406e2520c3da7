/*
 * Reads a case's begun stages and its team, after openCase has let the caller in.
 */
import type { CaseMemberRecord, TaskMemberRecord } from '../../src/api/case-record.ts'
import { rowOf, type Calls } from '../area.ts'
import { openCase, stagesOf } from '../rules/cases.ts'
import { hasLeft } from '../rules/organisation.ts'
import { stageStatus } from '../records/lawsuit-stages.ts'

/** What the pages of a case's program ask of the case itself. */
export const calls: Calls = {
  /** Those that have begun, the newest last. */
  '/api/project/get_pass_agency_step_list'({ id }, { firm, me }) {
    const each = openCase(firm, me, id)
    return stagesOf(firm, each)
      .filter(({ status }) => status !== stageStatus.waiting)
      .map(({ step }) => {
        // Codes are looked up within the case's own category; a step missing there would throw at
        // the destructuring.
        const { code, name } = firm.agencySteps[each.category_id].find((option) => option.code === step)!
        return { code, name }
      })
  },
  '/api/project/case_member': ({ id }, { firm, me }): CaseMemberRecord[] =>
    openCase(firm, me, id)
      .team.map(({ admin_id }) => rowOf(firm.people, admin_id))
      .filter((person) => !hasLeft(firm, person))
      .map(({ id, name, gender }) => ({ id, name, nickname: name, gender })),
  '/api/project/edit_member_info': ({ id }, { firm, me }): TaskMemberRecord[] =>
    openCase(firm, me, id).team.map(({ admin_id }, index) => {
      const { name, gender } = rowOf(firm.people, admin_id)
      // id is the row's place from 1, so it can change with the team; admin_id is what identifies
      // the person. Unlike in case_member, people who have left stay listed.
      return { id: index + 1, admin_id, name, gender }
    }),
}
