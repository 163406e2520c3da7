/*
 * Compares the parties a caller names with other cases, to report clashes, likely repeats and
 * cases that share a client. Both clash checks turn their differently shaped bodies into pairs of
 * party kind and id, and answer runs clashOf on each pair. The two list calls filter otherCases by
 * shared party ids and shape the rows with caseRow. Nothing is stored, so the calls can run in any
 * order.
 */
import type {
  PartyKind,
  ProfitClashAnswer,
  ProfitClashDetail,
  RepeatCaseRow,
} from '../../src/api/profit-clash-record.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { listOf, numbersOf, paged, type SentTo, type Calls } from '../area.ts'
import { caseOf, caseRow } from '../rules/cases.ts'
import { clashOf, kinds, memberName, otherCases } from '../rules/clashes.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'

/**
 * Object() lets a null or plain entry be read without throwing. For example, [{ id: "5" }, null]
 * gives [5, NaN], and NaN matches no real case id.
 */
const idsOf = (list: unknown) => listOf(list).map((entry) => Number(Object(entry).id))

/**
 * The level name comes from the first row of the list, so the order in which clashOf returns rows
 * matters. An empty list gives no tip.
 */
const tipsOf = (id: unknown, { level, list: [worst] }: ProfitClashDetail) =>
  worst ? [{ id: Number(id), level, level_name: worst.level_name }] : []

/**
 * Checks each pair on its own and shapes the result by return_type. If party A has no clashing
 * rows, B has two and C has one, the detail answer holds B alone, while the tips name B and C.
 */
function answer(
  firm: Firm,
  me: Person,
  parties: [PartyKind, unknown][],
  body: Pick<SentTo<'/api/project/profit_clash_check_new'>, 'id' | 'return_type'>,
): ProfitClashAnswer {
  const found = parties.map(([kind, id]) => ({ id, clash: clashOf(firm, me, kind, id, body.id) }))
  // With no clash at all, the first party's empty result is still returned. Only a request without
  // parties is refused, and only for details; for tips it gets an empty list.
  if (body.return_type === 'detail')
    return {
      detail: (found.find(({ clash }) => clash.list.length) ?? found[0] ?? refuse('请选择当事人')).clash,
    }
  return { tips: found.flatMap(({ id, clash }) => tipsOf(id, clash)) }
}

/** Cases of the same kind with the same parties on both sides. */
const repeats = (
  each: Case,
  body: SentTo<'/api/project/get_repeat_case_list'>,
  clients: number[],
  opposites: number[],
) =>
  each.category_id === Number(body.category_id) &&
  each.client_ids.some((id) => clients.includes(id)) &&
  (opposites.length
    ? each.opposite_client_ids.some((id) => opposites.includes(id))
    : !each.opposite_client_ids.length)

export const calls: Calls = {
  '/api/project/profit_clash_check_new': (body, { firm, me }) =>
    answer(
      firm,
      me,
      kinds.flatMap((kind) => listOf(body[kind]).map((id): [PartyKind, unknown] => [kind, id])),
      body,
    ),
  /** The details are asked for without the side on which the party stands. */
  '/api/project/profit_clash_check'(body, { firm, me }) {
    const clients = listOf(body.client_ids).filter(Boolean)
    const isDetail = body.return_type === 'detail'
    const opposites = isDetail ? clients : idsOf(body.opposite_client_list)
    // For details, client id 5 is checked once as a client and once as an opposite party. The
    // client pairs come first, so a clash on that side is the one shown when both sides have one.
    return answer(
      firm,
      me,
      [
        ...clients.map((id): [PartyKind, unknown] => ['client_ids', id]),
        ...opposites.map((id): [PartyKind, unknown] => ['opposite_client_ids', id]),
      ],
      { return_type: body.return_type },
    )
  },

  '/api/project/get_repeat_case_list'(body, { firm, me }): RepeatCaseRow[] {
    const own = idsOf(body.client_list)
    // The mandators stand in only when no clients were sent; the two lists are never merged.
    const clients = own.length ? own : idsOf(body.mandator_client_list)
    const opposites = idsOf(body.opposite_client_list)
    // One shared client is enough, and one shared opposite party if some were sent. With clients
    // [3, 7] and no opposites, a case with client 7 and no opposite party matches, but one with
    // opposite party 9 does not.
    return otherCases(firm, me, body.id)
      .filter((each) => repeats(each, body, clients, opposites))
      .map((each) => {
        const { id, name, number, category_name, status_text, date } = caseRow(firm, me, each)
        return {
          id,
          name,
          number,
          category_name,
          status_text,
          source: each.source,
          source_text: firm.options.source.find(({ code }) => code === each.source)?.name ?? '',
          contractor: memberName(firm, each, PROJECT_ROLE_TYPE_ENUM.Contractor),
          sponsor: memberName(firm, each, PROJECT_ROLE_TYPE_ENUM.LeadLawyer),
          accept_time_text: date,
        }
      })
  },
  '/api/project/get_same_client_case_list'(body, { firm, me }) {
    const own = body.project_id ? caseOf(firm, me, body.project_id) : undefined
    const asked = numbersOf(body.client_ids)
    // Ids in the request take precedence over the case's own clients. With neither, the list is
    // empty and no case matches.
    const clients = asked.length ? asked : (own?.client_ids ?? [])
    const same = otherCases(firm, me, body.project_id).filter((each) =>
      each.client_ids.some((id) => clients.includes(id)),
    )
    return paged(same, body, (each) => ({
      ...caseRow(firm, me, each),
      contractor: memberName(firm, each, PROJECT_ROLE_TYPE_ENUM.Contractor),
    }))
  },
}
