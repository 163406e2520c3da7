/*
 * Fills the forms for closing a case, closing one step of it, archiving it and renewing it. Each
 * filler is a pair of functions given to fromSent: the first makes a sample application from the
 * case, the second turns an application body into the form. The two must agree on how files are
 * named, which differs: ending and renewing send lists with urls, a closed step sends one url, and
 * archiving sends a file id. The case is looked up again in both halves through caseOf.
 */
import type {
  ArchiveApproval,
  CaseEndBody,
  EndStepBody,
  RenewalApproval,
  RenewalTerms,
} from '../../../src/api/approval-case-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import { yuan } from '../../../src/utils/money.ts'
import { records } from '../../area.ts'
import { editInfo, feePart, filesOf, memberData } from '../case-edit-info.ts'
import { baseInfo } from '../case-info.ts'
import { storedFile } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { SentFor } from '../../records/approvals.ts'
import { labelOf, leavesOf } from '../options.ts'
import { feeTerms } from '../case-fees.ts'
import { caseOf, cardOf, contractOf, summary } from './cases.ts'
import { attach, day, fromSent, text } from './form.ts'

/**
 * Finds a document type's value by its exact label among the leaves of the tree. The label must
 * exist there, or reading value throws.
 */
const typeOf = ({ docTypes }: Firm, name: string) =>
  leavesOf(docTypes).find(({ label }) => label === name)!.value

/** The documents that end a case, each with its type and the day on which it took effect. */
export const endDocuments = (firm: Firm, { attachments }: SentFor<'project_approve_end'>) =>
  records(attachments).flatMap(({ category_id, date, url }) => {
    // A url without a stored file drops the whole entry, since flatMap flattens the empty list
    // away. Three documents with one unknown url therefore give two entries.
    const file = storedFile(firm, url)
    const category_name = labelOf(firm.docTypes, Number(category_id))
    return file
      ? {
          category_id: Number(category_id),
          category_name,
          date: text(date),
          file: { ...file, category_name },
        }
      : []
  })

const end = fromSent<ApprovalWith<CaseEndBody>, 'project_approve_end'>(
  (firm, approval) => {
    const { name } = caseOf(firm, approval)
    // plan_reduce_amount is empty here, and the form then shows empty text instead of passing it
    // to yuan. The category ids are looked up by label, so both labels must be present in
    // firm.docTypes.
    return {
      finish_digest: '诉讼请求大部分得到支持，判决已生效',
      end_exp: '证据目录按争议焦点编排，庭审效率明显提高',
      plan_reduce_amount: '',
      remark: '',
      attachments: [
        {
          category_id: typeOf(firm, '判决书'),
          date: day(-12),
          url: attach(firm, '民事判决书.pdf', name).url,
        },
        { category_id: typeOf(firm, '证明'), date: day(-3), url: attach(firm, '生效证明.pdf', name).url },
      ],
    }
  },
  (firm, sent, approval) => ({
    body: {
      ...summary(firm, caseOf(firm, approval)),
      approve_info: [
        { field: 'finish_digest', label: '业务摘要', value: text(sent.finish_digest) },
        { field: 'end_exp', label: '结案心得', value: text(sent.end_exp) },
        {
          field: 'plan_reduce_amount',
          label: '执行回款金额',
          value: sent.plan_reduce_amount ? yuan(text(sent.plan_reduce_amount)) : '',
        },
      ],
      attachment_info: endDocuments(firm, sent).map(({ file, date }) => ({ ...file, date })),
      remark: text(sent.remark),
    },
  }),
)

/**
 * One url stands for the single document here, not a list as in the final closing. The form still
 * wants a list, so the file is wrapped in an array that becomes empty when nothing is stored under
 * the url.
 */
const endStep = fromSent<ApprovalWith<EndStepBody>, 'project_approve_end_step'>(
  (firm, approval) => ({
    attachments: attach(firm, '民事裁定书.pdf', caseOf(firm, approval).name).url,
    category_id: typeOf(firm, '裁定书'),
    remark: '对方已撤回上诉',
  }),
  (firm, { attachments, category_id, remark }, approval) => ({
    body: {
      ...summary(firm, caseOf(firm, approval)),
      attachment_label: '司法文书',
      attachment_info: [storedFile(firm, attachments)].flatMap((file) =>
        file ? { ...file, category_name: labelOf(firm.docTypes, Number(category_id)) } : [],
      ),
      remark: text(remark),
    },
  }),
)

const archive = fromSent<ArchiveApproval, 'project_approve_archive'>(
  (firm, approval) => {
    // The file's id is sent, not its url, because the form half searches firm.files by id.
    const { name, number } = caseOf(firm, approval)
    return { attachments: attach(firm, '卷宗扫描件.pdf', name, number).id, remark: '原件已送档案室' }
  },
  (firm, { attachments, remark }, approval) => {
    const each = caseOf(firm, approval)
    // cardOf comes after baseInfo, so its four fields win where both have them. An id that matches
    // no file leaves attachments_info undefined.
    return {
      ...baseInfo(firm, each),
      ...cardOf(firm, each),
      attachments_info: firm.files.find(({ id }) => id === Number(attachments)),
      remark: text(remark),
    }
  },
)

const renewal = fromSent<RenewalApproval, 'project_approve_renewal'>(
  (firm, approval) => {
    const each = caseOf(firm, approval)
    const { admin_list, contractor, ...form } = editInfo(firm, each)
    const contract = attach(firm, '常年法律顾问合同（续签）.pdf', each.name)
    // The new term starts on the day the present one ends and runs to day(380). pay_mode is null
    // unless feePart brings its own, as it is spread afterwards. With is_norm 0 the attached
    // contract is used and no standard one is made.
    return {
      admin_list,
      contractor,
      pay_mode: null,
      ...feePart(form),
      start_end_time: [each.start_end_time[1], day(365 + 15)],
      is_norm: 0,
      contract: [{ url: contract.url, paper_copies: 2 }],
      remark: '客户对上一年度服务满意',
    }
  },
  (firm, sent, approval, applicant) => {
    const each = caseOf(firm, approval)
    const form = editInfo(firm, each)
    // These come from the application, while form holds the case as it stands; mixing them up
    // would show the old team as the renewed one.
    const { admin_list, contractor, is_norm, paper_copies } = sent as RenewalTerms
    const files = filesOf(sent.contract, ({ url }) => storedFile(firm, url))
    // The sent fee appears twice: through feeTerms beside the term dates, and as plain fields
    // within data. memberData expects roles, so project_role_ids is renamed on the way, and a
    // missing mandate counts as 0. For the contract, sent is spread over form, so renewed terms
    // replace present ones and the rest is kept. paper_copies is included just for a standard
    // contract.
    return {
      ...cardOf(firm, each),
      project_id: each.id,
      mandator_client_list: form.mandator_client_list,
      renewal_info: {
        ...feeTerms(firm, feePart(sent)),
        start_end_time: sent.start_end_time as string[],
        data: {
          ...feePart(sent),
          admin_list: (admin_list ?? []).map(({ admin_id, project_role_ids: roles, mandate }) =>
            memberData(firm, { admin_id, roles, mandate: Number(mandate) || 0 }),
          ),
          contractor,
          is_norm,
          ...(Number(is_norm) === 1 && { paper_copies }),
        },
        contract_info: contractOf(firm, applicant, { ...form, ...sent }, files, approval),
      },
      remark: text(sent.remark),
    }
  },
)

export const caseEnds = {
  project_approve_renewal: renewal,
  project_approve_end: end,
  project_approve_end_step: endStep,
  project_approve_archive: archive,
}
