/*
 * Takes the case form through its uses: editing a draft, registering the case of an order,
 * answering another page and changing a running case. Each test prepares records in a service of
 * its own, opens the form with parameters, and checks what was sent or answered. `open` starts the
 * form alone; `openFor` puts an opener below it and yields the answer. `lawsuit` and `saveDraft`
 * supply the stored case that many of the tests begin with.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { click, elements, mountPages, settle, tap, type } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import CaseForm from './case-form.vue'

// Vitest lifts this above the imports, so the form gets the mocked module from the start.
vi.mock('@/utils/name-groups')

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

const title = () => elements('.f-nav-bar')[0]?.textContent?.trim()
const toast = () =>
  elements('.toast-layer')
    .map(({ textContent }) => textContent!.trim())
    .join()

/**
 * The team's part serves as the sign that the form is drawn; taps before that would find nothing.
 */
const isFilled = () => vi.waitFor(() => expect(elements('.team-form')).toHaveLength(1))

const open = async (params: object = {}) => {
  await mountPages(
    { '/pages/case/form/case-form': CaseForm },
    `params=${encodeURIComponent(JSON.stringify(params))}`,
  )
  await isFilled()
}

/** Opens the form for another page, whose answer comes under the name. */
async function openFor(event: string, params: object) {
  // The opener is mounted first, so that the form has a page below it to return to.
  await mountPages({ '/opener': { render: () => h('main') }, '/pages/case/form/case-form': CaseForm })
  const answer = pick('/pages/case/form/case-form', event, params)
  await isFilled()
  // Returning the promise from an async function makes `openFor` itself wait for the answer. A
  // caller must therefore keep its promise, act on the form and only then await it; awaiting it at
  // once would never end.
  return answer
}

/**
 * Looks the client up by a part of the name, so that id and name fit the service's record.
 */
const party = (part: string) => {
  const { id, name } = service.firm.clients.find((client) => client.name.includes(part))!
  return { id, name, id_number: '9133', source: 2 }
}

const member = (admin_id: number, mandate: number, ...project_role_ids: number[]) => ({
  admin_id,
  mandate,
  project_role_ids,
})

/** A lawsuit that is paid stage by stage, with documents. */
function lawsuit() {
  // Stored with the service before the case refers to it: the contract names the file by its url,
  // the attachment by its id.
  const file = {
    id: 900_000,
    filename: 'a.pdf',
    filesize: 1,
    imagetype: 'pdf',
    url: 'http://host/files/x/a.pdf',
  }
  service.firm.files.push({ ...file, fullurl: file.url })
  // The client is its own mandator here, so no question about foreign parties comes up. One fee is
  // a text and one a number, and both have to come back as they are.
  return {
    category_id: 1,
    category_ids: [service.firm.causes[1][0].children![0].value],
    bid_type: 1,
    case_level: [],
    agent_admin_ids: [1009],
    remark: '加急',
    agency_steps: [11, 12],
    current_step: 12,
    mandator_client_list: [party('青檐')],
    client_list: [{ ...party('青檐'), mandator_id: party('青檐').id, relation: 4, lawsuit_position: 4 }],
    opposite_client_list: [{ ...party('沐桥'), lawsuit_position: 5 }],
    contact_list: [{ name: '钱若芸', mobile: '13900003001', is_main: 1 }],
    admin_list: [member(1001, 2, 6, 4), member(1009, 1, 1)],
    contractor: 1001,
    charge_type: 1,
    pay_type: 5,
    pay_mode_type: 1,
    receive_list: [
      { step_id: 11, step_name: '一审', amount: '3000.5' },
      { step_id: 12, step_name: '二审', amount: 2000 },
    ],
    is_norm: 0,
    contract: [{ url: file.url, paper_copies: 3 }],
    attachments: [{ id: file.id, paper_copies: 4 }],
  }
}

/**
 * Stores the record as a draft and returns its id. This goes through `$api.project.add`, so a spy
 * that is already there counts it.
 */
