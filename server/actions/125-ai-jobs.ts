/*
 * Adds a fault for the assistant's file jobs to a set, so both kinds can wait together and a
 * repeated choice counts once.
 */
import type { Action } from '../console.ts'
import type { Firm } from '../firm.ts'

const action: Action = {
  group: '服务器',
  title: 'Tibo助手的文件任务',
  note: '只对下一份合同或下一个任务生效',
  fields: { fault: { label: '结果', options: { nameless: '合同没有写明当事人', failed: '任务失败' } } },
  run({ firm }, { fault }) {
    firm.aiFaults.add(fault as Firm['aiFaults'] extends Set<infer Fault> ? Fault : never)
  },
}
export default action
