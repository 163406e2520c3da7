/*
 * Raises the flag that makes the next creation review fail.
 */
import type { Action } from '../console.ts'

const action: Action = {
  group: '服务器',
  title: '退回文章或视频',
  note: '下一次审核不通过',
  run({ firm }) {
    firm.creationReview.nextFails = true
  },
}
export default action
