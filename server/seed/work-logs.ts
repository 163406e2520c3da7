/*
 * Writes two months of work logs and what hangs on them: copies sent to others, comments, and the
 * days already read. People with years of practice get entries that follow from the date and their
 * id, so the days differ but aren't random. Person 1001 also gets one last day with richer
 * entries, and some files on earlier ones. Copies, comments and read days look up finished
 * entries, so the entries must be seeded before them.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { ScheduleType } from '../../src/api/schedule-record.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { LogCopy, LogEntry } from '../records/work-logs.ts'
import { leaderOf } from '../rules/organisation.ts'
import { byDay, isWorkday } from '../rules/work-logs.ts'

const { Party, Office, Business, Other } = ScheduleType

/** What fills the days; the case's name stands behind what has to do with one. */
const work: [type: number, desc: string, minutes: number][] = [
  [Business, '起草代理意见，梳理争议焦点', 130],
  [Business, '与客户电话沟通，确认证据原件的交付时间', 35],
  [Office, '参加部门周例会', 60],
  [Business, '整理证据目录，补充付款凭证', 95],
  [Business, '检索类案，形成检索报告', 150],
  [Other, '指导实习律师修改文书', 45],
  [Business, '到法院阅卷并复制庭审笔录', 170],
  [Party, '参加支部学习，交流心得', 90],
  [Business, '修改合同条款，回复客户法务的批注', 110],
  [Office, '值班接待来访咨询', 240],
  [Business, '起草起诉状，核算诉讼请求的金额', 120],
  [Business, '陪同客户核对往来账目', 80],
  [Office, '更新部门的合同范本', 70],
  [Business, '准备庭审提纲和质证意见', 140],
  [Business, '与承办法官沟通开庭时间', 20],
  [Other, '参加律师协会的线上培训', 90],
  [Business, '拟定调解方案，与对方律师协商', 75],
  [Business, '到现场查看，拍照固定证据', 150],
  [Office, '参加疑难案件讨论', 60],
  [Business, '整理卷宗，向客户报告案件进展', 45],
]

/** The working days, of which everybody has left out a few. */
function writtenDays(firm: Firm, person: Person): Dayjs[] {
  const today = dayjs()
  const firstDay = today.subtract(2, 'month')
  // Runs from two months ago up to yesterday; today is left without an entry.
  const days = Array.from({ length: today.diff(firstDay, 'day') }, (_, index) => firstDay.add(index, 'day'))
  // Drops one date in nine, shifted by the person's id. For 1001 these are the 7th, 16th and 25th.
  return days.filter((day) => isWorkday(firm, day.format('YYYY-MM-DD')) && (day.date() + person.id) % 9 > 0)
}

function usualDay({ cases }: Firm, { id }: Person, day: Dayjs): Omit<LogEntry, 'id'>[] {
  const date = day.format('YYYY-MM-DD')
  // Keeps the cases on whose team the person is and which were running on that day. Dates in the
  // form YYYY-MM-DD can be compared as text.
  const own = cases.filter(
    ({ team, accept_time, end_case_time }) =>
      team.some(({ admin_id }) => admin_id === id) &&
      accept_time <= date &&
      (!end_case_time || date <= end_case_time),
  )
  let start = dayjs(`${date} 09:00`)
  // Makes one to three entries. For 1001 on the 10th, 1011 % 3 is 0, so there is one. Its place is
  // 30 + 1001 = 1031, which picks item 11 of the list, 80 minutes long, from 09:00 to 10:20.
  return Array.from({ length: 1 + ((day.date() + id) % 3) }, (_, index) => {
    const place = day.date() * 3 + id + index
    const [type, desc, minutes] = work[place % work.length]
    const end = start.add(minutes, 'minute')
    const span = [start, end].map((time) => time.format('YYYY-MM-DD HH:mm'))
    // Leaves a break of 25 minutes, so that the entries of a day never overlap.
    start = end.add(25, 'minute')
    // Only business entries point to a case, and only if the person had one that day; otherwise
    // the id is 0. Each entry is written a minute after the one before, which keeps their order
    // visible.
    return {
      person_id: id,
      date,
      desc,
      type,
      relate_id: type === Business && own.length ? own[place % own.length].id : 0,
      has_fixed_case: false,
      is_system: false,
      span,
      files: [],
      createtime: dayjs(`${date} 18:20`).add(index, 'minute').unix(),
    }
  })
}

const lead = 1001

/** The lead's last day shows everything that an entry can have. */
function fullDay(firm: Firm, day: Dayjs): Omit<LogEntry, 'id'>[] {
  const date = day.format('YYYY-MM-DD')
  const { id: relate_id, name } = firm.cases.find(({ name }) => name.includes('澜栎'))!
  // The files are made and kept with the firm first, because an entry holds what `keep` returns.
  // The case's name is written into them.
  const files = ['庭审提纲.docx', '工程量签证单.pdf'].map((filename) =>
    keep(firm, makeFile(filename, [name, '已核对，供开庭使用。'], 1), filename),
  )
  // Gives the values that the three entries share; `more` comes last, so it can replace any of
  // them.
  const entry = (desc: string, times: string[], more: Partial<LogEntry>) => ({
    person_id: lead,
    date,
    desc,
    type: Business,
    relate_id,
    has_fixed_case: true,
    is_system: false,
    span: times.map((time) => `${date} ${time}`),
    files: [],
    createtime: dayjs(`${date} 18:30`).unix(),
    ...more,
  })
  // Between them they show an entry made by the system, one with files, and one without times or a
  // case.
  return [
    entry('完成节点任务：提交证据目录及副本', ['09:00', '10:05'], { is_system: true }),
    entry('准备下周开庭：核对工程量签证单，修改庭审提纲', ['10:30', '12:20'], { files }),
    entry('回复所内同事关于管辖约定的咨询', [], { type: Office, relate_id: 0, has_fixed_case: false }),
  ]
}

