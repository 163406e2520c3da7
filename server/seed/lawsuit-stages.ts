/*
 * Derives the steps that each category of lawsuit can go through, and the stages that the firm's
 * cases have in them. A table of names yields `agencySteps`, with codes for steps and positions;
 * `lawsuitStages` reads those back from the firm, so the steps must be seeded before the stages. A
 * stage's status decides how much it holds: one that still waits has no positions, site, number or
 * bench.
 */
import { AGENCY_STEP_ENUM, CATEGORY_ENUM, lawsuits } from '../../src/api/case-enums.ts'
import type { Firm, Seed } from '../firm.ts'
import { unusualFees, type Case } from '../records/cases.ts'
import { stageStatus, type LawsuitStage } from '../records/lawsuit-stages.ts'
import { notAccepted } from './cases.ts'
import { begunOn } from './program.ts'

const { Civil, Criminal, Administration, CommercialArbitration, LaborArbitration } = CATEGORY_ENUM
const { AdministrationReconsideration } = CATEGORY_ENUM

/** The client's position stands first, the opponent's second. */
const steps: Record<number, Record<string, string>> = {
  [Civil]: {
    一审: '原告 被告 第三人',
    二审: '上诉人 被上诉人 原审第三人',
    再审: '再审申请人 再审被申请人',
    执行: '申请执行人 被执行人',
  },
  [Criminal]: {
    侦查: '犯罪嫌疑人 被害人',
    审查起诉: '犯罪嫌疑人 被害人',
    一审: '被告人 被害人',
    二审: '上诉人 被害人',
  },
  [Administration]: { 一审: '原告 被告 第三人', 二审: '上诉人 被上诉人' },
  [CommercialArbitration]: { 仲裁: '申请人 被申请人', 执行: '申请执行人 被执行人' },
  [LaborArbitration]: { 仲裁: '申请人 被申请人', 一审: '原告 被告' },
  [AdministrationReconsideration]: { 行政复议: '申请人 被申请人 第三人' },
}

/**
 * Each position once; its place here plus one is its code, so a position shared by several steps
 * has one code throughout. Integer keys are walked in ascending order, so the codes follow the
 * category numbers and not the order written above. A new position can shift the codes after it.
 */
const positions = [
  ...new Set(Object.values(steps).flatMap((each) => Object.values(each).join(' ').split(' '))),
]

/**
 * A step keeps its code across categories: 一审 is 11 in a civil, a criminal and a labour case
 * alike. The tables of authorities and courts below rely on this.
 */
const codes: Record<string, number> = {
  侦查: 1,
  审查起诉: 2,
  一审: 11,
  二审: 12,
  再审: 13,
  执行: 14,
  仲裁: AGENCY_STEP_ENUM.Arbitration,
  行政复议: 31,
}

const authorities: Record<number, string> = {
  [codes.侦查]: '杭州市公安局云畈区分局',
  [codes.审查起诉]: '杭州市云畈区人民检察院',
  [codes.一审]: '杭州市云畈区人民法院',
  [codes.二审]: '杭州市中级人民法院',
  [codes.再审]: '浙江省高级人民法院',
  [codes.执行]: '杭州市云畈区人民法院',
  [codes.仲裁]: '杭州仲裁委员会',
  [codes.行政复议]: '杭州市云畈区人民政府',
}

/** How a court numbers its civil cases, and who hears them there. */
const courts: Record<number, { number: string; judges: string[] } | undefined> = {
  [codes.一审]: { number: '浙0199民初', judges: ['许承安', '梁若初', '周既明', '方怀瑜'] },
  [codes.二审]: { number: '浙01民终', judges: ['赵予宁', '孙知远', '陶景和', '严以清'] },
  [codes.执行]: { number: '浙0199执', judges: ['邹亦凡', '傅清源', '柯静言'] },
}

const blank = { positions: {}, site: '', site_case_number: '', bench: [] }

/** Its first instance is over, and the appeal can be started. */
const buildingCase = 5002

/** The first stage is under way until the case ends. */
function statusOf({ id, status, end_case_time }: Case, index: number) {
  // Asked first, because the end of a case closes its later stage as well, which the next check
  // would leave waiting.
  if (end_case_time) return stageStatus.over
  // Any stage but the first waits, and so does the first while the case isn't accepted.
  if (index || notAccepted.includes(status)) return stageStatus.waiting
  return id === buildingCase ? stageStatus.over : stageStatus.underWay
}

function makeStages(firm: Firm, each: Case): Omit<LawsuitStage, 'id'>[] {
  // A case has its first two steps, or one if its id leaves 2 when divided by 3 and `unusualFees`
  // has no `receive_list` for it. 5002 leaves 1 and so has two. `slice` copes with a category that
  // has a single step.
  const engaged = each.id % 3 === 2 && !unusualFees[each.id]?.receive_list ? 1 : 2
  return firm.agencySteps[each.category_id].slice(0, engaged).map((step, index) => {
    const status = statusOf(each, index)
    const stage = { project_id: each.id, step: step.code, status }
    if (status === stageStatus.waiting) return { ...stage, ...blank }
    // Relies on the order within the table: the client's side gets the first position, the
    // opponents the second, and a third is given to nobody.
    const [own, other] = step.children
    // A step without a listed court, such as 仲裁, falls back to an empty number and no judges,
    // which leaves the case number and the bench empty.
    const { number, judges } = courts[step.code] ?? { number: '', judges: [] }
    // In an administrative case 浙0199民初 turns into 浙0199行初; a number without 民 stays as it is.
    const kind = each.category_id === Administration ? '行' : '民'
    // The case number takes its year from the first four characters, so both sources must begin
    // with the year.
    const begun = index ? begunOn(firm, each, step.code) : each.register_time
    // Labour and commercial arbitration share one step code, so `authorities` alone can't tell
    // their sites apart.
    const isLabour = each.category_id === LaborArbitration && step.code === codes.仲裁
    // The case id picks where in the list of judges the bench starts, and the remainder wraps
    // round. With four judges, 5002 starts at place 2 and takes places 2, 3 and 0.
    return {
      ...stage,
      positions: Object.fromEntries([
        ...each.client_ids.map((id) => [id, own.code]),
        ...each.opposite_client_ids.map((id) => [id, other.code]),
      ]),
      site: isLabour ? '杭州市劳动人事争议仲裁委员会' : authorities[step.code],
      site_case_number: number && `（${begun.slice(0, 4)}）${number.replace('民', kind)}${each.id}号`,
      // The first one presides.
      bench: judges.slice(0, 3).map((_, place) => ({
        court_member_type: place ? 2 : 1,
        id: 0,
        name: judges[(each.id + place) % judges.length],
      })),
    }
  })
}

const seed: Seed = {
  agencySteps: () =>
    Object.fromEntries(
      Object.entries(steps).map(([category, names]) => [
        category,
        Object.entries(names).map(([name, parties]) => ({
          code: codes[name],
          name,
          children: parties.split(' ').map((party) => ({ code: positions.indexOf(party) + 1, name: party })),
        })),
      ]),
    ),
  // The filter comes first because `makeStages` would throw on a category that has no steps. Ids
  // are given after flattening, so they run on from 5501 across all cases.
  lawsuitStages: (firm) =>
    firm.cases
      .filter(({ category_id }) => lawsuits.includes(category_id))
      .flatMap((each) => makeStages(firm, each))
      .map((stage, index) => ({ id: 5501 + index, ...stage })),
}
export default seed
