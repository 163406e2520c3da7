/*
 * Finds the first reason why splits cannot be sent and puts it into words. A row without an entry
 * comes before everything else; after that the table of faults is tried in its order. A single
 * payment gets the short text, a batch the text with the name of the case.
 */
import { restOf, shared, type Split } from './split'

/**
 * Compared without signs, so -900 out of a refund of -800 is too much, just as 900 out of 800 is.
 */
const isTooMuch = (split: Split) => Math.abs(shared(split)) > Math.abs(Number(split.can_allot_amount))
const isOverdrawn = (split: Split) =>
  Boolean(split.department) && Number(split.can_allot_amount) > 0 && Number(restOf(split).amount) < 0
/**
 * Without a department nobody takes a rest, so the members must share out exactly the whole
 * amount.
 */
const isUnfinished = (split: Split) => !split.department && shared(split) !== Number(split.can_allot_amount)
const lacksDepartment = ({ department }: Split) => Boolean(department) && !department!.id

/** What keeps a split from being sent, in this order, and how it is told of one payment and of one among several. */
const faults: [applies: (split: Split) => boolean, alone: string, among: string][] = [
  [isTooMuch, '当前分配金额超过最大允许的可分配金额', '的分配金额超过最大允许的可分配金额'],
  [isOverdrawn, '比例溢出！部门剩余比例不能小于0！', '比例溢出！部门剩余比例不能小于0！'],
  [isUnfinished, '金额未分配完', '的金额未分配完'],
  [lacksDepartment, '没有可接收剩余金额的部门', '没有可接收剩余金额的部门'],
]

/**
 * A 0 is an entry; only an empty string means that nothing was entered.
 */
export const isEmptyRow = ({ rate, amount }: Split['member_list'][number]) => rate === '' || amount === ''

function emptyRow(splits: Split[]) {
  const row = splits.flatMap(({ member_list }) => member_list).find(isEmptyRow)
  return row && `成员【${row.relate_name}】的分配情况不能空`
}

export const faultOf = (split: Split) => emptyRow([split]) ?? faults.find(([applies]) => applies(split))?.[1]

export function batchFaultOf(splits: Split[]) {
  const empty = emptyRow(splits)
  if (empty) return empty
  // The faults are the outer loop, so too much in a later split is told before a lacking
  // department in an earlier one.
  for (const [applies, , text] of faults) {
    const split = splits.find(applies)
    if (split) return `案件【${split.name.slice(0, 15)}...】${text}`
  }
}