const notes = ['庭前会议记录.txt', '现场勘验记录.docx', '客户沟通纪要.txt', '调取档案清单.xlsx']

function entries(firm: Firm): LogEntry[] {
  const all = firm.people
    .filter(({ practice_year }) => practice_year)
    .flatMap((person) => {
      const days = writtenDays(firm, person)
      // Takes the last day out of the list before the usual days are made, so that it is filled by
      // `fullDay` alone and not twice.
      const last = person.id === lead ? days.pop() : undefined
      return [...days.flatMap((day) => usualDay(firm, person, day)), ...(last ? fullDay(firm, last) : [])]
    })
  // The system's entry of the full day also passes this filter and is the last one in the list.
  const businessOfLead = all.filter(
    ({ person_id, files, relate_id }) => person_id === lead && relate_id && !files.length,
  )
  notes.forEach((filename, index) => {
    // Starts at the second from the end and goes backwards, which leaves the system's entry
    // without a file. With four notes at least five such entries are needed.
    const entry = businessOfLead.at(-2 - index)!
    entry.files = [keep(firm, makeFile(filename, [entry.desc, entry.date], 1), filename)]
  })
  // Ids are given after the files are attached. They run person by person, and within a person by
  // day.
  return all.map((entry, index) => ({ id: 31_001 + index, ...entry }))
}

/** Everybody sends one day of each week to the head of his department, and a head to the others' heads. */
function copies(firm: Firm): Omit<LogCopy, 'id'>[] {
  const recent = dayjs().subtract(3, 'week').format('YYYY-MM-DD')
  const { people, logEntries } = firm
  return people.flatMap((person) => {
    const leader = leaderOf(firm, person.department_id)
    // A head of department would be his own receiver, so his copies go to person 1001 instead.
    const receiver = leader?.id === person.id ? people.find(({ id }) => id === lead) : leader
    // No copy is made without a receiver, to oneself, or to somebody in another law firm.
    if (!receiver || receiver.id === person.id || receiver.lawfirm_id !== person.lawfirm_id) return []
    // The id picks the weekday, from 1 for Monday to 5 for Friday: 1009 % 5 is 4, so that person
    // sends what was written on Fridays. A copy holds the entries of the whole day, and those
    // older than three weeks count as read.
    return [...byDay(logEntries.filter(({ person_id }) => person_id === person.id)).values()]
      .filter(([{ date }]) => dayjs(date).day() === 1 + (person.id % 5))
      .map((sent) => ({
        person_id: receiver.id,
        entry_ids: sent.map(({ id }) => id),
        is_read: sent[0].date < recent,
      }))
  })
}

const seed: Seed = {
  logEntries: entries,
  logCopies(firm) {
    // The lead's last entry with files is the one from the full day, as that day comes after the
    // others.
    const full = firm.logEntries.findLast(({ person_id, files }) => person_id === lead && files.length)!
    const shared = [1007, 1009, 1011].map((person_id) => ({
      person_id,
      entry_ids: [full.id],
      is_read: false,
    }))
    return [...copies(firm), ...shared].map((copy, index) => ({ id: 36_001 + index, ...copy }))
  },
  logComments({ logEntries }) {
    const own = logEntries.findLast(({ person_id, files }) => person_id === lead && files.length)!
    const other = logEntries.findLast(({ person_id }) => person_id === 1009)!
    const rows: [entry: LogEntry, person_id: number, content: string, answered_id?: number][] = [
      [own, 1007, '签证单第三页缺监理签字，开庭前要补。'],
      [own, lead, '已联系项目经理，明天送过来。', 1007],
      [own, 1009, '庭审提纲我再补一版质证意见。'],
      [other, lead, '写得很清楚，附件记得归到案件里。'],
      [other, 1009, '好的，今天就归档。', lead],
    ]
    // Each comment comes five minutes after the one before, counted from its entry's own time: the
    // first after 300 seconds, the second after 600. An `answered_id` names the person answered,
    // not the comment, and is 0 if there is none.
    return rows.map(([{ id, createtime }, person_id, content, answered_id = 0], index) => ({
      id: 37_001 + index,
      entry_id: id,
      person_id,
      answered_id,
      content,
      createtime: createtime + (index + 1) * 300,
    }))
  },
  readLogDays({ logEntries }) {
    const lastWeek = dayjs().subtract(1, 'week').format('YYYY-MM-DD')
    // Covers the entries of everybody, not just the lead's own, that are older than a week, so the
    // last week still looks unread to the lead.
    return new Map([[lead, new Set(byDay(logEntries.filter(({ date }) => date < lastWeek)).keys())]])
  },
}
export default seed