const saveDraft = async (record: object) =>
  ((await answerOf($api.project.add({ ...record, commit: 'save' }))) as { id: number }).id

test('a draft goes back as it came, with its lawyers, its stage fees and its files', async () => {
  const record = lawsuit()
  const editId = await saveDraft(record)
  const edit = vi.spyOn($api.project, 'edit')
  await open({ editId })
  expect(title()).toBe('编辑民事业务')
  await tap('暂存')
  // The toast's text is the message of a failing check, so it tells why nothing was sent.
  await vi.waitFor(() => expect(edit, toast()).toHaveBeenCalledOnce())
  // Contacts are left out of the comparison. The lawyers went in as [1009] and come back as [1001,
  // 1009].
  const { contact_list, ...rest } = record
  expect(edit.mock.calls[0][0]).toMatchObject({
    ...rest,
    id: editId,
    commit: 'save',
    agent_admin_ids: [1001, 1009],
  })
})

test('a tap on the kind that stands changes nothing, another one starts afresh', async () => {
  await open({ editId: await saveDraft(lawsuit()) })
  const remark = () => elements('textarea').map((field) => (field as HTMLTextAreaElement).value)
  click(elements('.kx-cascader-popup-label')[0])
  await tap('诉讼仲裁')
  await tap('民事', '.kx-cascader-panel button')
  // 民事 is the kind the draft already has, so the remark must survive; after 刑事 it is gone.
  expect(remark()).toContain('加急')
  click(elements('.kx-cascader-popup-label')[0])
  await settle()
  await tap('刑事', '.kx-cascader-panel button')
  await vi.waitFor(() => expect(title()).toBe('编辑刑事业务'))
  expect(remark()).not.toContain('加急')
})

test('a case that may repeat another one is registered once, after the question', async () => {
  // A stored draft, read back for editing, stands in for the case that an order brings along.
  const [, found] = await $api.project.getEditInfo({ id: await saveDraft(lawsuit()), type: 1 })
  vi.spyOn($api.order, 'getCaseInfo').mockResolvedValue([null, found!])
  // Spied on after the draft is stored, so only the form's own request counts.
  const add = vi.spyOn($api.project, 'add')
  await open({ order_id: 7 })
  const check = vi.spyOn($api.project, 'getRepeatCaseList')
  for (const [index, answer] of ['取消', '确定'].entries()) {
    await tap('登记')
    // Each registration asks for similar cases anew. Waiting for the result with this round's
    // index keeps the second tap from being met by the first answer.
    await vi.waitFor(() => expect(check.mock.settledResults[index]?.type).toBe('fulfilled'))
    await settle()
    await tap(answer, '.repeat-case-popup button')
  }
  await vi.waitFor(() => expect(toast()).toBe('提交成功'))
  // The first round was cancelled, so only the second one stores the case.
  expect(add).toHaveBeenCalledOnce()
  const sent = add.mock.calls[0][0]!
  expect(sent).toMatchObject({ commit: 'accept', order_id: 7 })
  expect(sent).not.toHaveProperty('contract_info')
})

test('parties who do not engage the firm themselves are asked about, and a no leaves the form', async () => {
  // The client's mandator is someone else, which is what brings up the question.
  const friend = { ...party('陈牧之'), mandator_id: party('青檐').id, relation: 2, lawsuit_position: 4 }
  const id = await saveDraft({ ...lawsuit(), client_list: [friend] })
  const [, found] = await $api.project.getEditInfo({ id, type: 1 })
  vi.spyOn($api.order, 'getCaseInfo').mockResolvedValue([null, found!])
  // A spy from an earlier test may still stand, and saving the draft would have gone through it,
  // so its calls are forgotten.
  const add = vi.spyOn($api.project, 'add').mockClear()
  await open({ order_id: 7 })
  await tap('暂存')
  await tap('取消')
  expect(add).not.toHaveBeenCalled()
  await tap('暂存')
  await tap('确认')
  await vi.waitFor(() => expect(add).toHaveBeenCalledOnce())
})

