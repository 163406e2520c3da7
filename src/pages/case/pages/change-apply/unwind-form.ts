import type { ChangeApplyData, UnwindForm, UnwindRestartRecord } from '@/api/case-changes-record'
import { TYPE_AND_PAY_TYPE, TYPE_LIST_ENUM } from '@/api/case-enums'
import { $mapperObj } from '@/utils/plain'
import type { UploadFileItem } from '@/utils/upload-slot'

const { Unwind, Revoke, Derate } = TYPE_LIST_ENUM

/** What each kind of application calls its amount and its document. */
export const kinds: Record<number, { amount: string; document: string } | undefined> = {
  [Unwind]: { amount: '解除金额', document: '解约协议' },
  [Revoke]: { amount: '作废金额', document: '作废说明' },
  [Derate]: { amount: '减免金额', document: '减免申请书' },
}

/** The form of a case, filled with what was applied for before. */
export function emptyForm(
  { pay_type, receive_list = [] }: ChangeApplyData,
  former?: UnwindRestartRecord,
): UnwindForm {
  const form: UnwindForm = {
    type: null,
    unwind_reason_type: null,
    revoke_reason: '',
    derate_reason: '',
    amount: '',
    paper_copies: 2,
    receive_list: [],
    risk_amount: '',
    client_id: null,
    name: former?.refund_name ?? '',
    bank_name: '',
    bank_account: '',
    phone: '',
    refund_remark: '',
  }
  const stages = pay_type === TYPE_AND_PAY_TYPE.Phase ? receive_list : []
  return {
    ...$mapperObj(form, former ?? {}),
    receive_list: stages.map(({ step_id, step_name }) => ({
      step_id,
      step_name,
      amount: former?.receive_list?.find((stage) => stage.step_id === step_id)?.amount ?? '',
    })),
  }
}

/** The application as it is sent; an early end has one agreement. */
export const sentForm = (form: UnwindForm, files: UploadFileItem[]) => ({
  refund_attachments: '',
  approve_type: 'project_approve_unwind_refund_revoke',
  ...form,
  receive_list: form.receive_list.map(({ step_id, amount }) => ({ step_id, amount })),
  attachments: form.type === Unwind ? (files[0].remoteUrl ?? files[0].url) : files.map(({ id }) => ({ id })),
})
