/*
 * Shows a service offer with its evaluations. Each handler finds the offer with offerOf and passes
 * it, or the evaluations of it, to the rules; only the average is worked out here.
 */
import { type Calls } from '../area.ts'
import { evaluationPage, tagCounts } from '../rules/evaluations.ts'
import { evaluationsOf, offerOf, servicePage } from '../rules/services.ts'

export const calls: Calls = {
  '/v1/user/app/service/view': ({ id }, { firm }) => servicePage(firm, offerOf(firm, id)),
  '/v1/user/app/service/get_evaluate_list'(body, { firm }) {
    const evaluations = evaluationsOf(firm, offerOf(firm, body.id))
    const stars = evaluations.reduce((sum, { level }) => sum + level, 0)
    // Dividing by 1 when there are no evaluations gives 0.0 and not NaN. Levels 5, 4 and 4 give
    // "4.3" and level 4.
    const score = stars / (evaluations.length || 1)
    return { ...evaluationPage(firm, evaluations, body), score: score.toFixed(1), level: Math.round(score) }
  },
  '/v1/user/app/service/get_lawyer_evaluate_tag_count': ({ id }, { firm }) =>
    tagCounts(evaluationsOf(firm, offerOf(firm, id))),
  '/v1/user/app/service/get_lawyer_evaluate_list': (body, { firm }) =>
    evaluationPage(firm, evaluationsOf(firm, offerOf(firm, body.id)), body, body.tag_id),
}
