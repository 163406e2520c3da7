import type { AllotData, AllotDepartment, AllotMemberRow } from '@/api/cases'
import type { Amount } from '@/api/case-form-record'
import { limitNumberInput } from '@/utils/general'
import { amount, sum } from '@/utils/money'

/** A member's part; both are empty until one of them is typed. */
export interface SplitRow extends AllotMemberRow {
  rate: Amount
  amount: Amount
}

/** A received payment while it is split. */
export interface Split extends AllotData {
  id: number
  /** Of the case. */
  name: string
  member_list: SplitRow[]
  /** Gets what the members leave; without an id until there is one to choose. */
  department?: Partial<AllotDepartment>
}

export function startSplit<Data extends AllotData>(data: Data, departments: AllotDepartment[]) {
  return {
    ...data,
    member_list: data.member_list.map((row) => ({ ...row, rate: row.rate ?? '', amount: row.amount ?? '' })),
    department: data.has_department_rate ? { ...departments[0] } : undefined,
  }
}

/** Rounded to the cent, as the fields show it. */
const written = (value: number) => amount(value, { separator: '' })

/** What all members get. */
export const shared = ({ member_list }: Split) => sum(member_list.map((row) => row.amount))

/** What is left for the department; below 0 when the members get too much. */
export const restOf = (split: Split) => ({
  rate: written(Number(split.can_allot_rate) - sum(split.member_list.map(({ rate }) => rate))),
  amount: written(sum([split.can_allot_amount, -shared(split)])),
})

/** What somebody gets, as the summary lists it. */
export interface AllotTotal {
  relate_id?: number
  relate_name?: string
  amount: Amount
}

export function departmentTotals(split: Split): AllotTotal[] {
  const { department } = split
  return department
    ? [{ relate_id: department.id, relate_name: department.name, amount: restOf(split).amount }]
    : []
}

/** Nobody types a sign: of a refund, everybody gives back a part. */
const signed = ({ receipt_amount }: Split, part: string | number) =>
  Number(receipt_amount) < 0 && Number(part) ? `-${part}` : part

/** Whoever completes the percentages gets the odd cents. A refund is rounded as its payment was. */
export function enterRate(split: Split, row: SplitRow, typed: string) {
  row.rate = limitNumberInput(typed)
  row.amount = ''
  if (row.rate === '') return
  const rest = restOf(split)
  const completes = Number(row.rate) > 0 && !Number(rest.rate)
  const received = Math.abs(Number(split.receipt_amount))
  row.amount = completes ? rest.amount : signed(split, written((received * Number(row.rate)) / 100))
}

export function enterAmount(split: Split, row: SplitRow, typed: string) {
  const received = Math.abs(Number(split.receipt_amount))
  const part = limitNumberInput(typed)
  row.amount = signed(split, part)
  row.rate = part === '' ? '' : written(received ? (Number(part) / received) * 100 : 0)
}
