import { app, BaseApi } from './base'

export class DatasearchApi extends BaseApi {
  constructor() {
    super('data_search', app)
  }

  casesCaseTypeList = this.call()('v1/user/api/data_search/cases_case_type_list')
  casesCauseList = this.call()('v1/user/api/data_search/cases_cause_list')
  allCourts = this.call()('v1/user/app/data_search/all_courts')
  searchCases = this.call()('v1/user/app/data_search/search_cases')
  searchLaws = this.call()('v1/user/app/data_search/search_laws')
  casesConditions = this.call()('v1/user/app/data_search/cases_conditions')
  searchHistory = this.call()('v1/user/app/data_search/search_history')
  clearSearchHistory = this.call()('v1/user/app/data_search/clear_search_history')
  deleteSearchRecord = this.call()('v1/user/app/data_search/delete_search_record')
  casesRecommend = this.call()('v1/user/api/data_search/cases_recommend')
  lawsConditions = this.call()('v1/user/app/data_search/laws_conditions')
  lawsTimeYears = this.call()('v1/user/api/data_search/laws_time_years')
  lawsIssueDeptList = this.call()('v1/user/api/data_search/laws_issue_dept_list')
  lawsEffectivenessList = this.call()('v1/user/api/data_search/laws_effectiveness_list')
  lawsType = this.call()('v1/user/api/data_search/laws_type')
}
