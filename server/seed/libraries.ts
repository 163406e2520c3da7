/*
 * Builds the document folders of each case and each person from lists of slash-separated paths.
 * The planting step turns paths into flat entries linked by pid and creates a folder the first
 * time a path needs it; the callers choose the paths, the start time and the facts, and put seals
 * on the finished entries by filename. One counter runs through all libraries of a seed call, so
 * ids do not repeat within it. The personal libraries look up an approval by its title, so the
 * approvals have to be in the firm before they are made.
 */
import dayjs from 'dayjs'
import { basename, dirname } from 'node:path'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import { type LibraryEntry, ownTop, type Seal } from '../records/libraries.ts'
import type { Person } from '../records/people.ts'
import { payerOf } from '../rules/case-edit-info.ts'
import { leavesOf } from '../rules/options.ts'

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

/**
 * A category other than 2 or 49 gets the lawsuit tree, so a new kind of case needs its own branch
 * here only if it should look different.
 */
function pathsOf({ category_id }: Case): string[] {
  if (category_id === criminal) return trees.criminal
  return category_id === adviser ? trees.adviser : trees.lawsuit
}

/**
 * Both lookups are asserted, so this throws for a person id or a law firm id that the firm does
 * not hold.
 */
const lawfirmOf = ({ lawfirms, people }: Firm, person: number) =>
  lawfirms.find(({ id }) => id === people.find((each) => each.id === person)!.lawfirm_id)!.name

function factsOf(firm: Firm, each: Case) {
  const { name, number, amount, team } = each
  return [
    `案件名称：${name}`,
    `案件编号：${number}`,
    `委托人：${payerOf(firm, each)}`,
    `合同金额：${amount}元`,
    `受托人：${lawfirmOf(firm, team[0].admin_id)}`,
  ]
}

/** The longest document type that the name contains. */
function categoryOf(types: string[], filename: string) {
  const named = types.filter((label) => filename.includes(label))
  // Sorting the longest first lets a specific type win over a shorter one inside it: if both 合同
  // and 委托代理合同 were listed, 民事委托代理合同.pdf would get the latter. A name without a match gets an
  // empty category.
  return named.sort((one, other) => other.length - one.length)[0] ?? ''
}

/**
 * The id is returned before it is raised, so the first call gives the starting number itself.
 */
const countFrom = (id: number) => () => id++

/** The folders that the paths name, and the files in them. */
function plant(
  firm: Firm,
  next: () => number,
  top: number,
  paths: string[],
  start: dayjs.Dayjs,
  facts: string[],
) {
  const types = leavesOf(firm.docTypes).map(({ label }) => label)
  const entries: LibraryEntry[] = []
  // dirname gives '.' for a path without a folder, so this entry puts such files directly under
  // top and also ends the recursion in folderAt.
  const folders = new Map([['.', top]])
  const add = (pid: number, filename: string, is_dir: 0 | 1) => {
    // The time depends on how many entries exist already: the first gets start itself, the third
    // start plus 34 seconds. Facts go only to files.
    const entry: LibraryEntry = {
      id: next(),
      pid,
      filename,
      is_dir,
      createtime: start.add(entries.length * 17, 'second').unix(),
      category_name: is_dir ? '' : categoryOf(types, filename),
      ...(!is_dir && { facts }),
    }
    entries.push(entry)
    return entry.id
  }
  const folderAt = (path: string): number => {
    const known = folders.get(path)
    if (known !== undefined) return known
    // The argument folderAt runs before add, so a parent gets its entry and a lower id before its
    // child. For 委托手续/身份证明/营业执照.pdf that means 委托手续, then 身份证明, then the file.
    const id = add(folderAt(dirname(path)), basename(path), 1)
    folders.set(path, id)
    return id
  }
  for (const path of paths) add(folderAt(dirname(path)), basename(path), 0)
  return entries
}

const agreed: Seal = { approve_id: 0, stamp_type: 2, stamp_status: 0, archive_status: 0 }

