import { app, BaseApi } from './base'
import { requestTask, type ApiRequest } from './request'

export class BidApi extends BaseApi {
  constructor() {
    super('bid', app)
  }

  getOptionList = this.call()('v1/user/api/bid/get_option_list')
  getAreaTree = this.call()('v1/user/api/bid/get_area_tree')
  getList = this.call()('v1/user/api/bid/get_list')
  /** Gives the running request, so that a newer search can abort it. */
  noAsyncGetList = (options: Pick<ApiRequest, 'data' | 'success' | 'fail' | 'complete'>) =>
    requestTask({ ...options, url: 'v1/user/api/bid/get_list', apiOptions: app })
  detail = this.call()('v1/user/api/bid/detail')
  getSubscribeList = this.call()('v1/user/api/bid/get_subscribe_list')
  addSubscribe = this.call()('v1/user/api/bid/add_subscribe')
  detailSubscribe = this.call()('v1/user/api/bid/detail_subscribe')
  editSubscribe = this.call()('v1/user/api/bid/edit_subscribe')
  delSubscribe = this.call()('v1/user/api/bid/del_subscribe')
}
