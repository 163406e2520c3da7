/*
 * Declares the requests for clients and opposite parties: creating them, looking up companies and
 * options, and deciding on requests to take a client in. Two kinds of path are mixed: those under
 * `v1/user/app` name `app` as their host, while the rest rely on the default of the base class.
 */
import { app, BaseApi, type Option, type Id, type PageQuery } from './base'
import type { ClientForm, CompanySuggestion, NewClient, OppositeForm } from './case-parties-record'

/** Somebody asks to take a client in; the answer's body holds an `ApprovalHeader` beside it. */
export interface ClientJoinIn {
  /** Whether the user may decide. */
  operate: boolean
  admin_name: string
  client_name: string
  create_time: string
  status_text: string
}

/** Who has given a client away; likewise with a header. */
export interface ClientTransfer {
  admin_name: string
  client_name: string
  pass_time: string
}

export class ClientApi extends BaseApi {
  constructor() {
    super('client')
  }

  getOptionList = this.call<Record<'source' | 'organization_type', Option[]>>()(
    'v1/user/app/client/get_option_list',
    app,
  )
  add = this.call<NewClient, Partial<ClientForm>>()('v1/user/app/client/add', app)
  /**
   * The answer is keyed by plain strings, so the compiler doesn't notice when a key is read that
   * `keys` didn't ask for.
   */
  returnClientSelect = this.call<Record<string, Option[]>, { keys: string[] }>()(
    'client/return_client_select',
  )
  addClient = this.call()('client/add_client')
  addOpposite = this.call<NewClient, Partial<OppositeForm>>()('client/add_opposite')
  getJoinInClientInfo = this.call<ClientJoinIn, { id: Id }>()('client/join_in_client_info')
  /**
   * Goes with `getJoinInClientInfo`, whose `operate` says whether the user may decide.
   */
  joinClientOperate = this.call<unknown, { id: Id; result: string }>()('client/join_in_client_operate')
  joinInClientDetail = this.call<ClientTransfer, { id: Id }>()('client/join_in_client_detail')
  getThirdSearchList = this.call<{ list: CompanySuggestion[] }, Partial<PageQuery> & { name: string }>()(
    'v1/user/app/client/get_third_search_list',
    app,
  )
  /**
   * Both `ths_info` and its `orgid` can be missing, so readers have to allow for either.
   */
  baseInfo = this.call<{ ths_info?: { orgid?: string } }, { id: Id }>()('v1/user/app/client/base_info', app)
}
