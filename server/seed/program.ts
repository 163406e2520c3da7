/*
 * Lays out the work on lawsuits: the nodes of a case, their tasks, when each was done and which is
 * due next. Everything starts from plansOf, which gives the tasks of a case as one ordered list;
 * progressOf says how many from its beginning are done, and the other functions rely on positions
 * in that list. Tasks are joined to schedules, days and nodes by case id and title, so a title
 * must not occur twice in a case. Nodes and schedules must exist in the firm before makeTasks
 * runs.
 */
import { lawsuits } from '../../src/api/case-enums.ts'
import dayjs from 'dayjs'
import { ScheduleCategory, ScheduleType } from '../../src/api/schedule-record.ts'
import { today } from '../area.ts'
import { workdayAgo } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { NodeTask, TaskFile } from '../records/program.ts'
import type { Schedule } from '../records/schedules.ts'
import { notAccepted } from './cases.ts'

/** The nodes of each stage with their tasks: "+" begins a part of the task before, "*" ends one with a result. */
const programs: Record<string, Record<string, string>> = {
  侦查: { 会见: '办理会见手续 首次会见并制作笔录', 强制措施: '申请取保候审* 与办案机关沟通案情' },
  审查起诉: { 阅卷: '复制案卷材料 制作阅卷笔录', 辩护意见: '提交法律意见书 +核实证据疑点' },
  一审: {
    立案: '准备立案材料 +起草起诉状 +核对主体资料 缴纳诉讼费 领取受理通知书',
    保全: '准备担保材料 提供财产线索',
    庭前准备: '申请调查取证* 整理质证意见 制作庭审提纲',
    开庭: '确认证人到庭 提交代理词',
    裁判: '领取裁判文书 告知上诉期限',
  },
  二审: { 上诉: '起草上诉状 缴纳上诉费', 二审审理: '提交新证据 参加询问 提交二审代理词' },
  执行: { 申请执行: '提交执行申请书 核实可供执行的财产', 执行到账: '核对执行款' },
  仲裁: {
    仲裁申请: '起草仲裁申请书 缴纳仲裁费 选定仲裁员',
    仲裁审理: '提交仲裁证据 参加仲裁庭审 领取裁决书',
  },
  行政复议: { 复议申请: '起草复议申请书 提交复议材料*', 复议审理: '查阅答复材料 参加复议听证' },
}

/** Where the tasks belong that somebody of the team has added. */
const added: Record<string, string> = {
  提交证据目录及副本: '庭前准备',
  申请财产保全: '保全',
  领取开庭传票: '庭前准备',
}

/** Years of work on a building site: the longest list of the firm. */
const buildingCase = 5002
/**
 * The number keeps the titles apart, as equal ones would fall together in the maps. The titles
 * hold no space because nodePlans splits there.
 */
const siteRecords = Array.from({ length: 600 }, (_, index) => `核对第${index + 1}号工程量签证单`).join(' ')

/**
 * One task of a case before it has an id; step is the code of the stage to which its node belongs.
 */
interface Plan {
  each: Case
  step: number
  node: string
  title: string
  /** The task of which it is a part. */
  whole?: string
  needs_result: boolean
}

/**
 * A part does not replace the last whole task, so several parts in a row share one: both tasks
 * with "+" under 立案 belong to 准备立案材料. A text must therefore begin with a whole task. The marks are
 * cut from the title, and "*" sets needs_result.
 */
function nodePlans(node: Pick<Plan, 'each' | 'step' | 'node'>, text: string): Plan[] {
  let last = ''
  return text.split(' ').map((task) => {
    const title = task.replace(/^\+|\*$/g, '')
    const isPart = task.startsWith('+')
    if (!isPart) last = title
    return { ...node, title, needs_result: task.endsWith('*'), ...(isPart && { whole: last }) }
  })
}

/**
 * Only the first two stages of the category are planned. A stage whose name has no program adds
 * nothing, since spreading undefined is harmless. The building case gets its records as the last
 * node of its first stage.
 */
function plansOf({ agencySteps }: Firm, each: Case): Plan[] {
  return agencySteps[each.category_id].slice(0, 2).flatMap(({ code: step, name }, index) => {
    const extra = each.id === buildingCase && !index && { 签证核对: siteRecords }
    return Object.entries({ ...programs[name], ...extra }).flatMap(([node, text]) =>
      nodePlans({ each, step, node }, text),
    )
  })
}

const lawsuitsOf = ({ cases }: Firm) => cases.filter(({ category_id }) => lawsuits.includes(category_id))

/** What is done follows from how far the case has come; once it is registered, its first node is. */
function progressOf({ register_time, end_case_time, complete }: Case, plans: Plan[]) {
  const current = plans.filter(({ step }) => step === plans[0].step).length
  // The percentage counts for the first stage only, while an ended case has the tasks of both
  // stages done. With the 14 tasks of 一审 and complete at 50, 7 are done.
  const done = end_case_time ? plans.length : Math.floor((current * complete) / 100)
  const first = plans.filter(({ node }) => node === plans[0].node).length
  // Registration lifts a low count to the whole first node: at 10 percent of 14 tasks only 1 would
  // be done, but the 5 of 立案 are.
  return { first, done: register_time ? Math.max(first, done) : done }
}

