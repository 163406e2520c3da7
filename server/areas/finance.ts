/*
 * Lists the caller's cases that still have money to come in. Cases whose books are cleared are
 * dropped first, then receivable turns the others into rows that split the open money into a basic
 * amount and the unpaid stages of the fee.
 */
import { sum } from '../../src/utils/money.ts'
import type { ReceivableCaseRow } from '../../src/api/application-record.ts'
import { TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { paged, type Calls } from '../area.ts'
import { booksOf } from '../rules/books.ts'
import { changeData } from '../rules/case-changes.ts'
import { payerOf } from '../rules/case-edit-info.ts'
import { clientIdsOf } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import { myCases } from './project.ts'

const { HalfRisk, TotalRisk } = TYPE_AND_PAY_TYPE

/**
 * Turns negative when more came in than was due; the callers cut that off.
 */
const left = (due: unknown, received: number) => sum([due, -received])

/** A case with the parts of its fee for which money may still come. */
function receivable(firm: Firm, each: Case): ReceivableCaseRow {
  const fee = changeData(firm, each)
  const { category_name, pay_type, receive_list, receipt_list } = fee
  const isRisky = pay_type === HalfRisk || pay_type === TotalRisk
  // For the two risk types the basic part is the agreed amount less the basic money received;
  // other types take what the books say is owed.
  const basic = isRisky ? left(fee.amount, fee.basic_amount) : booksOf(firm, each).owed
  const { id, name, number } = each
  // Stages and receipts are paired by index, so receipt_list must be as long as receive_list.
  // Stages of 300 and 200 with receipts of 300 and 50 leave one stage of 150. An overpaid basic
  // part shows as 0.
  return {
    id,
    project_id: id,
    name,
    number,
    category_name,
    client_id: clientIdsOf(each)[0],
    transaction_name: payerOf(firm, each),
    pay_type,
    unreceipt_basic_amount: Math.max(basic, 0),
    unreceipt_list: (receive_list ?? [])
      .map((stage, index) => ({ ...stage, amount: left(stage.amount, receipt_list[index].amount) }))
      .filter((stage) => stage.amount > 0),
  }
}

export const calls: Calls = {
  '/api/finance/get_receive_list_for_project'(body, { firm, me }) {
    const owing = myCases(firm, me, { search: body.search }).filter((each) => !booksOf(firm, each).isCleared)
    return paged(owing, body, (each) => receivable(firm, each))
  },
}
