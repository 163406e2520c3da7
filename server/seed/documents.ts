import { basename, dirname } from 'node:path'
import dayjs from 'dayjs'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Case } from './cases.ts'
import type { FileRecord } from './files.ts'

/** A folder, or a stored file in one. */
export interface LibraryEntry {
  id: number
  /** The folder that holds it; the root of a case's documents has the case id negated. */
  pid: number
  filename: string
  createtime: number
  /** Of a file: 11 its seal is applied for, 12 it may be sealed. */
  status: number
  category_name: string
  /** A folder has none. */
  file?: FileRecord
}

declare module '../firm.ts' {
  interface Firm {
    /** The documents of each case that somebody has looked into, by the case's id. */
    libraries: Map<number, LibraryEntry[]>
    /** The id given last to any of their entries. */
    lastDocumentId: { value: number }
  }
}

const engagement = [
  '委托手续/民事委托代理合同.pdf',
  '委托手续/授权委托书.docx',
  '委托手续/律师事务所函.docx',
  '委托手续/风险告知书.pdf',
  '委托手续/身份证明/法定代表人身份证明.pdf',
  '委托手续/身份证明/营业执照.pdf',
]

const trees = {
  lawsuit: [
    ...engagement,
    '诉讼文书/起诉状.docx',
    '诉讼文书/财产保全申请书.docx',
    '诉讼文书/代理词.docx',
    '证据材料/证据目录.xlsx',
    '证据材料/合同原件扫描件.pdf',
    '证据材料/付款凭证.pdf',
    '证据材料/现场照片/现场照片（东侧）.png',
    '证据材料/现场照片/现场照片（西侧）.png',
    '证据材料/现场照片/现场照片（全景）.png',
    '法院文书/受理通知书.pdf',
    '法院文书/传票.pdf',
    '谈话笔录.txt',
    '案情时间线.xlsx',
  ],
  criminal: [
    '委托手续/刑事委托辩护合同.pdf',
    '委托手续/授权委托书.docx',
    '会见/会见笔录（第一次）.txt',
    '会见/会见笔录（第二次）.txt',
    '文书/取保候审申请书.docx',
    '文书/辩护意见书.docx',
    '阅卷笔录.txt',
  ],
  adviser: [
    '常年法律顾问合同.pdf',
    '合同审查/合同审查意见（采购合同）.docx',
    '合同审查/合同审查意见（劳动合同）.docx',
    '服务月报/服务月报（第一季度）.pdf',
    '服务月报/服务月报（第二季度）.pdf',
    '会议纪要.txt',
  ],
}

const criminal = 2
const adviser = 49
/** Half a decade on a building site: the largest folder of the firm. */
const buildingCase = 5002
const siteDays = 2000

function pathsOf({ category_id }: Case): string[] {
  if (category_id === criminal) return trees.criminal
  return category_id === adviser ? trees.adviser : trees.lawsuit
}

function linesOf(firm: Firm, { name, number, amount, client_ids }: Case, filename: string) {
  const parties = firm.clients.filter(({ id }) => client_ids.includes(id))
  return [
    filename.replace(/\.\w+$/, ''),
    '',
    `案件名称：${name}`,
    `案件编号：${number}`,
    `委托人：${parties.map((party) => party.name).join('、')}`,
    `合同金额：${amount}元`,
    '受托人：浙江栖岚律师事务所',
  ]
}

/** The longest document type that the name contains. */
function categoryOf({ docTypes }: Firm, filename: string) {
  const types = docTypes.flatMap(({ children = [] }) => children.flatMap((group) => group.children ?? []))
  const named = types.map(({ label }) => label).filter((label) => filename.includes(label))
  return named.sort((one, other) => other.length - one.length)[0] ?? ''
}

export const nextDocumentId = ({ lastDocumentId }: Firm) => ++lastDocumentId.value

/** The documents that a case comes with; its folders are those that the paths name. */
export function makeLibrary(firm: Firm, owner: Case): LibraryEntry[] {
  const entries: LibraryEntry[] = []
  const folders = new Map([['.', -owner.id]])
  const start = dayjs(owner.accept_time).hour(9)
  const add = (pid: number, filename: string, file?: FileRecord) => {
    const index = entries.length
    const entry: LibraryEntry = {
      id: nextDocumentId(firm),
      pid,
      filename,
      createtime: start.add(index * 17, 'minute').unix(),
      status: filename === '律师事务所函.docx' ? 12 : 0,
      category_name: file ? categoryOf(firm, filename) : '',
      file,
    }
    entries.push(entry)
    return entry.id
  }
  const folderAt = (path: string): number => {
    const known = folders.get(path)
    if (known !== undefined) return known
    const id = add(folderAt(dirname(path)), basename(path))
    folders.set(path, id)
    return id
  }
  for (const path of pathsOf(owner)) {
    const filename = basename(path)
    const content = makeFile(filename, linesOf(firm, owner, filename), owner.id + entries.length)
    add(folderAt(dirname(path)), filename, keep(firm, content, filename))
  }
  if (owner.id === buildingCase) {
    const folder = folderAt('证据材料/施工日志')
    const log = keep(firm, new Blob(['施工日志\n\n天气晴，各工种按计划施工，无安全事故。']), '施工日志.txt')
    const first = dayjs('2021-03-01')
    for (let index = 0; index < siteDays; index++)
      add(folder, `施工日志 ${first.add(index, 'day').format('YYYY-MM-DD')}.txt`, log)
  }
  return entries
}

const seed: Seed = { libraries: () => new Map(), lastDocumentId: () => ({ value: 60_000 }) }
export default seed
