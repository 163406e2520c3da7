/*
 * Lists the court stages of a case and lets them be edited or started. Calls for a single stage
 * find it by id, open its case for the caller and, for a write, ask stageActions whether the step
 * is allowed; change then checks the form, passes the times to setHearing and stores the rest on
 * the stage. Writes run inside amend, with a log entry after it. Hearing times are not stored by
 * the code here but read through hearingTimes.
 */
import type {
  BenchMember,
  LawsuitParty,
  LawsuitStage as StageRow,
  LawsuitStageForm,
} from '../../src/api/case-tabs-record.ts'
import { AGENCY_STEP_ENUM } from '../../src/api/case-enums.ts'
import { amend } from '../rules/amendments.ts'
import { refuse } from '../answer.ts'
import { paged, records, rowOf, textOf, type Caller, type Calls } from '../area.ts'
import { actionsOf, logActivity, openCase, optionName, stagesOf } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { hearingTimes, setHearing, type SentStage } from '../rules/hearings.ts'
import type { Case } from '../records/cases.ts'
import { stageStatus, type LawsuitStage } from '../records/lawsuit-stages.ts'
import type { Person } from '../records/people.ts'

const { underWay, waiting, over } = stageStatus
const statusTexts = { [underWay]: '进行中', [waiting]: '未启动', [over]: '已终结' }
const mostBenchMembers = 6

/**
 * The step has to be among those of the case's category: callers read name and children from the
 * result straight away.
 */
const stepOf = ({ agencySteps }: Firm, { category_id }: Case, stage: LawsuitStage) =>
  agencySteps[category_id].find(({ code }) => code === stage.step)!

/** One stage runs at a time, and a later one starts when those before it are over. */
function stageActions(firm: Firm, me: Person, each: Case, stage: LawsuitStage) {
  const stages = stagesOf(firm, each)
  // With over, waiting, waiting the second is next and the third is not; with over, underWay,
  // waiting nothing can start. Rows are compared as objects, so stagesOf must hand out those of
  // lawsuitStages.
  const isNext = stages.find(({ status }) => status !== over) === stage
  const mayChange = !!actionsOf(firm, me, each).change
  return {
    edit_step: mayChange && stage.status === underWay,
    start_step: mayChange && stage.status === waiting && isNext,
  }
}

function parties(firm: Firm, each: Case, stage: LawsuitStage, ids: number[]): LawsuitParty[] {
  const { children } = stepOf(firm, each, stage)
  return ids.map((id) => {
    // A client without a known position leaves this undefined, and both position fields become
    // empty strings.
    const position = children.find(({ code }) => code === stage.positions[id])
    return {
      id,
      name: rowOf(firm.clients, id).name,
      lawsuit_position: position?.code ?? '',
      lawsuit_position_text: position?.name ?? '',
    }
  })
}

/**
 * The type's text is added on reading, since change stores only its code.
 */
const bench = (firm: Firm, stage: LawsuitStage): BenchMember[] =>
  stage.bench.map((member) => ({
    ...member,
    court_member_type_text: optionName(firm, 'court_member_type', member.court_member_type),
  }))

function stageRow(firm: Firm, me: Person, each: Case, stage: LawsuitStage): StageRow {
  const { id, status, site, site_case_number } = stage
  return {
    id,
    agency_step: stepOf(firm, each, stage).name,
    status,
    status_text: statusTexts[status],
    ...hearingTimes(firm, stage),
    client_list: parties(firm, each, stage, each.client_ids),
    site,
    site_type_text: site,
    site_case_number,
    juror_info: bench(firm, stage),
    button_option: stageActions(firm, me, each, stage),
  }
}

/** A stage with its case, whose inside the caller may see. */
function openStage(firm: Firm, me: Person, id: unknown) {
  const stage = rowOf(firm.lawsuitStages, Number(id))
  return { stage, each: openCase(firm, me, stage.project_id) }
}

/** The positions that were chosen for the parties of one side. */
function chosenPositions(
  firm: Firm,
  each: Case,
  stage: LawsuitStage,
  ids: number[],
  sent: unknown,
  missing: string,
) {
  const { children } = stepOf(firm, each, stage)
  const entries = records(sent)
  return ids.map((id) => {
    // No entry for a client gives NaN, which equals no code, so a missing choice and an unknown
    // one are refused alike.
    const code = Number(entries.find((entry) => Number(entry.id) === id)?.lawsuit_position)
    return [id, children.some((position) => position.code === code) ? code : refuse(missing)]
  })
}

