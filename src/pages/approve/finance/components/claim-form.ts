/*
 * Defines what a form for a money claim or an advance holds while it is filled in, and how such a
 * form starts. A new form comes from emptyClaim, with one blank entry ready in each list; an
 * application that came back is turned into a form by formerClaim, which lays the old values over
 * an empty one.
 */
import type {
  ExpenseEntry,
  FeeLine,
  PrepaidItem,
  PurchaseEntry,
  WalletDepartment,
} from '@/api/application-record'
import type { PayoutBody, ReimburseBody } from '@/api/approval-finance-record'

/**
 * The first two are values of son_type, the next two of receive_type.
 */
export const expenses = 1
export const purchases = 2
export const oneself = 1
export const another = 2

/**
 * Both lists exist at all times, but son_type tells which one counts: info for expenses, fee_info
 * for purchases.
 */
export interface ClaimForm {
  son_type: number
  info: ExpenseEntry[]
  fee_info: PurchaseEntry[]
  remark: string
  receive_type: number
  receive_name: string
  bank_name: string
  bank_account: string
  /** Who bears the cost. */
  department?: WalletDepartment
  /** What was paid before. */
  advances: PrepaidItem[]
}

/**
 * These are functions, not constants, so that each entry is an object of its own and typing into
 * one does not change another.
 */
export const emptyLine = (): FeeLine => ({ use: '', amount: '', abstract: '' })
export const emptyExpense = (): ExpenseEntry => ({ project_id: '', fee_info: [emptyLine()] })
export const emptyPurchase = (): PurchaseEntry => ({ num: '', amount: '' })

export const emptyClaim = (receive_type: number): ClaimForm => ({
  son_type: expenses,
  info: [emptyExpense()],
  fee_info: [emptyPurchase()],
  remark: '',
  receive_type,
  receive_name: '',
  bank_name: '',
  bank_account: '',
  advances: [],
})

/** A claim or an advance that came back, to be filled in again. */
export function formerClaim(body: PayoutBody & Partial<ReimburseBody>): ClaimForm {
  // The receive type may come back as an empty string, as it does for a claim that advances
  // covered in full. Number turns that into 0, so the form falls back to oneself with blank bank
  // details. Missing lists count as empty, and the list that son_type does not use keeps its one
  // blank entry.
  const { son_type, remark, receive_type, info = [], fee_info = [], payout_list = [] } = body
  const payee = Number(receive_type) === another ? body : undefined
  return {
    ...emptyClaim(payee ? another : oneself),
    son_type,
    remark,
    receive_name: payee?.receive_name ?? '',
    bank_name: payee?.bank_name ?? '',
    bank_account: payee?.bank_account ?? '',
    ...(son_type === expenses
      ? {
          info: info.map(({ relate_info, fee_info }) => ({
            project_id: relate_info?.id,
            _projectName: relate_info?.name,
            fee_info,
          })),
        }
      : {
          fee_info: fee_info.map(({ purchase_plan_id, purchase_plan_name, num, amount, model }) => ({
            purchase_plan_id,
            _consumableName: purchase_plan_name,
            num,
            amount,
            model,
          })),
        }),
    ...(body.undertake_department_id && {
      department: { id: body.undertake_department_id, name: body.undertake_department_name! },
    }),
    // Other claims may have used them up since.
    advances: payout_list
      .filter(({ wait_deal_amount }) => Number(wait_deal_amount))
      .map(({ id, name, create_time_text, wait_deal_amount }) => ({
        id,
        admin_name: name,
        create_time: create_time_text,
        wait_deal_amount: Number(wait_deal_amount),
      })),
  }
}