test('an opener that makes the order itself gets the case with its files', async () => {
  const record = await answerOf($api.project.getEditInfo({ id: await saveDraft(lawsuit()), type: 1 }))
  const createOrder = vi.spyOn($api.order, 'createOrder')
  const order = { fromOrder: true, category_id: 1, bid_type: 1, pay_mode_type: 6 }
  // Kept without awaiting, as the answer comes only after the tap below.
  const answer = openFor('onCreateCase', { ...order, emitName: 'onCreateCase', fromOrderCaseData: record })
  await isFilled()
  await tap('登记')
  // The opener gets the files themselves under `contract_info`, which a request to store the case
  // does not carry.
  expect(await answer).toMatchObject({ remark: '加急', contract_info: [{ filename: 'a.pdf' }] })
  expect(createOrder).not.toHaveBeenCalled()
})

test('a lower fee of a running case says what goes back, and needs a new contract', async () => {
  const id = 5001
  // The form answers under this name, so `pick` and `changeDataEmitName` must be given the same
  // one.
  const event = 'Get_Case_Form_Change_Data'
  const apply = (await answerOf($api.project.getApplyChange({ id }))) as object
  const answer = openFor(event, {
    editId: id,
    isChange: true,
    changeDataEmitName: event,
    approvePageData: { ...apply, receipt_amount: 5000, _projectId: id },
  })
  await isFilled()
  expect(title()).toBe('资料/合同变更')
  const fee = document.querySelector<HTMLInputElement>('.money-cell input')!
  fee.value = '4000'
  // Assigning a value raises no event, so the form learns of the new fee only here.
  fee.dispatchEvent(new Event('input'))
  const refund = () => elements('.refund-form')[0].textContent
  // 5,000 have been received and 4,000 are due, so 1,000 go back.
  await vi.waitFor(() => expect(refund()).toContain('1,000元已到账5,000元'))
  const { id: client_id, name: client_name } = party('青檐')
  await tap('客户*请选择', '.cell-row')
  await tap(client_name)
  // Each confirmation stops at the next thing that is missing: first the new contract, then the
  // number of its copies. Only the last one answers.
  await tap('确认')
  await vi.waitFor(() => expect(toast()).toContain('您的合同信息有变化，请您变更合同'))
  await tap('标准合同')
  await tap('确认')
  await vi.waitFor(() => expect(toast()).toContain('服务合同的用印次数不能为空'))
  // The last input of the refund part takes the copies; 2 returns below as `paper_copies`.
  await type(elements('.refund-form .f-cell input').at(-1)!, '2')
  await tap('确认')
  expect(await answer).toMatchObject({
    formData: { id, amount: 4000, client_id, client_name, is_norm: 1, paper_copies: 2 },
    touchesContract: true,
  })
})

test.each([5001, 5002, 5006, 5012, 5083])(
  'the form of the running case %i changes nothing by itself',
  async (id) => {
    // Signs in as the first member of the case's own team, before the case is asked for.
    const { admin_id } = service.firm.cases.find((each) => each.id === id)!.team[0]
    await signIn(service.firm.people.find((person) => person.id === admin_id)!.mobile)
    const event = 'Get_Case_Form_Change_Data'
    const apply = (await answerOf($api.project.getApplyChange({ id }))) as object
    const answer = openFor(event, {
      editId: id,
      isChange: true,
      changeDataEmitName: event,
      approvePageData: { ...apply, _projectId: id },
    })
    await isFilled()
    await tap('确认')
    // Whatever the form fills in or reformats while it opens must not be counted as a change.
    expect(await answer).toMatchObject({ changeList: { list: [] } })
  },
)

