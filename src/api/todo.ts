import { app, BaseApi } from './base'

export class TodoApi extends BaseApi {
  constructor() {
    super('todo', app)
  }

  option = this.call('v1/user/api/todo/option')
  list = this.call('v1/user/api/todo/list')
  delay = this.call('v1/user/api/todo/delay')
  waitList = this.call('v1/user/api/todo/wait_list')
  setRead = this.call('v1/user/api/todo/set_read')
}
