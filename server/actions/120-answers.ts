/*
 * Stores a fault for the assistant's next answer; a second choice made before that answer replaces
 * the first.
 */
import type { Action } from '../console.ts'
import type { Disturbance } from '../disturbance.ts'

const action: Action = {
  group: '服务器',
  title: 'Tibo助手的回答',
  note: '只对下一次回答生效',
  fields: { fault: { label: '回答', options: { failed: '失败', broken: '中途断开' } } },
  run({ disturbance }, { fault }) {
    disturbance.nextAnswer = fault as Disturbance['nextAnswer']
  },
}
export default action
