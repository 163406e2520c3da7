/*
 * Creates the tasks that clients' memberships bring with them. Each inner list of the table
 * belongs to the membership at the same position, and makeTask joins a row with the case, its
 * client's contact and a stored file. Memberships, cases and contacts must therefore be seeded
 * first. The times are worked out from the age of the row, so they move along with today.
 */
import type { Code } from '../../src/api/base.ts'
import { CaseTaskStatus } from '../../src/api/case-task-record.ts'
import { ago } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { CaseTask } from '../records/case-tasks.ts'

const { Cancelled, Unconfirmed, Unassigned, UnderWay, Finished } = CaseTaskStatus

/**
 * Optional fields steer the outcome: a result marks the task as finished in its times and files,
 * and a missing lawyer_id leaves it without a lawyer. The status is copied as given, so a row has
 * to keep it in line with these fields.
 */
interface Row {
  type: number
  title: string
  status: Code<typeof CaseTaskStatus>
  /** Days since it was created. */
  age: number
  lawyer_id?: number
  content?: string
  /** What its result was. */
  result?: string
  file?: string
}

const lead = 1001

/**
 * There must be at least as many inner lists as memberships, or the lookup by index throws;
 * surplus lists are ignored.
 */
const rows: Row[][] = [
  [
    { type: 1, title: '家庭法律需求访谈', status: Finished, age: 88, lawyer_id: lead, result: '已完成访谈' },
    {
      type: 3,
      title: '审查租房合同续签条款',
      status: UnderWay,
      age: 1,
      lawyer_id: 1009,
      content: '房东提出上调租金，请核对原合同的续租约定。',
    },
  ],
  [
    {
      type: 1,
      title: '了解企业用工与采购情况',
      status: Finished,
      age: 120,
      lawyer_id: lead,
      result: '已与行政、采购两个部门面谈，需求清单见附件。',
      file: '需求清单.docx',
    },
    {
      type: 2,
      title: '劳动合同与规章制度体检',
      status: Finished,
      age: 104,
      lawyer_id: lead,
      result: '共发现六处问题，均已给出修改意见。',
      file: '体检报告.pdf',
    },
    {
      type: 3,
      title: '审查面料采购框架协议',
      status: UnderWay,
      age: 1,
      lawyer_id: lead,
      content: '供应商要求预付三成货款，请重点看付款节点与质量异议期。\n客户希望本周内签约。',
      file: '面料采购框架协议.docx',
    },
    { type: 3, title: '审查仓库租赁合同', status: Unassigned, age: 0 },
    { type: 3, title: '审查展会参展协议', status: Cancelled, age: 33 },
    { type: 4, title: '解答出口退税凭证问题', status: Unconfirmed, age: 0 },
    {
      type: 5,
      title: '起草催收货款的函件',
      status: Finished,
      age: 60,
      lawyer_id: lead,
      result: '函件已寄出',
    },
  ],
]

function makeTask(firm: Firm, project_id: number, row: Row): Omit<CaseTask, 'id'> {
  const { type, title, status, age, lawyer_id = 0, content = '', result = '', file } = row
  const { client_ids } = firm.cases.find(({ id }) => id === project_id)!
  // Picks the first contact of any client of the case, main or not, and needs at least one.
  const contact = firm.clientContacts.find(({ client_id }) => client_ids.includes(client_id))!
  // Two hours are added so that acceptance, one hour later, is still in the past for a task of age
  // 0. With age 88 the task is created 2114 hours ago, accepted 2113 hours ago and finished three
  // days after creation. A row with a result needs an age of at least 3, or it would finish in the
  // future.
  const created = ago(age * 24 + 2, 'hour')
  // The one file serves either side: it goes to finish_files when there is a result and to files
  // when there is none. Its text falls back to the result if the row has no content.
  const files = file ? [keep(firm, makeFile(file, [title, content || result], 1), file)] : []
  return {
    project_id,
    type,
    title,
    contact_name: contact.name,
    contact_phone: contact.mobile.slice(0, 11),
    lawyer_id,
    expect_finish_time: created.add(4, 'day').format('YYYY-MM-DD 18:00'),
    files: result ? [] : files,
    content,
    status,
    creator_id: row.lawyer_id === lead ? 1011 : lead,
    createtime: created.unix(),
    accept_time: lawyer_id && ago(age * 24 + 1, 'hour').unix(),
    finish_time: result ? created.add(3, 'day').unix() : 0,
    finish_content: result,
    finish_files: result ? files : [],
  }
}

const seed: Seed = {
  caseTasks: (firm) =>
    firm.memberships
      .flatMap(({ project_id }, index) => rows[index].map((row) => makeTask(firm, project_id, row)))
      .map((task, index) => ({ id: 5301 + index, ...task })),
}
export default seed