/** Takes over what the editor sends. */
function change(caller: Caller, each: Case, stage: LawsuitStage, body: SentStage) {
  const { firm } = caller
  const { client_ids, opposite_client_ids } = each
  // Both sides share one map by client id; were an id on both, the opposite side's position would
  // stand.
  const positions = Object.fromEntries([
    ...chosenPositions(firm, each, stage, client_ids, body.client_list, '当事人诉讼地位不能为空'),
    ...chosenPositions(
      firm,
      each,
      stage,
      opposite_client_ids,
      body.opposite_client_list,
      '其他当事人诉讼地位不能为空',
    ),
  ])
  const site = textOf(body.site) || refuse('请选择办案单位')
  const members = records(body.juror_info)
  // Rows are counted as sent, blank ones too: 6 pass, 7 are refused.
  if (members.length > mostBenchMembers) refuse(`合议庭成员最多只能添加${mostBenchMembers}个`)
  // Has to come before the assignment: stage still holds its former site here while body carries
  // the new one, and a throw over the times leaves the fields below unchanged.
  setHearing(caller, each, stage, body)
  // Types and ids that are no number become 0. A bench row with neither type nor name is dropped;
  // one of the two keeps it.
  Object.assign(stage, {
    positions,
    site,
    site_case_number: textOf(body.site_case_number),
    bench: members
      .map(({ court_member_type, id, name }) => ({
        court_member_type: Number(court_member_type) || 0,
        id: Number(id) || 0,
        name: textOf(name),
      }))
      .filter(({ court_member_type, name }) => court_member_type || name),
  })
}

export const calls: Calls = {
  '/api/project/get_agency_step_list_for_app'(body, { firm, me }) {
    const each = openCase(firm, me, body.id)
    return paged(stagesOf(firm, each), body, (stage) => stageRow(firm, me, each, stage))
  },
  '/api/project/get_agency_step_option'({ id }, { firm, me }) {
    const { stage, each } = openStage(firm, me, id)
    // Compared with whether a name holds 仲裁: arbitration gets just those names, other steps just
    // the rest.
    const isArbitration = stage.step === AGENCY_STEP_ENUM.Arbitration
    return {
      lawsuit_position_list: stepOf(firm, each, stage).children,
      court_member_type_list: firm.options.court_member_type.filter(
        ({ name }) => name.includes('仲裁') === isArbitration,
      ),
    }
  },
  '/api/project/edit_agency_step_info_for_app'({ id }, { firm, me }): LawsuitStageForm {
    const { stage, each } = openStage(firm, me, id)
    const { site, site_case_number } = stage
    return {
      agency_step: stepOf(firm, each, stage).name,
      client_list: parties(firm, each, stage, each.client_ids),
      opposite_client_list: parties(firm, each, stage, each.opposite_client_ids),
      site,
      site_case_number,
      ...hearingTimes(firm, stage),
      juror_info: bench(firm, stage),
    }
  },
  '/api/project/edit_agency_step_for_app'(body, caller) {
    const { firm, me } = caller
    const { stage, each } = openStage(firm, me, body.id)
    // The same test that sets the button, so a request for a stage that is over or waiting is
    // refused.
    if (!stageActions(firm, me, each, stage).edit_step) refuse('该诉讼程序当前不能编辑')
    amend(firm, each, () => change(caller, each, stage, body))
    logActivity(firm, me, each.id, { title: `编辑了${stepOf(firm, each, stage).name}程序` })
  },
  '/api/project/start_agency_step'(body, caller) {
    const { firm, me } = caller
    const { stage, each } = openStage(firm, me, body.id)
    if (!stageActions(firm, me, each, stage).start_step) refuse('该诉讼程序当前不能启动')
    amend(firm, each, () => {
      change(caller, each, stage, body)
      // Set last, so a form that change refuses leaves the stage waiting.
      stage.status = underWay
    })
    logActivity(firm, me, each.id, { title: `启动了${stepOf(firm, each, stage).name}程序` })
  },
}
