/*
 * Gathers the requests that fill pickers and option lists, upload files and check texts, together
 * with the shapes of their answers. `this.call` takes the answer's type, then the query's, and
 * after that the path; what comes back is a function that sends the request once it is called.
 * These functions are class fields, so they are built for each instance right after
 * `super('common')` returns. The types guide the compiler alone: nothing here checks at run time
 * that an answer has the declared shape.
 */
import type { GoodsGroup, PrepaidItem, PurchasePlanItem, RelatedCaseRow } from './application-record'
import { app, BaseApi, type Option, type Page, type TreeOption, type Id, type PageQuery } from './base'
import type { CaseClientOption, ClientContactOption, ClientOption, ClientQuery } from './case-parties-record'
import { uploadToServer } from './upload'

/**
 * Nests to any depth through `children`; a node without them is a leaf, so code that walks the
 * tree must allow for their absence.
 */
export interface DocType {
  value: number
  label: string
  children?: DocType[]
}

/** A colleague as the firm's departments list one. */
export interface TeamMemberRecord {
  id: number
  name: string
  avatar: string
  department_id: number
  department_name: string
  is_lawyer: boolean
  duty_name: string
  duty_level: number
  /** Set on what a picker answers. */
  _checked?: boolean
}

/** Who was picked before may come with less than the lists give. */
export type PickedMember = Pick<TeamMemberRecord, 'id' | 'name'> & Partial<TeamMemberRecord>

export interface TeamNode {
  id: number
  name: string
}

export interface TeamDepartmentRecord extends TeamNode {
  /** So many people belong to it. */
  total: number
  /** Whom ticking the department picks. */
  member_list: TeamMemberRecord[]
}

/**
 * One level of the firm: the node that is open, the departments below it and the people listed
 * beside them. To go deeper, a department's `id` is sent as the next query's `department_id`.
 */
export interface TeamAnswer {
  current_node: TeamNode
  department_list: TeamDepartmentRecord[]
  member_list: TeamMemberRecord[]
}

export interface ApproveIdentity {
  id: number
  department_name: string
  duty_name: string
}

export interface Colleague {
  id: number
  name: string
  avatar?: string
  gender?: number
  mobile?: string
}

export interface City {
  id: number
  name: string
}

/** A province with its cities, or a city that was searched for. */
export interface ProvinceCityOption extends City {
  children?: City[]
}

/** What the picker shows of a department or a member. */
export interface OrgRecord {
  id: number
  name: string
  /** 1 a department, 2 a member. */
  type: 1 | 2
  /** The department above. */
  pid: number
  avatar?: string
  duty_name?: string
  duty_level?: number
  /** Cannot be changed. */
  disabled?: boolean
}

/**
 * Its children are in `childlist`, not in `children` as with `DocType` and `ProvinceCityOption`,
 * so a helper written for those trees finds none here.
 */
export interface OrgTreeNode extends OrgRecord {
  childlist?: OrgTreeNode[]
  mobile?: string
  province_city?: string
  lawfirm_name?: string
  expertise_names?: string[]
  practice_year?: number
}

export interface TeamQuery {
  search?: string
  department_id?: Id
  /**
   * A flag that is either 1 or left out; `false` and 0 do not compile. `only_lawyer` works the
   * same way.
   */
  return_all?: 1
  /** Whom the lists of the firm leave out. */
  filter_myself?: unknown
  filter_self?: unknown
  zongsuo_only_zongsuo?: unknown
  only_lawyer?: 1
}

export class CommonApi extends BaseApi {
  constructor() {
    super('common')
  }

  getCategoryList = this.call()('common/get_category_list')
  getSelectConfig = this.call<Record<string, Option[]>, { keys: string[] }>()('common/select_config')
  /** With `return_all` the whole tree, else one level. */
  getTeamList = this.call<TeamAnswer | OrgTreeNode[], TeamQuery>()('common/get_team_list_for_app')
  getTeamListTree = this.call<OrgTreeNode[], TeamQuery>()('common/get_team_list')
  getMoreTeamList = this.call<OrgTreeNode[], TeamQuery>()('common/get_more_team_list')
  getDepartmentListTree = this.call<OrgTreeNode[], TeamQuery>()('common/department_tree')
  getAllMemberList = this.call()('common/get_all_member_list')
  /**
   * The imported function itself, not built by `this.call`; its parameters and result are set
   * where it is defined.
   */
  upload = uploadToServer
  getDocTypeOption = this.call<DocType[], { level: number }>()('common/get_doc_type_option')
  getClientOption = this.call<Page<ClientOption>, ClientQuery>()('common/get_client_option')
  getCaseTypeOption = this.call<TreeOption[]>()('common/get_case_type_option')
  /**
   * Passes through `shared`, unlike the other requests of this class. The answer may be null
   * instead of an empty list, so it needs a check before it is looped over.
   */
  getAdminList = this.shared(
    this.call<
      Colleague[] | null,
      {
        department_id?: Id
        filter_self?: boolean
        filter_myself?: 1
        duty_ids?: number[]
        encrypt_mobile?: boolean
      }
    >()('common/get_admin_list'),
  )
  /**
   * Each row carries the fields of both client types. Paging and `search` may be left out, but
   * `id` and `type` must be given.
   */
  getProjectClientOption = this.call<
    Page<CaseClientOption & ClientOption>,
    Partial<PageQuery> & { id: Id; search?: string; type: number; need_bill?: number }
  >()('common/get_project_client_option')
  getConsumableList = this.call<Option[]>()('common/get_consumable_list')
  getClientContactOption = this.call<ClientContactOption[], { ids: number[] }>()(
    'common/get_client_contact_option',
  )
  getDepartmentOrganizateList = this.call<Option[]>()('common/get_department_organizate_list')
  getWpsReadUrl = this.call<{ readUrl: string }, { fileUrl: string }>()('common/get_wps_read_url')
  getPolicy =
    this.call<Record<'accessid' | 'host' | 'dir' | 'policy' | 'signature', string>>()(
      'commons/oss/get_policy',
    )
  /**
   * Hands `app` to the call itself because the constructor names no such base; classes that pass
   * `app` to `super` can leave it out. The path is therefore written in full, from "v1" on.
   */
  get_province_city_option = this.call<ProvinceCityOption[], { search: string }>()(
    'v1/user/app/common/get_province_city_option',
    app,
  )
  getUserMandatorClientOption = this.call<Page<ClientOption>, ClientQuery>()(
    'common/get_user_mandator_client_option',
  )
  /** Without a `code` in the answer's data, the text holds words that may not be sent. */
  checkWord = this.call<{ code?: number } | null, { content: string }>()('common/check_sensitive_word')
  /**
   * Wraps a bare text for `checkWord` and returns its answer unchanged, not a boolean. The caller
   * still has to look for `code` in the data: with null or `{}` the text must not be sent.
   */
  validWord = (content: string) => this.checkWord({ content })
  getIdentityList = this.call<ApproveIdentity[]>()('common/get_all_depart_duty')
  getClientBillOptionRequest = this.call()('common/get_client_bill_option')
  /**
   * Accepts paging but answers a bare array, not a `Page` as `getClientOption` does.
   */
  getProjectOptionRequest = this.call<
    RelatedCaseRow[],
    Partial<PageQuery> & { type: number; search: string }
  >()('common/get_project_option')
  getPurchasePlanList = this.call<PurchasePlanItem[], { scene: number }>()('common/get_purchase_plan_list')
  getPayoutList = this.call<PrepaidItem[]>()('common/get_payout_list')
  getConsumableAndPropertyList = this.call<GoodsGroup[]>()('common/get_consumable_and_property_list')
}
