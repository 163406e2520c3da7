/*
 * Works out the sums of a claim, the first fault that keeps it from being sent, and the data that
 * goes out. The sums steer the rest: whether something is left after the advances decides if
 * another payee has to be complete and if his details are sent. Callers are expected to ask
 * claimFault first, since sentClaim checks nothing.
 */
import type { MoneyClaim, PurchaseEntry } from '@/api/application-record'
import { cents, sum, sumAmounts } from '@/utils/money'
import { Reg } from '@/utils/reg'
import { another, expenses, type ClaimForm } from './claim-form'

/** Of so many pieces, to the cent. */
export const priceOf = ({ num, amount }: PurchaseEntry) => ((Number(num) || 0) * cents(amount)) / 100

/** What is applied for, what was paid in advance and what is left to pay. */
export function sumsOf({ son_type, info, fee_info, advances }: ClaimForm) {
  // Only the list that son_type points to is added up; the other may still hold entries from
  // before a switch. Three pieces at 0.10 and one at 1299.70 make 1300.
  const total =
    son_type === expenses ? sumAmounts(info.flatMap((entry) => entry.fee_info)) : sum(fee_info.map(priceOf))
  const offset = sum(advances.map(({ wait_deal_amount }) => wait_deal_amount))
  // Advances may exceed the claim: 1300 less 2000.50 would be negative, so what is left stops at
  // 0.
  return { total, offset, left: Math.max(sum([total, -offset]), 0) }
}

/** What advances cover is paid to nobody. */
const paysAnother = (form: ClaimForm) =>
  form.receive_type === another && (!form.advances.length || sumsOf(form).left > 0)

/** The application as it goes out. */
export function sentClaim(
  form: ClaimForm,
  isClaim: boolean,
  attachments: MoneyClaim['attachments'],
): MoneyClaim {
  const { son_type, info, fee_info, remark, department, advances } = form
  const { receive_type, receive_name, bank_name, bank_account } = form
  const payee = { receive_name, bank_name, bank_account }
  // An advance goes out with both lists and with the payee as entered, since there is nothing to
  // set off against it.
  if (!isClaim) return { son_type, info, fee_info, remark, attachments, receive_type, ...payee }
  // A claim carries just the list it uses. With advances, the receive type stays only if another
  // payee still gets money; otherwise it is an empty string. Spreading false adds nothing, so the
  // bank details are then absent and not blank.
  return {
    son_type,
    ...(son_type === expenses ? { info } : { fee_info }),
    remark,
    attachments,
    undertake_department_id: department?.id,
    payout_ids: advances.map(({ id }) => id),
    receive_type: advances.length && !paysAnother(form) ? '' : receive_type,
    ...(paysAnother(form) && payee),
  }
}

/**
 * Finds the first entry that is not filled in. Its position is told only when there are several,
 * so a lone entry reads 申请项 and the second of two 第2项申请项. The model and the storage place are
 * demanded for claims, not for advances.
 */
function itemFault({ son_type, info, fee_info }: ClaimForm, isClaim: boolean) {
  const isExpense = son_type === expenses
  const entries = isExpense
    ? info.map((entry) => entry.fee_info.every(({ use, amount }) => use && amount))
    : fee_info.map(
        ({ purchase_plan_id, num, amount, model, storage_place }) =>
          purchase_plan_id && num && amount && (!isClaim || (model && storage_place)),
      )
  const faulty = entries.findIndex((isFull) => !isFull)
  if (faulty < 0) return undefined
  const item = entries.length > 1 ? `第${faulty + 1}项申请项` : '申请项'
  return `${item}${isExpense ? '的用途或金额' : '内容'}不能为空`
}

function payeeFault(form: ClaimForm) {
  // Bank details of a payee who gets nothing are not looked at, even if they are half filled in.
  if (!paysAnother(form)) return undefined
  const { receive_name, bank_name, bank_account } = form
  if (!receive_name) return '收款人名称不能为空'
  if (!bank_name) return '开户行不能为空'
  // The whole name has to fit the pattern; one with a space between two Chinese words is refused.
  if (!Reg.Chinese.test(bank_name)) return '开户行必须输入中文'
  if (!bank_account) return '银行账号不能为空'
}

/** What is still missing, in the order in which it is told. */
export function claimFault(form: ClaimForm, isClaim: boolean, fileCount: number) {
  // Only the first fault is returned, so the payee is not judged until the items, department,
  // reason and files are in order.
  const fault = itemFault(form, isClaim)
  if (fault) return fault
  if (isClaim && !form.department) return '承担方式不能为空'
  if (!form.remark) return '事由不能为空'
  if (!fileCount) return '附件不能为空'
  return payeeFault(form)
}
