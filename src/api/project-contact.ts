/*
 * Binds two groups of requests: the contacts of a case, and the search for contract templates with
 * its history. Both sit in one class that hands app to its base, and the paths are written out
 * from the version on. They differ in their middle part, app for contacts and mini or api for
 * templates, so a new path can't be derived from the class name.
 */
import { app, BaseApi, type Option, type Page, type Id, type PageQuery } from './base'
import type { CaseContact, ClientContactModule } from './case-parties-record'
import type {
  ContractTemplateDetail,
  ContractTemplateRow,
  FoundPage,
  SearchHistoryEntry,
  TextSearch,
} from './datasearch-record'

export class ProjectContactApi extends BaseApi {
  constructor() {
    super('project_contact', app)
  }

  getClientContactsByIds = this.call<ClientContactModule[], { client_ids: number[] }>()(
    'v1/user/app/project_contact/get_client_contact_list_by_client_ids',
  )
  /**
   * Shares its path with getContactsByProject, which leaves the answer unknown. A change of the
   * path has to be made in both.
   */
  getClientContactsByProjectId = this.call<ClientContactModule[], { project_id?: Id }>()(
    'v1/user/app/project_contact/get_client_contact_list',
  )
  /**
   * Same path and same types as editContact, so the two are interchangeable and have to change
   * together.
   */
  updateContact = this.call<unknown, CaseContact & { id: Id }>()('v1/user/app/project_contact/edit')
  deleteContact = this.call<unknown, { id?: Id }>()('v1/user/app/project_contact/del')
  addContact = this.call<unknown, { project_id?: Id; list: CaseContact[] }>()(
    'v1/user/app/project_contact/add',
  )
  getContactsByProject = this.call<unknown, { project_id?: Id }>()(
    'v1/user/app/project_contact/get_client_contact_list',
  )
  /**
   * The only contact list here that comes in pages. is_readonly stands beside the rows and holds
   * for the list, not for one contact.
   */
  getContactListByProject = this.call<
    Page<CaseContact> & { is_readonly?: boolean },
    Partial<PageQuery> & { project_id?: Id }
  >()('v1/user/app/project_contact/get_list')
  getContactDetail = this.call<CaseContact, { id: Id }>()('v1/user/app/project_contact/detail')
  editContact = this.call<unknown, CaseContact & { id: Id }>()('v1/user/app/project_contact/edit')
  searchTemplates = this.call<
    FoundPage<ContractTemplateRow>,
    TextSearch<{ keyword: string; contractType: number }>
  >()('v1/user/mini/data_search/search_templates')
  /**
   * The one path under api instead of mini, although it belongs to the same search.
   */
  templatesConditions = this.call<Option[]>()('v1/user/api/data_search/template_conditions')
  searchHistory = this.call<SearchHistoryEntry[], { type: number }>()(
    'v1/user/mini/data_search/search_history',
  )
  clearSearchHistory = this.call<unknown, { type: number }>()('v1/user/mini/data_search/clear_search_history')
  deleteSearchRecord = this.call<unknown, { id: Id }>()('v1/user/mini/data_search/delete_search_record')
  /**
   * Names the template by hid, while contractTemplateDetail names it by tpl_id.
   */
  contractTemplateDownload = this.call<unknown, { hid: string | number }>()(
    'v1/user/mini/data_search/contract_template_download',
  )
  contractTemplateDetail = this.call<ContractTemplateDetail, { tpl_id: Id }>()(
    'v1/user/mini/data_search/template_detail',
  )
}
