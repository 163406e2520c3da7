import { rowOf, type Calls } from '../area.ts'
import { caseDetail, lawDetail, oldCaseDetail, oldLawDetail } from '../rules/legal-texts.ts'

/** What the assistant cites, and the searches find. */
export const calls: Calls = {
  '/v1/user/api/chatgpt/laws_detail_v2': ({ law_id }, { firm }) => lawDetail(rowOf(firm.laws, law_id)),
  '/v1/user/api/chatgpt/laws_detail': ({ law_id }, { firm }) => oldLawDetail(rowOf(firm.laws, law_id)),
  '/v1/user/api/chatgpt/cases_detail_v2': ({ case_id }, { firm }) =>
    caseDetail(rowOf(firm.judgments, case_id)),
  '/v1/user/api/chatgpt/cases_detail': ({ case_id }, { firm }) =>
    oldCaseDetail(rowOf(firm.judgments, case_id)),
}
