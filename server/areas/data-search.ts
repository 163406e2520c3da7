/*
 * Searches judgments and statutes and supplies the choices for their filters. Both searches take
 * the same path: filter the stored rows by the chosen conditions, find the words in what is left,
 * sort if asked, remember the text on the first page, and cut out the page. findWords sets the
 * order that stands when no sorting is chosen. The filter choices come from the same lists and
 * trees that the filters test against, so a code offered is a code understood.
 */
import type { JudicialCaseRow, LawRow } from '../../src/api/datasearch-record.ts'
import { listOf, numbersOf, rowOf, wordsOf, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import {
  allOrgans,
  caseTypes,
  causeTree,
  courtTree,
  isChosen,
  lawCategories,
  lawRanks,
  organsBelow,
} from '../rules/legal-filters.ts'
import { judgmentText, lawText, timelinessNames } from '../rules/legal-texts.ts'
import {
  excerpt,
  findWords,
  mark,
  pageBehind,
  remember,
  searchHistory,
  type Found,
} from '../rules/searches.ts'
import type { Judgment } from '../records/judgments.ts'
import type { Law } from '../records/laws.ts'

/**
 * A name's place in these lists is its code, counted from 1, so 裁定书 is 2. Changing the order
 * changes what the codes sent by clients mean.
 */
const documents = ['判决书', '裁定书', '调解书', '决定书']
const trials = ['一审', '二审', '再审', '特别程序', '执行']
const coded = (names: string[]) => names.map((name, index) => ({ code: index + 1, name }))

/** Whether one of the chosen codes is that; without a choice, every one is. */
const isOne = (chosen: unknown, code: number) => {
  const codes = numbersOf(chosen)
  return !codes.length || codes.includes(code)
}

/** Whether a day lies within a range, which may be empty. */
function isWithin(day: string, range: unknown) {
  // A range that lacks either end counts as no range. Otherwise both end days belong to it, and
  // days are compared as text.
  const [start, end] = listOf(range)
  return !start || !end || (day >= String(start) && day <= String(end))
}

/**
 * The place of the first pattern that fits, plus one, is the level: a name ending in 中级人民法院 gives
 * 3. When none fits, -1 + 1 is 0, and the court gets level 5.
 */
const courtLevels = [/^最高/, /高级人民法院$/, /中级人民法院$/, /区人民法院|市人民法院|县人民法院/]
const levelOf = (court: string) => courtLevels.findIndex((name) => name.test(court)) + 1 || 5

/**
 * The two trees are built once per search, outside the returned function, which runs for each
 * judgment. A judgment has to meet all conditions. A document kind missing from the list gets code
 * 0, as indexOf gives -1, and so falls out once one of the listed kinds is chosen.
 */
const fitting = (firm: Firm, body: SentTo<'/v1/user/app/data_search/search_cases'>) => {
  const [courts, causes] = [courtTree(firm), causeTree(firm)]
  return (judgment: Judgment) =>
    isOne(body.docType, documents.indexOf(judgment.document) + 1) &&
    isOne(body.trial, trials.findIndex((trial) => judgment.type.endsWith(trial)) + 1) &&
    isOne(body.courtLevel, levelOf(judgment.court)) &&
    isOne(body.refer, judgment.refer) &&
    isOne(body.isOpen, judgment.refer ? 1 : 0) &&
    isChosen(courts, judgment.court, body.courtId) &&
    isChosen(causes, judgment.cause, body.causeId) &&
    isChosen(caseTypes, judgment.type, body.caseTypeId) &&
    isWithin(judgment.judged_on, body.JudgmentTime)
}

/** Orders by a text when its direction is given. */
function sortBy<Row>(found: Found<Row>[], direction: unknown, textOf: (row: Row) => string) {
  // Without a direction the order of findWords stays as it is.
  if (!direction) return
  // Whatever is given other than 'asc' sorts downwards.
  const sign = direction === 'asc' ? 1 : -1
  // The array is sorted in place, so callers go on with their own found. Equal texts keep the
  // order they had.
  found.sort((one, other) => sign * textOf(one.row).localeCompare(textOf(other.row)))
}

/**
 * Without words the title gets no marks, which is how a search by case number calls it.
 */
const caseRow =
  (words: string[]) =>
  ({ row, stats }: Found<Judgment>): JudicialCaseRow => ({
    caseId: row.id,
    title: mark(row.title, words),
    caseType: row.type,
    court: row.court,
    caseCode: row.code,
    judgmentTime: row.judged_on,
    keywordStats: stats,
    fullText: excerpt(judgmentText(row), words),
  })

/**
 * The client expects a list of organs, while a statute is stored with one, so it is wrapped.
 */
const lawRow =
  (words: string[]) =>
  ({ row }: Found<Law>): LawRow => ({
    lawId: row.id,
    title: mark(row.title, words),
    timeliness: row.timeliness,
    timelinessStr: timelinessNames[row.timeliness],
    lawType: row.type,
    organ: [row.organ],
    lawCode: row.code,
    effectiveTime: row.effective_on,
  })

export const calls: Calls = {
  '/v1/user/app/data_search/search_cases'(body, { firm, me }) {
    const { fullText, title, caseCode } = body
    // The first of the three inputs that is neither null nor undefined supplies the words.
    const words = wordsOf(fullText ?? title ?? caseCode)
    // A title search looks at titles alone and a case number search at numbers alone. Anything
    // else covers the title and the whole judgment.
    const textOf = (judgment: Judgment) => {
      if (title) return judgment.title
      return caseCode ? judgment.code : `${judgment.title}\n${judgmentText(judgment)}`
    }
    const found = findWords(firm.judgments.filter(fitting(firm, body)), words, textOf)
    // When both directions are given, the later sort decides and this one orders the ties:
    // judgments of the same day stay sorted by their number.
    sortBy(found, body.sortCaseCode, ({ code }) => code)
    sortBy(found, body.sortJudgmentTime, ({ judged_on }) => judged_on)
    // The input may be one text or a list; flat brings both to a list, so ['a', 'b'] is remembered
    // as 'a b'.
    if (body.page === 1) remember(firm, me, 1, [fullText ?? title ?? caseCode ?? ''].flat().join(' '))
    return pageBehind(found, body, caseRow(caseCode ? [] : words))
  },
  '/v1/user/app/data_search/cases_conditions': () => ({
    documentTypes: coded(documents),
    trialProcedures: coded(trials),
  }),
  '/v1/user/api/data_search/cases_cause_list': (_, { firm }) => causeTree(firm),
  '/v1/user/api/data_search/cases_case_type_list': () => caseTypes,
  '/v1/user/app/data_search/all_courts': (_, { firm }) => courtTree(firm),
  '/v1/user/api/data_search/cases_recommend'({ case_id }, { firm }) {
    const { cause, id } = rowOf(firm.judgments, case_id)
    // Judgments with the same cause are taken in stored order, without the one being read, and at
    // most seven.
    return firm.judgments
      .filter((judgment) => judgment.cause === cause && judgment.id !== id)
      .slice(0, 7)
      .map((judgment) => ({
        caseId: judgment.id,
        title: judgment.title,
        caseCode: judgment.code,
        court: judgment.court,
      }))
  },

  '/v1/user/app/data_search/search_laws'(body, { firm, me }) {
    const { fullText, title, lawCode } = body
    const words = wordsOf(fullText ?? title ?? lawCode)
    const organs = allOrgans(firm)
    // The conditions come before the word search, so full texts are searched just for statutes
    // that meet them all.
    const laws = firm.laws.filter(
      (law) =>
        isOne(body.timeliness, law.timeliness) &&
        isChosen(lawRanks, law.type, body.lawTypeIds) &&
        isChosen(organs, law.organ, body.organIds) &&
        isChosen(lawCategories, law.category, body.categoryIds) &&
        isWithin(law.issued_on, body.IssuingTime) &&
        isWithin(law.effective_on, body.EffectiveTime),
    )
    // Unlike with judgments, a full text search also covers the code of the statute.
    const found = findWords(laws, words, (law) => {
      if (title) return law.title
      return lawCode ? law.code : `${law.title}\n${law.code}\n${lawText(law)}`
    })
    // As with judgments, the second sort leads: the day of issue orders statutes that took effect
    // on the same day.
    sortBy(found, body.sortIssuingTime, ({ issued_on }) => issued_on)
    sortBy(found, body.sortEffectiveTime, ({ effective_on }) => effective_on)
    if (body.page === 1) remember(firm, me, 2, [fullText ?? title ?? lawCode ?? ''].flat().join(' '))
    return pageBehind(found, body, lawRow(lawCode ? [] : words))
  },
  '/v1/user/api/data_search/laws_time_years'(_, { firm }) {
    const years = firm.laws.map(({ issued_on }) => Number(issued_on.slice(0, 4)))
    // Object keys are text, so the codes are turned back into numbers. The years are freed of
    // duplicates and sorted upwards.
    return {
      timeliness: Object.entries(timelinessNames).map(([code, description]) => ({
        code: Number(code),
        description,
      })),
      publishingYears: [...new Set(years)].sort((one, other) => one - other),
    }
  },
  '/v1/user/api/data_search/laws_type': () => lawCategories,
  '/v1/user/api/data_search/laws_effectiveness_list': () => lawRanks,
  '/v1/user/api/data_search/laws_issue_dept_list': ({ type, pid }, { firm }) => organsBelow(firm, type, pid),

  '/v1/user/app/data_search/search_history': searchHistory.list,
  '/v1/user/app/data_search/delete_search_record': searchHistory.remove,
  '/v1/user/app/data_search/clear_search_history': searchHistory.clear,
}