/** The next task is due soon. */
export const programSchedules = (firm: Firm) =>
  lawsuitsOf(firm).flatMap((each) => {
    const plans = plansOf(firm, each)
    const { done } = progressOf(each, plans)
    const isRunning = !each.end_case_time && !notAccepted.includes(each.status)
    // The remainder spreads the due times over 3 to 11 days from today, at 18:00. Case 5001 leaves
    // 6 and is due in 9 days.
    const due = dayjs()
      .add(3 + (each.id % 9), 'day')
      .startOf('day')
      .hour(18)
      .unix()
    return plans.map(({ title }, index): Omit<Schedule, 'id'> => {
      // Tasks go round the team in turn, starting with its first member.
      const admin_ids = [each.team[index % each.team.length].admin_id]
      // As done is a count, it is also the index of the first open task. Only that one gets a
      // time, and 0 stands for none.
      const time = isRunning && index === done ? due : 0
      return {
        category: ScheduleCategory.Task,
        type: ScheduleType.Business,
        title,
        is_all_day: false,
        start: time,
        end: time,
        duration_set: 0,
        repeat_set: 0,
        remind_nodes: [],
        place: '',
        remark: '',
        relate_id: each.id,
        admin_ids,
        creator_id: each.team[0].admin_id,
        quiet_until: 0,
        finished: index < done ? { '': admin_ids } : {},
        removed: [],
      }
    })
  })

/**
 * Serves for node names as well as task titles, which are kept in separate maps.
 */
const nodeKey = (project_id: number, node: string) => `${project_id} ${node}`

/** The first node leads from the engagement to the registration, the others go on from there. */
function finishDays(firm: Firm, each: Case) {
  const { accept_time, register_time, end_case_time } = each
  const plans = plansOf(firm, each)
  const { first, done } = progressOf(each, plans)
  // Finds the day at a share of the way between two others, as a count of days before today. From
  // 100 days ago until 40 days ago, a share of 0.5 passes 30 days, so workdayAgo is given 70.
  const dayAt = (from: string, until: string, share: number) => {
    const gone = Math.round(dayjs(until).diff(from, 'day') * share)
    return workdayAgo(firm, dayjs().diff(from, 'day') - gone, from)
  }
  return plans.slice(0, done).map(({ title, whole = title }): [string, string] => {
    // A task is done together with its last part.
    const place = 1 + plans.findLastIndex((plan) => (plan.whole ?? plan.title) === whole)
    // With 5 tasks in the first node and 9 done, places 6 to 9 fall at 1/5 to 4/5 of the time
    // since registration. The one added to the divisor leaves a gap after the last.
    const day =
      place > first
        ? dayAt(register_time, end_case_time || today(), (place - first) / (done - first + 1))
        : dayAt(accept_time, register_time, place / first)
    return [nodeKey(each.id, title), day]
  })
}

/** When the first task was done of a stage that is over. */
export function begunOn(firm: Firm, each: Case, step: number) {
  // The place fits both lists because finishDays keeps the order of plansOf. It stops at the last
  // finished task, so a stage not yet begun would have no entry to read.
  const place = plansOf(firm, each).findIndex((plan) => plan.step === step)
  return finishDays(firm, each)[place][1]
}

function makeTasks(firm: Firm): NodeTask[] {
  const nodes = new Map(firm.programNodes.map((node) => [nodeKey(node.project_id, node.name), node.id]))
  const plans = new Map(
    lawsuitsOf(firm)
      .flatMap((each) => plansOf(firm, each))
      .map((plan) => [nodeKey(plan.each.id, plan.title), plan]),
  )
  const days = new Map(lawsuitsOf(firm).flatMap((each) => finishDays(firm, each)))
  // Filled while the tasks are made, so that a part can find the id of its whole. The whole must
  // come earlier in the schedules.
  const ids = new Map<string, number>()
  const schedules = firm.schedules.filter(({ category }) => category === ScheduleCategory.Task)
  return schedules.map(({ id: schedule_id, title, relate_id }, index) => {
    const id = 30_001 + index
    ids.set(nodeKey(relate_id, title), id)
    const plan = plans.get(nodeKey(relate_id, title))
    // A planned false stands, for only a task without a plan reaches the comparison with the
    // title.
    const needs_result = plan?.needs_result ?? title === '申请财产保全'
    const finish_time = days.get(nodeKey(relate_id, title)) ?? ''
    // The prefix 提交 is two characters long, which slice(2) later cuts off to name the file.
    const hasFile = relate_id === firstCase && title.startsWith('提交')
    return {
      id,
      schedule_id,
      node_id: nodes.get(nodeKey(relate_id, plan?.node ?? added[title]))!,
      pid: plan?.whole ? ids.get(nodeKey(relate_id, plan.whole))! : 0,
      is_from_temp: !!plan,
      applies: true,
      needs_result,
      result_status: needs_result && finish_time ? 1 : 0,
      result_time: needs_result ? finish_time : '',
      finish_time,
      is_send: /^(提交|领取)/.test(title),
      external_name: title,
      external_desc: '',
      files: hasFile ? [makeTaskFile(firm, title.slice(2))] : [],
    }
  })
}

const firstCase = 5001

function makeTaskFile(firm: Firm, title: string): TaskFile {
  const filename = `${title}.docx`
  // Takes the first type on the third level of the tree, so the first branch must reach that deep.
  const [type] = firm.docTypes[0].children![0].children!
  return { file: keep(firm, makeFile(filename, [title], 1), filename), category_id: type.value, sync: false }
}

const seed: Seed = {
  programNodes: (firm) =>
    lawsuitsOf(firm)
      .flatMap((each) => {
        // The map leaves one entry for each node, in the order of its first task. A name used in
        // both stages would merge into one node.
        const steps = new Map(plansOf(firm, each).map(({ node, step }) => [node, step]))
        return [...steps].map(([name, step]) => ({ project_id: each.id, step, name }))
      })
      .map((node, index) => ({ id: 40_001 + index, ...node, external_name: node.name, applies: true })),
  nodeTasks: makeTasks,
}
export default seed
