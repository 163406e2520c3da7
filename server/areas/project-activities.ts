/*
 * Reads and adds to the activity log of a case; openCase comes first, and its id is the one used
 * from then on.
 */
import { activityPage, addComment } from '../rules/activities.ts'
import type { Calls } from '../area.ts'
import { openCase } from '../rules/cases.ts'

export const calls: Calls = {
  '/api/project/get_dynamic_log_list_for_app'(body, { firm, me }) {
    const { id } = openCase(firm, me, body.id)
    return activityPage(firm, { relate_type: 'project', relate_id: id }, body)
  },
  '/api/project/add_dynamic'(body, { firm, me }) {
    const { id } = openCase(firm, me, body.id)
    addComment(firm, me, { relate_type: 'project', relate_id: id }, body)
  },
}
