/*
 * Prepares clients' evaluations for display: a count for each tag, and pages of records with names
 * in place of ids. The id 0 that tagCounts gives its first entry fits evaluationPage, where 0
 * means no filter.
 */
import type { EvaluationRecord, EvaluationTag } from '../../src/api/evaluation-record.ts'
import { paged, rowOf, timeText, type SentPage } from '../area.ts'
import type { Firm } from '../firm.ts'
import { evaluationTags, type Evaluation } from '../records/evaluations.ts'

const tagNames = ({ tag_ids }: Evaluation) => tag_ids.map((id) => rowOf(evaluationTags, id).name)

function evaluationRecord(firm: Firm, evaluation: Evaluation): EvaluationRecord {
  const { id, client_id, service_id, level, content, createtime } = evaluation
  return {
    id,
    user_info: { avatar: '', name: rowOf(firm.clients, client_id).name },
    create_time: timeText(createtime),
    level,
    service_name: rowOf(firm.serviceCatalogue, service_id).name,
    content,
    evaluate_tag_list: tagNames(evaluation),
  }
}

/** How often clients ticked each tag; the first entry stands for all evaluations. */
export function tagCounts(evaluations: Evaluation[]): EvaluationTag[] {
  // Without evaluations, even the entry for all is left out.
  if (!evaluations.length) return []
  const counts = evaluationTags.map(({ id, name }) => ({
    id,
    code: String(id),
    name,
    count: evaluations.filter(({ tag_ids }) => tag_ids.includes(id)).length,
  }))
  // Tags nobody ticked are dropped. One evaluation can count under several tags, so three
  // evaluations may give 全部 3 beside two tags with 2 each.
  return [
    { id: 0, code: 'all', name: '全部', count: evaluations.length },
    ...counts.filter(({ count }) => count),
  ]
}

/** One page of evaluations, the newest first; those of one tag when it is given. */
export function evaluationPage(firm: Firm, evaluations: Evaluation[], body: SentPage, tag_id?: unknown) {
  // A missing tag becomes NaN, which lets everything through just as 0 does.
  const wanted = Number(tag_id)
  // The filter makes a new array, so sorting does not disturb the caller's.
  const rows = evaluations
    .filter(({ tag_ids }) => !wanted || tag_ids.includes(wanted))
    .sort((one, other) => other.createtime - one.createtime)
  return paged(rows, body, (evaluation) => evaluationRecord(firm, evaluation))
}