test('legal aid in a running case shows what goes back', async () => {
  const id = 5001
  const apply = (await answerOf($api.project.getApplyChange({ id }))) as object
  const received = { receipt_amount: 5000, refund_mode: 1, refund_mode_text: '原路退回' }
  await open({ editId: id, isChange: true, approvePageData: { ...apply, ...received, _projectId: id } })
  const refund = () => elements('.refund-form')[0].textContent
  // Before the choice there is nothing to refund, although 5,000 have been received.
  expect(refund()).not.toContain('退款信息')
  elements('.kx-cascader-popup-label')[1].click()
  await tap('法律援助中心')
  // Under legal aid no fee remains, so the whole 5,000 go back, not just a difference.
  await vi.waitFor(() => expect(refund()).toContain('5,000元已到账5,000元'))
})

test('a fee by stages outlasts the opening of its case, whatever stages that has', async () => {
  // The case has stage 12 alone, while its fees name 11 and 12. The opening must not trim the fees
  // to the stages.
  const record = { ...lawsuit(), agency_steps: [12] }
  const editId = await saveDraft(record)
  const edit = vi.spyOn($api.project, 'edit').mockClear()
  await open({ editId })
  // Gives watchers the time to act, so that a change they made to the fees would show up in what
  // is sent.
  await settle()
  await tap('暂存')
  await vi.waitFor(() => expect(edit, toast()).toHaveBeenCalledOnce())
  expect(edit.mock.calls[0][0]).toMatchObject({ pay_type: 5, receive_list: record.receive_list })
})

// The first fee has no mode at all; the second is a risk fee whose only percentage is empty.
test.each([
  [{ charge_type: null, pay_type: null }, '收费模式不能为空'],
  [
    { charge_type: 2, pay_type: 3, risk_type: 2, refer_obj: 1, risk_percent_info: [{ percent: '' }] },
    '至少输入一个比例',
  ],
])('a case with the fee %j does not go out', async (fee, fault) => {
  // The fee overrides that of the sample case. The service takes such a draft; it is the form that
  // holds it back.
  await open({ editId: await saveDraft({ ...lawsuit(), ...fee }) })
  await tap('暂存')
  await vi.waitFor(() => expect(toast()).toContain(fault))
})

test('a draft is compared with other cases before it is registered, but not with itself', async () => {
  const editId = await saveDraft(lawsuit())
  const edit = vi.spyOn($api.project, 'edit').mockClear()
  await open({ editId })
  const check = vi.spyOn($api.project, 'getRepeatCaseList').mockClear()
  await tap('登记')
  await tap('确定', '.repeat-case-popup button')
  await vi.waitFor(() => expect(edit, toast()).toHaveBeenCalledOnce())
  // The draft's own id goes along with the question, so that it can be told from the others.
  expect(check).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: editId }))
})

test.each([
  ['', 0],
  [', even if the first look at the others failed', 1],
])('a new case whose answer was lost is not stored twice%s', async (_, failures) => {
  const [, found] = await $api.project.getEditInfo({ id: await saveDraft(lawsuit()), type: 1 })
  vi.spyOn($api.order, 'getCaseInfo').mockResolvedValue([null, found!])
  const look = vi.spyOn($api.project, 'getRepeatCaseList')
  // Queued before the form opens, so that its very first look is the one that fails.
  for (let each = 0; each < failures; each++) look.mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  await open({ order_id: 7 })
  await settle()
  // Taken before the next line replaces the method, so that the replacement can still store the
  // case.
  const store = $api.project.add
  const count = service.firm.cases.length
  // The case is stored and only then does the request seem to fail, as when an answer is lost on
  // its way.
  vi.spyOn($api.project, 'add').mockImplementationOnce(async (record) => {
    await store(record)
    return [{ errMsg: 'request:fail' }] as never
  })
  await tap('暂存')
  await vi.waitFor(() => expect(toast()).toContain('网络异常'))
  await tap('暂存')
  await vi.waitFor(() => expect(toast()).toContain('上次提交的内容已保存'))
  // Counted after the draft was stored: the first attempt adds one case, and the second finds it
  // instead of adding another.
  expect(service.firm.cases).toHaveLength(count + 1)
})
