/*
 * Offers one interface for splitting a single received payment or a batch of them. load fetches
 * the payments and the departments and turns each payment into a split; the splits, once filled
 * in, go back into faultOf and totalsOf. The batch also adds up the rows of the same person or
 * department across its payments.
 */
import { $api } from '@/api'
import type { AllotDepartment } from '@/api/cases'
import type { Amount } from '@/api/case-form-record'
import { answerOf } from '@/api/request'
import { sum } from '@/utils/money'
import { batchFaultOf, faultOf } from './faults'
import { departmentTotals, startSplit, type AllotTotal, type Split } from './split'

export interface Allotment {
  splits: Split[]
  departments: AllotDepartment[]
  can_allot_amount: Amount
}

/** Received payments that are split, one alone or several together. */
interface AllotList {
  load(): Promise<Allotment>
  /** What keeps the splits from being sent. */
  faultOf(splits: Split[]): string | undefined
  /** Who gets how much in all. */
  totalsOf(splits: Split[]): AllotTotal[]
  /** Told when so many payments wait to be confirmed. */
  waitingText(count: number): string
}

export const singleAllotList = (id: number): AllotList => ({
  async load() {
    // Neither request needs the other's answer, so they run side by side; if one rejects, so does
    // load.
    const [departments, data] = await Promise.all([
      answerOf($api.cases.getAllotDepartmentListRequest({ id })),
      answerOf($api.cases.getAllotDataRequest({ id })),
    ])
    // id and name stand after the spread, so they win over fields of the same name in the data.
    const split = startSplit({ ...data, id, name: data.project_info.name }, departments)
    return { splits: [split], departments, can_allot_amount: data.can_allot_amount }
  },
  faultOf: ([split]) => faultOf(split),
  totalsOf: ([split]) => [...split.member_list, ...departmentTotals(split)],
  waitingText: () => '分配完成，待确认',
})

/** One row for each person or department, by rising id. */
function pool(rows: AllotTotal[]): AllotTotal[] {
  const pooled = new Map<number | undefined, AllotTotal>()
  for (const row of rows) {
    // Rows of 100 and 50 with the same relate_id become one of 150; its other fields are those of
    // the later row.
    const amount = sum([row.amount, pooled.get(row.relate_id)?.amount ?? 0])
    pooled.set(row.relate_id, { ...row, amount })
  }
  return [...pooled.values()].sort((one, other) => one.relate_id! - other.relate_id!)
}

export const batchAllotList = (ids: number[]): AllotList => ({
  async load() {
    const [departments, { list, can_allot_amount }] = await Promise.all([
      answerOf($api.cases.getAllotDepartmentListRequest()),
      answerOf($api.cases.getBatchAllotDataRequest({ ids })),
    ])
    // Without a total from the service, the amounts of the payments are added up. A total of 0 is
    // kept, as ?? replaces only null and undefined.
    return {
      splits: list.map((data) => startSplit(data, departments)),
      departments,
      can_allot_amount: can_allot_amount ?? sum(list.map((data) => data.can_allot_amount)),
    }
  },
  faultOf: batchFaultOf,
  // Members and departments are pooled apart, because a person and a department with the same id
  // would otherwise become one row.
  totalsOf: (splits) => [
    ...pool(splits.flatMap(({ member_list }) => member_list)),
    ...pool(splits.flatMap(departmentTotals)),
  ],
  waitingText: (count) => `分配完成，${count}笔待确认`,
})
