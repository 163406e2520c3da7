/*
 * Answers the finance pages of a case and takes applications for invoices. The reading calls pass
 * the case found by openCase to the shared finance rules, so no figure is reckoned here. An
 * application goes through addInvoice, which checks all it was sent before it stores anything.
 * What it stores shows up in the list of invoices and counts against the amount that can still be
 * invoiced.
 */
import type {
  CaseInvoiceApplication,
  CaseInvoiceApplyInfo,
  CaseInvoiceRecord,
} from '../../src/api/case-finance-record.ts'
import { refuse } from '../answer.ts'
import { nextId, records, rowOf, textOf, type SentTo, type Calls } from '../area.ts'
import { expensesOf } from '../rules/case-expenses.ts'
import {
  allotInfo,
  feeEntries,
  financeInfo,
  invoiceable,
  invoicesOf,
  receivedEntries,
} from '../rules/case-finance.ts'
import { clientIdsOf, logActivity, openCase } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Invoice } from '../records/invoices.ts'
import type { Person } from '../records/people.ts'

/**
 * An invoice is pending until it has an issued part. Status, number, time and file all hang on
 * that part, so a pending one shows status 1 and an empty number and time.
 */
const invoiceRow = ({ type, title, amount, issued }: Invoice): CaseInvoiceRecord => ({
  invoice_type: type,
  invoice_status: issued ? 2 : 1,
  invoice_status_text: issued ? '已开票' : '待开票',
  title,
  number: issued?.number ?? '',
  invoice_time: issued?.time ?? '',
  amount,
  atta: issued?.file,
})

type InvoicedPart = CaseInvoiceApplication['invoice_receive_list'][number]

/**
 * The checks run in a fixed order, and the first that fails gives the message. Nothing is written
 * until all have passed.
 */
function addInvoice(firm: Firm, me: Person, each: Case, body: SentTo<'/api/project/invoice'>) {
  const clients = clientIdsOf(each).map((id) => rowOf(firm.clients, id))
  const client = clients.find(({ id }) => id === Number(body.client_id))
  // A case without clients may go on with none chosen, but then the tax number below is required.
  if (clients.length && !client) refuse('请选择客户')
  const title = textOf(body.title) || refuse('请输入发票抬头')
  // A case has one receivable, so the first entry is the one that is read.
  const [part] = records<InvoicedPart>(body.invoice_receive_list)
  const amount = Number(part?.current_amount)
  // Written as a negation to catch NaN as well: a missing entry gives NaN, for which amount <= 0
  // would be false. An empty text gives 0 and is refused too.
  if (!(amount > 0)) refuse('请输入开票金额')
  if (amount > invoiceable(firm, each)) refuse('开票金额不能大于可开票金额')
  const tax_num = textOf(body.tax_num)
  // Clients of type 1 may leave out the tax number; for others, or with no client, it must be
  // there.
  if (client?.type !== 1 && !tax_num) refuse('请输入纳税人识别号')
  // Anything but 2 is stored as type 1.
  const type = Number(body.invoice_type) === 2 ? 2 : 1
  const remark = textOf(body.remark)
  // With no issued part the new invoice counts as pending. It is added at the end, and the list
  // call reverses its rows, so it appears first.
  firm.invoices.push({ id: nextId(), project_id: each.id, type, title, tax_num, amount, remark })
  logActivity(firm, me, each.id, { title: '申请了开票' })
}

export const calls: Calls = {
  '/api/project/get_finance_info': ({ id }, { firm, me }) => financeInfo(firm, openCase(firm, me, id)),
  '/api/project/get_allot_info': ({ id }, { firm, me }) => allotInfo(firm, openCase(firm, me, id)),
  '/api/project/get_reimburse_list': ({ id }, { firm, me }) => expensesOf(firm, openCase(firm, me, id)),
  '/api/project/get_invoice_list': ({ id }, { firm, me }) =>
    invoicesOf(firm, openCase(firm, me, id))
      .map(invoiceRow)
      .reverse(),
  '/api/project/get_amount_detail': ({ id }, { firm, me }) => ({
    list: feeEntries(firm, openCase(firm, me, id)),
  }),
  '/api/project/get_receipt_amount_detail': ({ id }, { firm, me }) => ({
    list: receivedEntries(firm, me, openCase(firm, me, id)),
  }),
  /** The fee of a case is one receivable. */
  '/api/project/apply_invoice'({ id }, { firm, me }): CaseInvoiceApplyInfo {
    // The receivable carries the id of the case itself, as the case has no separate record for it.
    const each = openCase(firm, me, id)
    return {
      receive_list: [{ id: each.id, max_amount: invoiceable(firm, each) }],
      invoice_type_list: [{ code: 1 }, { code: 2 }],
    }
  },
  '/api/project/invoice': (body, { firm, me }) => addInvoice(firm, me, openCase(firm, me, body.id), body),
}
