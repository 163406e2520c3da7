/*
 * Writes a plausible history for each case by laying a fixed script of entries over the time since
 * it was accepted. The first eight entries fall on consecutive days and the rest are spread evenly
 * up to today. Authors rotate through the case's team, and attached files are generated and kept
 * along the way.
 */
import dayjs from 'dayjs'
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import { ago } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Activity } from '../records/activities.ts'
import type { Case } from '../records/cases.ts'

/**
 * info is a function because its values may depend on the case, as the case number does.
 */
interface Entry {
  title: string
  info?: (each: Case) => Record<string, string>
  file?: string
  content?: string
}

/** The first eight lead up to the registration of a case, one on each day; the others go on until now. */
const entries: Entry[] = [
  { title: '登记了案件', info: ({ number }) => ({ 案件编号: number }) },
  { title: '提交了收案申请' },
  { title: '上传了文件', file: '委托代理合同.pdf' },
  { title: '发布了动态', content: '已与客户当面核对案情，原件由客户保管，复印件入卷。' },
  { title: '修改了案件资料', info: () => ({ 备注: '差旅费、鉴定费由客户另行承担' }) },
  { title: '上传了文件', file: '证据目录.xlsx' },
  { title: '发布了动态', content: '法院已收到立案材料，等待缴费通知。' },
  { title: '上传了文件', file: '受理通知书.pdf' },
  { title: '添加了日程', info: () => ({ 日程: '客户来访：确认证据清单' }) },
  { title: '发布了动态', content: '对方代理人来电表示愿意调解，条件待书面确认。' },
  { title: '上传了文件', file: '传票.pdf' },
  { title: '添加了日程', info: () => ({ 日程: '一审开庭' }) },
  { title: '发布了动态', content: '庭前准备会定在开庭前一天下午，请各位提前阅卷。' },
  { title: '发布了动态', content: '客户已确认最终的诉讼请求。' },
]

/** Within working hours. */
const timeOf = (day: dayjs.Dayjs, index: number) =>
  day
    .hour(9 + (index % 9))
    .minute((index * 17) % 60)
    .unix()

/** The first civil cases have a full record, all others its beginning. */
function makeActivities(firm: Firm, each: Case): Omit<Activity, 'id'>[] {
  const isFull = each.id < 5010 && each.category_id === CATEGORY_ENUM.Civil && each.register_time
  const shown = entries.slice(0, isFull ? entries.length : 3)
  const first = dayjs(each.accept_time)
  // With 14 entries, six follow the first eight. A case accepted 67 days ago gets a step of (67 -
  // 7) / 6 = 10 days, so the ninth entry falls on day 17 and the last on day 67, which is today.
  const step = (dayjs().diff(first, 'day') - 7) / (entries.length - 8)
  const dayAt = (index: number) => (index < 8 ? index : 7 + Math.round(step * (index - 7)))
  // The last entry is set at 13:41 today, which may still lie ahead; the cap keeps it in the past.
  const latest = ago(20, 'minute').unix()
  return shown.map(({ title, info, file, content = '' }, index) => ({
    relate_type: 'project',
    relate_id: each.id,
    admin_id: each.team[index % each.team.length].admin_id,
    title,
    createtime: Math.min(timeOf(first.add(dayAt(index), 'day'), index), latest),
    info: Object.entries(info?.(each) ?? {}).map(([label, value]) => ({ label, value })),
    files: file ? [keep(firm, makeFile(file, [file, each.name, each.number], each.id), file)] : [],
    content,
  }))
}

/**
 * Ids are given after the cases' activities are joined into one list, so they run on from 10001
 * without repeating between cases.
 */
const seed: Seed = {
  activities: (firm) =>
    firm.cases
      .flatMap((each) => makeActivities(firm, each))
      .map((activity, index) => ({ id: 10_001 + index, ...activity })),
}
export default seed
