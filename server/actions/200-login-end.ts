/*
 * Raises the flag that ends the login at the next request.
 */
import type { Action } from '../console.ts'

const action: Action = {
  group: '登录',
  title: '登录失效',
  note: '下一次请求得到 401，应用随即回到登录页',
  run({ disturbance }) {
    disturbance.endsLogin = true
  },
}
export default action
