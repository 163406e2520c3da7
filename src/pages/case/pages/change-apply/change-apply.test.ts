/*
 * Runs the change page and its refund section against a local service, and checks what they show
 * and what they send. The tests set up a case by editing the records in service.firm directly,
 * then open the page with the parameters that loadApplication reads. Expectations on the screen
 * are retried, because the page fills itself from several requests. A refused application, a
 * service order's refund and a change that comes back from the case form are covered as different
 * starting points.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { answerPicker } from '@/platform/pages'
import { click, elements, mountPages, settle } from '@/platform/pages/testing'
import { TYPE_LIST_ENUM } from '@/api/case-enums'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition, unchangedCase } from '../../../../../server/testing'
import ChangeApply from './change-apply.vue'
import ChangeUnwindRefundRevoke from './components/change-unwind-refund-revoke.vue'

let service: Service
// The tests write into service.firm, so service, store and session are set up again before each of
// them.
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

/**
 * Reads the first main element in the document. A page opened on top may bring a main of its own,
 * which is not read here; its text has to be looked for in document.body.
 */
const text = () => document.querySelector('main')?.textContent ?? ''
/**
 * All parts have to be present in the same attempt; until then the check is repeated.
 */
const shows = (...parts: string[]) =>
  vi.waitFor(() => parts.forEach((part) => expect(text()).toContain(part)))

/**
 * Matches the start of the text, so that a cell is found whatever follows its label. The first
 * match in the list wins, and a label that is not there fails with its own name as the message.
 */
function tap(label: string) {
  const found = elements('button, .kx-cell .cell-row').find((element) =>
    element.textContent!.trim().startsWith(label),
  )
  expect(found, label).toBeDefined()
  click(found!)
}

/**
 * Its one word shows that navigation has reached the case form; what the form would answer is
 * given through answerPicker.
 */
const caseForm = { render: () => h('main', '案件表单') }
/**
 * The parameters travel as one JSON value, encoded so that its quotes and separators survive the
 * query string.
 */
const open = (params: object) =>
  mountPages(
    { '/pages/case/pages/change-apply/change-apply': ChangeApply, '/pages/case/form/case-form': caseForm },
    `params=${encodeURIComponent(JSON.stringify(params))}`,
  )

/** A change that was sent and refused. */
async function refusedChange(id: number, change: object) {
  // The service gets a complete form: the unchanged case with the change laid over it. The id
  // comes last, so nothing in the change can point to another case.
  const form = await unchangedCase(id)
  await answerOf($api.project.applyChange({ ...form, ...change, id }))
  // The application just sent is the newest approval, hence the last one. It is refused by editing
  // the records, and the case takes over the status that the approval holds in project_status, so
  // both records agree.
  const approval = service.firm.approvals.at(-1)!
  approval.status = -1
  Object.assign(
    service.firm.cases.find((each) => each.id === id)!,
    { status: approval.project_status },
  )
  // With an approveId, loadApplication takes the case from projectId and passes approveId to the
  // loader chosen by approveType. For case 5001 the page data is therefore read with 5001, and the
  // refused change with the id of the approval.
  return { id: approval.id, approveId: approval.id, projectId: id, approveType: approval.approve_type }
}

test('a refused change goes out again with the payee that its summary shows', async () => {
  const change = { amount: 60_000, name: '王小明', bank_account: '620000000000', remark: '客户要求减免' }
  await open(await refusedChange(5001, change))
  await shows('王小明', '620000000000', '8,000元')
  // Spied on after refusedChange has sent the same values itself; an earlier spy would have
  // counted that call, and the expectation would hold before anything is tapped.
  const applyChange = vi.spyOn($api.project, 'applyChange')
  tap('重新发起')
  await vi.waitFor(() =>
    expect(applyChange).toHaveBeenCalledWith(expect.objectContaining({ id: 5001, ...change })),
  )
})

test('a client who is replaced is still named as the one who gets the money back', async () => {
  const [former, next] = ['越陌', '青檐'].map((part) =>
    service.firm.clients.find(({ name }) => name.includes(part))!,
  )
  // The payee is the former client, while the new mandator list holds the next one alone. A payee
  // looked up among the new parties would not be found, so the name has to come from the change
  // itself.
  const payee = { client_id: former.id, client_name: former.name }
  const change = { amount: 10_000, ...payee, mandator_client_list: [next] }
  await open(await refusedChange(5086, change))
  await shows(`变更后${next.name}`, `客户${former.name}`)
})

