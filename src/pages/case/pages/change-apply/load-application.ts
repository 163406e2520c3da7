import { $api } from '@/api'
import type {
  ChangeApplyData,
  ChangeApprovalDetail,
  PreparedChange,
  UnwindRestartRecord,
} from '@/api/case-changes-record'
import { answerOf } from '@/api/request'
import type { ChangeCode } from './change-types'

export interface ChangeApplyParams {
  /** The case, or the refused approval. */
  id: number
  /** A refused application that is submitted again, with its case. */
  approveId?: number
  projectId?: number
  approveType?: string
  /** Where a re-submission came from. */
  category?: unknown
  /** A service order whose client wants the money back. */
  order_id?: number
}

export interface LoadedApplication {
  pageData: ChangeApplyData
  /** What is filled in already. */
  code?: ChangeCode
  change?: PreparedChange
  restartData?: UnwindRestartRecord
  form: { remark: string; extra_paper_copies?: number | null }
  /** The matter of a service order's refund is settled. */
  isOfOrder?: boolean
}

/** A refused change as the case form would prepare it. */
async function rebuiltChange(
  { id }: ChangeApplyData,
  { project_id, change_data, refund_info }: ChangeApprovalDetail,
): Promise<PreparedChange> {
  const formData = {
    ...change_data,
    new_contract: change_data.new_contract_info ?? [],
    attachments: (change_data.new_attachments_info ?? []).map((file) => ({ ...file, id: file.id! })),
    ...refund_info,
  } as PreparedChange['formData']
  const [changeList, changeRefundData] = await Promise.all([
    answerOf($api.project.getChangeInfo({ ...formData, id: project_id })),
    answerOf($api.project.editChangeInfo({ ...formData, id })),
  ])
  const touchesContract = !!formData.new_contract?.length || formData.is_norm === 1
  return { changeList, formData, changeRefundData, touchesContract }
}

const loaders: Record<string, (page: ChangeApplyData, id: number) => Promise<Partial<LoadedApplication>>> = {
  async project_approve_change(pageData, id) {
    const refused = await answerOf($api.project.detailChange({ id }))
    const { remark, extra_paper_copies } = refused
    return {
      code: 'basicInfo',
      change: await rebuiltChange(pageData, refused),
      form: { remark, extra_paper_copies },
    }
  },
  async project_approve_unwind_refund_revoke(pageData, id) {
    const refused = await answerOf($api.project.detailUnwindRefundRevokeForPC({ id }))
    return refused.order_id ? ofOrder(pageData, refused.order_id, refused) : unwinding(refused)
  },
}

const unwinding = (restartData: UnwindRestartRecord) =>
  ({ code: 'unwind_refund_revoke', restartData, form: { remark: restartData.remark } }) as const

/** The order says how its money goes back; the fee stays the case's, of which a refund can be a part. */
async function ofOrder(page: ChangeApplyData, order_id: number, refused?: UnwindRestartRecord) {
  const order = await answerOf($api.order.getCaseRefundInfo({ order_id }))
  const { refund_mode, refund_mode_text, order_refund_id } = order
  return {
    ...unwinding({ ...(refused ?? order), order_refund_id }),
    pageData: { ...page, refund_mode, refund_mode_text },
    isOfOrder: true,
  }
}

/** The case with what its application starts from. */
export async function loadApplication(params: ChangeApplyParams): Promise<LoadedApplication> {
  const { approveId, projectId, approveType = '', order_id } = params
  const id = Number(approveId ? projectId : params.id)
  const pageData = { ...(await answerOf($api.project.getApplyChange({ id }))), _projectId: id }
  return {
    pageData,
    form: { remark: '' },
    ...(approveId && (await loaders[approveType]?.(pageData, approveId))),
    ...(order_id && (await ofOrder(pageData, order_id))),
  }
}
