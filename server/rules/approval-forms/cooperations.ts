/*
 * Fills the forms for setting up, changing, renewing and ending a cooperation. As with the case
 * endings, each pair given to fromSent holds a sample application and the function that turns a
 * body into the form. All four forms start from cooperationBody of the stored cooperation, so the
 * approver sees it as it stands, with the requested changes in separate fields beside it.
 */
import type {
  CooperationApproval,
  CooperationChangeApproval,
  CooperationEndApproval,
  CooperationRenewalApproval,
} from '../../../src/api/approval-project-record.ts'
import { rowOf } from '../../area.ts'
import type { Firm } from '../../firm.ts'
import type { Approval } from '../../records/approvals.ts'
import { agreements, cooperationBody, cooperationChange } from '../cooperations.ts'
import { attach, day, fromSent, text } from './form.ts'

const cooperationOf = ({ cooperations }: Firm, { project_id }: Approval) => rowOf(cooperations, project_id)

/**
 * The list has the shape in which a change or renewal sends new_contract; the renewal passes it on
 * to agreements.
 */
const agreement = (firm: Firm, filename: string, { title }: Approval) => [
  { url: attach(firm, filename, title).url, paper_copies: 2 },
]

/** What is sent stands in the cooperation itself. */
const setUp = fromSent<CooperationApproval, 'project_approve_consociation'>(
  () => ({}),
  (firm, _, approval) => {
    // Nothing is read from the application: the contract too comes from the cooperation, which is
    // why the sample is empty.
    const cooperation = cooperationOf(firm, approval)
    return {
      body: {
        ...cooperationBody(firm, cooperation),
        contract_info: agreements(firm, cooperation.contract),
      },
    }
  },
)

const change = fromSent<CooperationChangeApproval, 'project_approve_consociation_change'>(
  (firm, approval) => {
    // The clients and dates are taken out because the sample needs them in their stored form, then
    // put back so that cooperationBody receives the whole cooperation.
    const { client_ids, start_end_time, ...cooperation } = cooperationOf(firm, approval)
    const { admin_name, bid_type, department_name, number, name, digest } = cooperationBody(firm, {
      ...cooperation,
      client_ids,
      start_end_time,
    })
    // The start date stays and the end moves to day(390). The digest is the present one with a
    // clause added, so it differs from the stored text.
    return {
      admin_name,
      bid_type,
      department_name,
      number,
      name,
      client_ids,
      start_end_time: [start_end_time[0], day(390)],
      digest: `${digest}，并提供合同模板`,
      amount: '48000',
      remark: '对方已书面确认',
      new_contract: agreement(firm, '合作协议（修订）.pdf', approval),
    }
  },
  (firm, sent, approval) => {
    const cooperation = cooperationOf(firm, approval)
    // The list goes on the form as change_list, and whatever else cooperationChange returns is
    // spread in under its own names.
    const { list, ...files } = cooperationChange(firm, cooperation, sent)
    return {
      body: {
        ...cooperationBody(firm, cooperation),
        change_list: list,
        ...files,
        remark: text(sent.remark),
      },
    }
  },
)

/**
 * Sends the new end date alone; the start is not part of a renewal, and the form shows the date as
 * renewal_time next to the present term.
 */
const renewal = fromSent<CooperationRenewalApproval, 'project_approve_consociation_renewal'>(
  (firm, approval) => ({
    end_time: day(390),
    remark: '对方已书面确认',
    new_contract: agreement(firm, '续约协议.pdf', approval),
  }),
  (firm, { end_time, remark, new_contract }, approval) => ({
    body: {
      ...cooperationBody(firm, cooperationOf(firm, approval)),
      renewal_time: text(end_time),
      new_contract_info: agreements(firm, new_contract),
      remark: text(remark),
    },
  }),
)

/**
 * Needs no file, just a reason and a remark, both passed through text.
 */
const end = fromSent<CooperationEndApproval, 'project_approve_consociation_end'>(
  () => ({ revoke_reason: '对方业务调整，双方协商终止', remark: '' }),
  (firm, { revoke_reason, remark }, approval) => ({
    body: {
      ...cooperationBody(firm, cooperationOf(firm, approval)),
      revoke_reason: text(revoke_reason),
      remark: text(remark),
    },
  }),
)

export const cooperations = {
  project_approve_consociation: setUp,
  project_approve_consociation_change: change,
  project_approve_consociation_renewal: renewal,
  project_approve_consociation_end: end,
}
