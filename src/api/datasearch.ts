/*
 * Searches judgments and statutes, and loads the trees and conditions that narrow those searches
 * as well as the user's search history. Both searches answer a `FoundPage`, whose `searchAfter`
 * ties one page to the next.
 */
import { app, BaseApi, type Id } from './base'
import type {
  CaseSearch,
  CaseSearchConditions,
  FilterNode,
  FoundPage,
  JudicialCaseRow,
  LawRow,
  LawSearch,
  LawTimes,
  RelatedCase,
  SearchHistoryEntry,
  TextSearch,
} from './datasearch-record'

export class DatasearchApi extends BaseApi {
  constructor() {
    super('data_search', app)
  }

  casesCaseTypeList = this.call<FilterNode[]>()('v1/user/api/data_search/cases_case_type_list')
  casesCauseList = this.call<FilterNode[]>()('v1/user/api/data_search/cases_cause_list')
  allCourts = this.call<FilterNode[]>()('v1/user/app/data_search/all_courts')
  /**
   * The first page is asked for without `searchAfter`. For each further page, send back the array
   * from the page before, unchanged and with the same conditions; it belongs to that search, so
   * new conditions start without it.
   */
  searchCases = this.call<FoundPage<JudicialCaseRow>, TextSearch<CaseSearch>>()(
    'v1/user/app/data_search/search_cases',
  )
  searchLaws = this.call<FoundPage<LawRow>, TextSearch<LawSearch>>()('v1/user/app/data_search/search_laws')
  casesConditions = this.call<CaseSearchConditions>()('v1/user/app/data_search/cases_conditions')
  searchHistory = this.call<SearchHistoryEntry[], { type: number }>()(
    'v1/user/app/data_search/search_history',
  )
  clearSearchHistory = this.call<unknown, { type: number }>()('v1/user/app/data_search/clear_search_history')
  deleteSearchRecord = this.call<unknown, { id: Id }>()('v1/user/app/data_search/delete_search_record')
  casesRecommend = this.call<RelatedCase[], { case_id: Id }>()('v1/user/api/data_search/cases_recommend')
  lawsConditions = this.call()('v1/user/app/data_search/laws_conditions')
  lawsTimeYears = this.call<LawTimes>()('v1/user/api/data_search/laws_time_years')
  /**
   * Needs a `pid`, unlike the other filter trees here, so departments can be fetched branch by
   * branch as nodes are opened.
   */
  lawsIssueDeptList = this.call<FilterNode[], { type: string; pid: Id }>()(
    'v1/user/api/data_search/laws_issue_dept_list',
  )
  lawsEffectivenessList = this.call<FilterNode[]>()('v1/user/api/data_search/laws_effectiveness_list')
  lawsType = this.call<FilterNode[]>()('v1/user/api/data_search/laws_type')
}
