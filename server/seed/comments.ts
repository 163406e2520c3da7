/*
 * Seeds two threads: a discussion under one case task and reader comments under the longest
 * article. Both store an answer as a comment whose pid is the id of what it answers, with 0 for a
 * comment that stands alone. The case tasks and creations must already be in the firm.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { Creation } from '../records/creations.ts'
import type { Comment } from '../records/comments.ts'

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

const readersSay = [
  '写得很清楚，正好在办类似的案件。',
  '请问结算协议签了以后，还能再主张停工损失吗？',
  '第三个争点的案例能不能给个案号？',
  '已转给客户，谢谢。',
  '图表很直观，建议再补充一下时效。',
]

/** Sixty comments on the longest article; its author has answered every third. */
function readersTalk(creations: Creation[]): Comment[] {
  // toSorted works on a copy, so the firm's own order of creations is left as it is.
  const longest = creations.toSorted((one, other) => other.content.length - one.content.length)[0]
  const readers = [1002, 1003, 1004, 1005, 1006, 1007]
  const said = (id: number, pid: number, admin_id: number, content: string, age: number): Comment => ({
    id,
    subjects: 'creations',
    subject_id: longest.id,
    pid,
    admin_id,
    content,
    createtime: ago(age, 'hour').unix(),
  })
  // Each round reserves two ids, the comment's and the next for a possible answer. Index 1 gives
  // comment 6803, nine hours old, and answer 6804, an hour younger. Twenty answers come on top of
  // the sixty comments.
  return Array.from({ length: 60 }, (_, index) => {
    const id = 6801 + index * 2
    const age = 2 + index * 7
    const comment = said(id, 0, readers[index % 6], readersSay[index % 5], age)
    const answer = said(id + 1, id, longest.person_id, '谢谢关注，具体情况可以私信我。', age - 1)
    return index % 3 === 1 ? [comment, answer] : [comment]
  }).flat()
}

const seed: Seed = {
  comments({ caseTasks, creations }) {
    // Found by its exact title; renaming that task makes this throw.
    const subject_id = caseTasks.find(({ title }) => title === '审查面料采购框架协议')!.id
    // A place becomes an id by adding 6700, so 1 points at 6701, while 0 stays 0. Entries lie 40
    // minutes apart, from 720 minutes ago for the first of 18 to 40 for the last.
    const taskTalk = [...talk, ...log].map(([admin_id, content, pid = 0], index): Comment => ({
      id: 6701 + index,
      subjects: 'caseTasks',
      subject_id,
      pid: pid && 6700 + pid,
      admin_id,
      content,
      createtime: ago((talk.length + log.length - index) * 40, 'minute').unix(),
    }))
    return [...taskTalk, ...readersTalk(creations)]
  },
}
export default seed
