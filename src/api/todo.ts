/*
 * Declares the to-do requests: `option` gives the choices for filtering, `list` the filtered rows,
 * and `delay` and `setRead` act on an entry by its id. `waitList` takes no filter and answers with
 * a bare array of narrower rows.
 */
import { app, BaseApi, type Id, type PageQuery } from './base'
import type { ToDoItemRecord, ToDoOptions } from './to-do-record'

export interface WaitingToDo {
  id: number
  type_text: string
  content: string | null
  end_time: string | null
  type_code: string
  relate_id: number
  status: ToDoItemRecord['status']
}

export class TodoApi extends BaseApi {
  constructor() {
    super('todo', app)
  }

  option = this.call<ToDoOptions>()('v1/user/api/todo/option')
  list = this.call<
    { rows: ToDoItemRecord[]; total?: number },
    Partial<PageQuery> & { finish_time?: number; tab: number; type: number; status: number }
  >()('v1/user/api/todo/list')
  delay = this.call<unknown, { id?: Id; day: number }>()('v1/user/api/todo/delay')
  waitList = this.call<WaitingToDo[]>()('v1/user/api/todo/wait_list')
  setRead = this.call<unknown, { id?: Id }>()('v1/user/api/todo/set_read')
}
