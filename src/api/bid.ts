/*
 * Binds tender search and stored subscriptions to addresses of the `app` service. The operations
 * built by `call` give promises; the search with callbacks goes straight to `requestTask` and so
 * has to pass the routing itself.
 */
import { app, BaseApi, type Id } from './base'
import type {
  BidArea,
  BidConditions,
  BidOptionLists,
  BidSubscription,
  TenderFlags,
  TenderPage,
  TenderQuery,
} from './bid-record'
import { requestTask, type ApiRequest } from './request'

export class BidApi extends BaseApi {
  constructor() {
    // Runs before the fields below are initialised, because `call` takes this routing as its
    // default when it builds each operation.
    super('bid', app)
  }

  getOptionList = this.call<BidOptionLists>()('v1/user/api/bid/get_option_list')
  getAreaTree = this.call<BidArea[]>()('v1/user/api/bid/get_area_tree')
  getList = this.call<TenderPage, TenderQuery>()('v1/user/api/bid/get_list')
  /** Gives the running request, so that a newer search can abort it. */
  noAsyncGetList = (options: Pick<ApiRequest, 'success' | 'fail' | 'complete'> & { data: TenderQuery }) =>
    requestTask({ ...options, url: 'v1/user/api/bid/get_list', apiOptions: app })
  detail = this.call<TenderFlags, { type?: string; url_id: Id }>()('v1/user/api/bid/detail')
  getSubscribeList = this.call<BidSubscription[]>()('v1/user/api/bid/get_subscribe_list')
  addSubscribe = this.call<unknown, Partial<BidConditions>>()('v1/user/api/bid/add_subscribe')
  detailSubscribe = this.call<BidSubscription, { id: Id }>()('v1/user/api/bid/detail_subscribe')
  /**
   * Needs every condition along with the id, whereas `addSubscribe` accepts any subset.
   */
  editSubscribe = this.call<unknown, BidConditions & { id: Id }>()('v1/user/api/bid/edit_subscribe')
  delSubscribe = this.call<unknown, { id: Id }>()('v1/user/api/bid/del_subscribe')
}