test('what was chosen stays until the case form has answered', async () => {
  await open({ id: 5001 })
  await shows('变更事务')
  tap('变更事务')
  await settle()
  tap('解约/作废/减免')
  await settle()
  tap('确定')
  await shows('解约原因')
  tap('变更事务')
  await settle()
  tap('资料/合同')
  await settle()
  tap('确定')
  await vi.waitFor(() => expect(document.body.textContent).toContain('案件表单'))
  // The case form is open, but the page below still shows the reason of the first choice. Somebody
  // who leaves the form without an answer thus keeps what was filled in.
  expect(text()).toContain('解约原因')
  // The fee of 60,000 leads to the same refund of 8,000 as in the first test, and the one client
  // in the list is shown as the payee.
  const formData = { id: 5001, amount: 60_000, client_list: [{ id: 1, name: '青檐' }] }
  const changeList = { list: [], contract_type_name: '服务合同', is_norm: 1, paper_copies: 2 }
  // Answers the event that the page is waiting for. The first choice gives way to the change at
  // this point, not when the other kind is confirmed.
  answerPicker('Get_Case_Form_Change_Data', { changeList, formData, changeRefundData: null })
  await shows('退款金额8,000元', '收款人名称青檐')
  expect(text()).not.toContain('解约原因')
})

test('the refund of a service order is a part of the fee of its case, and its matter is settled', async () => {
  // Starts from a refund and follows its order to the case, so that the three records belong
  // together.
  const [{ order_id }] = service.firm.orderRefunds
  const { project_id } = service.firm.orders.find(({ id }) => id === order_id)!
  await open({ id: project_id, order_id })
  // The refund is 199.50 out of 399 received, so the page has to keep the two amounts apart. The
  // money returns the way it came, hence no payee is asked for; and since loadApplication marks
  // the matter as settled, it cannot be removed either.
  await shows('退款金额199.50元已到账399元', '原路退回')
  expect(text()).not.toContain('收款人名称')
  expect(document.querySelector('[aria-label="删除"]')).toBeNull()
})

// Both rows start with the same ticked invoices and differ in the kind of application alone.
test.each([
  [TYPE_LIST_ENUM.Derate, true],
  [TYPE_LIST_ENUM.Revoke, false],
])('of kind %i, ticked invoices are handed back: %s', async (type, areReturned) => {
  const { invoice_list } = await answerOf($api.project.getApplyUnwindRefundRevoke({ id: 5001 }))
  // Built as loadApplication builds it: the answer of the service plus _projectId.
  const pageData = { ...(await answerOf($api.project.getEditInfo({ id: 5001, type: 1 }))), _projectId: 5001 }
  const { app } = await mountPages({
    '/change': () =>
      h(ChangeUnwindRefundRevoke, {
        pageData: pageData as never,
        restartData: { type, remark: '', invoice_list },
        removable: true,
      }),
  })
  const { vm } = app.getComponent(ChangeUnwindRefundRevoke)
  await vi.waitFor(() => expect(vm.isReady).toBe(true))
  // With an empty list the first row would expect [] as well and prove nothing.
  expect(invoice_list).not.toEqual([])
  expect(vm.getFormData().return_invoice_ids).toEqual(areReturned ? invoice_list.map(({ id }) => id) : [])
})

test.each([
  ['its client', [3001]],
  ['whoever assigned it', []],
])('a fee that was paid by hand goes back to %s', async (_, client_ids) => {
  const id = 5001
  const each = service.firm.cases.find((one) => one.id === id)!
  // Has to happen before getApplyChange, which reads the parties from this record.
  Object.assign(each, { mandator_ids: client_ids, client_ids })
  const pageData = { ...(await answerOf($api.project.getApplyChange({ id }))), _projectId: id }
  const restartData = { type: TYPE_LIST_ENUM.Derate, amount: 8000, remark: '' }
  const props = { pageData, restartData, removable: true } as never
  await mountPages({ '/change': () => h('main', h(ChangeUnwindRefundRevoke, props)) })
  // Waits for the payee fields first. Without this, the row that expects no client field would
  // pass on a page that has not rendered yet.
  await shows('收款人名称')
  const titles = () => elements('.cell-row-title').map(({ textContent }) => textContent)
  // The title is compared whole, with its asterisk. The list [3001] expects the field to be there,
  // the empty list expects it to be missing.
  await vi.waitFor(() => expect(titles().includes('客户*')).toBe(client_ids.length > 0))
})
