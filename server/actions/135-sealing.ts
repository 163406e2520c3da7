/*
 * Ends the sealing and signing under way, as done or refused, and returns a message when
 * endSealing reports nothing to end.
 */
import type { Action } from '../console.ts'
import { endSealing } from '../rules/seals.ts'

const action: Action = {
  group: '服务器',
  title: '用印与签署',
  note: '关于已取得密码的物理用印和已发起的电子签署',
  fields: { outcome: { label: '结果', options: { done: '盖章、签署完成', refused: '签署方拒绝签署' } } },
  run(service, { outcome }) {
    if (!endSealing(service, outcome === 'refused')) return '没有正在用印或签署的文件'
  },
}
export default action
