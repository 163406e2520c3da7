import dayjs from 'dayjs'
import { $api } from '@/api'
import type { CaseCard, RenewalApproval, RenewalTerms } from '@/api/approval-case-record'
import type { CaseFile } from '@/api/case-form-record'
import type { CaseRenewalInfo } from '@/api/case-end-record'
import type { ClientOption } from '@/api/case-parties-record'
import { answerOf } from '@/api/request'

export interface RenewalParams {
  /** The case; a push brings it as `id` alone. */
  projectId?: number
  id: number
  approveId?: number
  /** "todo" when a reminder led here. */
  origin?: string
}

/** What the form starts from. */
export interface RenewalStart {
  record: CaseCard & { approve_type: string; mandator_client_list?: ClientOption[]; case_level?: number[] }
  terms: RenewalTerms & { contract_info?: CaseFile[] }
  period: string[]
  /** The first day that the new period may begin. */
  earliest?: string
  remark: string
}

const nextYear = (day: string) => dayjs(day).add(1, 'year').format('YYYY-MM-DD')

/** The new period begins where the present one ends; the contract has to be chosen anew. */
function fromCase(record: CaseRenewalInfo): RenewalStart {
  const { is_norm, paper_copies, contract_info, ...terms } = record
  const end = record.start_end_time?.[1]
  return { record, terms, period: end ? [end, nextYear(end)] : [], earliest: end, remark: '' }
}

function fromApplication(record: RenewalApproval): RenewalStart {
  const { data, contract_info, start_end_time = [] } = record.renewal_info
  const isStandard = data?.is_norm === 1
  return {
    record,
    terms: { ...data, contract_info: isStandard ? [] : contract_info },
    period: start_end_time,
    earliest: start_end_time[0],
    remark: record.remark ?? '',
  }
}

export const startRenewal = async (caseId: number, approveId?: number): Promise<RenewalStart> =>
  approveId
    ? fromApplication(await answerOf($api.project.getDetailRenewal({ id: approveId })))
    : fromCase(await answerOf($api.project.getApplyRenewalInfo({ id: caseId })))
