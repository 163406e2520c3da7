/*
 * Offers the caller's cases for selection, using the search of `myCases` and returning only the
 * page's rows.
 */
import { paged, type Calls } from '../area.ts'
import { caseRow } from '../rules/cases.ts'
import { myCases } from './project.ts'

export const calls: Calls = {
  '/api/common/get_project_option': (body, { firm, me }) =>
    paged(myCases(firm, me, { search: body.search }), body, (each) => caseRow(firm, me, each)).rows,
}