/** The documents that a case comes with. */
function makeLibrary(firm: Firm, next: () => number, owner: Case): LibraryEntry[] {
  // The length is 0 for every other case, which leaves diaries empty; for the building case day
  // runs from 0 to 1999, one file a day.
  const diaries = Array.from({ length: owner.id === buildingCase ? siteDays : 0 }, (_, day) => {
    const date = dayjs('2021-03-01').add(day, 'day').format('YYYY-MM-DD')
    return `证据材料/施工日志/施工日志 ${date}.txt`
  })
  const start = dayjs(owner.accept_time).hour(9)
  // The negated case id serves as the top pid, so case 5002 uses -5002, which cannot meet an entry
  // id because those count up from a positive number.
  const entries = plant(firm, next, -owner.id, [...pathsOf(owner), ...diaries], start, factsOf(firm, owner))
  const archive_status = owner.end_case_time ? 2 : 0
  // The letter to be sealed occurs only in the shared engagement paths, so criminal and adviser
  // cases go through this loop unchanged.
  for (const entry of entries)
    if (entry.filename === '律师事务所函.docx') entry.seal = { ...agreed, archive_status }
  return entries
}

const own = [
  '合同范本/买卖合同（范本）.docx',
  '合同范本/建设工程施工合同（范本）.docx',
  '合同范本/保密协议（范本）.docx',
  '开庭准备/庭审提纲.docx',
  '开庭准备/质证要点.txt',
  '律所介绍.pdf',
  '办案费用测算.xlsx',
]

/** The first colleague has most to show. */
const busiest = 1001

/** One file waits with the next for the same decision. */
export const sealApplication = '保密协议（青檐建材）用印'

/** A file in each state that a seal passes through. */
const sealed: Record<string, Partial<Seal> | undefined> = {
  '战略合作协议.pdf': { stamp_type: 1, stamp_status: 2, used_by: busiest },
  '顾问服务协议.pdf': { stamp_type: 1 },
  '股权转让协议.pdf': { stamp_type: 1, archive_status: 2 },
  '催告函.docx': {},
  '营业执照副本.png': {},
  '授权委托书.pdf': { stamp_status: 2, used_by: busiest },
  '聘请律师合同.pdf': { archive_status: 2 },
  '公证申请书.pdf': { stamp_type: 0 },
  '尽职调查清单.docx': undefined,
}

function makeSealed(firm: Firm, next: () => number) {
  const waiting = ['保密协议（青檐建材）.pdf', '保密承诺书.pdf']
  // Destructuring the asserted result throws when no approval bears this title, so the exported
  // title and the seeded approval must stay equal.
  const { id: approve_id } = firm.approvals.find(({ title }) => title === sealApplication)!
  const paths = [...waiting, ...Object.keys(sealed)].map((filename) => `用印文件/${filename}`)
  const entries = plant(firm, next, ownTop, paths, ago(9, 'day'), ['浙江栖岚律师事务所'])
  // The folder entry 用印文件 passes through here too; it has no key in sealed and therefore gets no
  // seal.
  for (const entry of entries) {
    const state = waiting.includes(entry.filename) ? { approve_id } : sealed[entry.filename]
    // An empty object is truthy, so 催告函.docx gets the agreed values as they are, while the
    // undefined of 尽职调查清单.docx leaves that file without a seal.
    if (state) entry.seal = { ...agreed, ...state }
  }
  return entries
}

function makeOwnLibrary(firm: Firm, next: () => number, { id, name }: Person): LibraryEntry[] {
  const facts = [`整理人：${name}`, lawfirmOf(firm, id)]
  return [
    ...plant(firm, next, ownTop, own, ago(40, 'day'), facts),
    ...(id === busiest ? makeSealed(firm, next) : []),
  ]
}

const seed: Seed = {
  libraries(firm) {
    const next = countFrom(70_001)
    return new Map(firm.cases.map((each) => [each.id, makeLibrary(firm, next, each)]))
  },
  ownLibraries(firm) {
    const next = countFrom(60_001)
    return new Map(firm.people.map((each) => [each.id, makeOwnLibrary(firm, next, each)]))
  },
  verifiedPeople: () => [],
}
export default seed
