import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

/** What somebody wrote on a task of a case or of a membership, or answered there. */
export interface TaskRemark {
  id: number
  /** The collection in which its task is. */
  tasks: 'caseTasks' | 'serviceTasks'
  task_id: number
  /** What it answers; 0 for a comment on the task itself. */
  pid: number
  admin_id: number
  content: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    taskRemarks: TaskRemark[]
  }
}

/** The place of what it answers, from 1. */
type Row = [admin_id: number, content: string, pid?: number]

const talk: Row[] = [
  [1011, '客户刚补发了供应商的报价单，已放进案件文件。'],
  [1001, '收到，今天下班前给出第一版修改意见。', 1],
  [1011, '好的，我先把付款节点整理成表格。', 2],
  [1001, '可以，表格里注明每期的验收条件。', 3],
  [1011, '质量异议期原文写的是三天，客户希望改为十五天。'],
  [1001, '三天确实太短，已在批注里改为十五天。', 5],
]
/** Enough for a second page. */
const log: Row[] = Array.from({ length: 12 }, (_, index) => [
  index % 2 ? 1001 : 1011,
  `第${index + 1}条条款已核对，没有问题。`,
])

const seed: Seed = {
  taskRemarks({ caseTasks }) {
    const task_id = caseTasks.find(({ title }) => title === '审查面料采购框架协议')!.id
    return [...talk, ...log].map(([admin_id, content, pid = 0], index) => ({
      id: 6701 + index,
      tasks: 'caseTasks',
      task_id,
      pid: pid && 6700 + pid,
      admin_id,
      content,
      createtime: dayjs()
        .subtract((talk.length + log.length - index) * 40, 'minute')
        .unix(),
    }))
  },
}
export default seed
