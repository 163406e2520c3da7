/*
 * Follows the form of a case from draft to registration and change, along with the checks around
 * it: conflicts of interest, repeated cases, duplicate clients, orders and contracts. The tests
 * speak to the service through the client's API and look into service.firm where the stored state
 * matters. The helpers party, stored, lawsuit and save build one valid lawsuit, of which a test
 * alters just the part it is about. Records written by a test last only until the next one starts
 * a new service.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { APPROVE_STATUS_ENUM, CASE_STATUS_ENUM, CATEGORY_ENUM } from '@/api/case-enums'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition, unchangedCase } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/** A party by a part of its name. */
const party = (part: string) => {
  // The first client whose name contains the part is taken, so the part must be distinctive among
  // the firm's clients.
  const { id, name } = service.firm.clients.find((client) => client.name.includes(part))!
  return { id, name }
}

const stored = (filename: string) => {
  // The id is fixed, so a test can store one such file; a second would share its id.
  const file = {
    id: 900_000,
    filename,
    filesize: 1,
    imagetype: 'pdf',
    url: `http://host/files/x/${filename}`,
  }
  // The firm gets a copy with the full address added, while the caller gets the plain file as an
  // upload would return it.
  service.firm.files.push({ ...file, fullurl: file.url })
  return file
}

/** A lawsuit as the form sends it. */
const lawsuit = () => ({
  category_id: CATEGORY_ENUM.Civil,
  category_ids: [service.firm.causes[CATEGORY_ENUM.Civil][0].children![0].value],
  bid_type: 1,
  agency_steps: [11, 12],
  current_step: 12,
  mandator_client_list: [party('青檐')],
  client_list: [{ ...party('青檐'), mandator_id: party('青檐').id, relation: 4, lawsuit_position: 4 }],
  opposite_client_list: [{ ...party('沐桥'), lawsuit_position: 5 }],
  contact_list: [{ name: '钱若芸', mobile: '13900003001', is_main: 1 }],
  admin_list: [
    { admin_id: 1009, project_role_ids: [1], mandate: 1 },
    { admin_id: 1001, project_role_ids: [6, 4], mandate: 2 },
  ],
  pay_type: 2,
  receive_list: [{ amount: '3000.5' }, { amount: 2000 }],
  remark: '加急',
})

/**
 * The commit is spread last and so wins over one in the record. A draft and a registration take
 * the same path and differ in this word.
 */
const save = async (record: object, commit: 'save' | 'accept') =>
  ((await answerOf($api.project.add({ ...record, commit }))) as { id: number }).id

test('a draft can be edited until it is registered, and then waits for its approval', async () => {
  const contract = stored('contract.pdf')
  const id = await save({ ...lawsuit(), contract: [{ url: contract.url, paper_copies: 3 }] }, 'save')
  const draft = await answerOf($api.project.getDetail({ id }))
  expect(draft).toMatchObject({
    status: CASE_STATUS_ENUM.Unaccepted,
    sponsor: '沈亦舟',
    current_step_text: '二审',
    client_list: [{ lawsuit_position_text: '上诉人' }],
    mandator_client_list: [{ relation_text: '本人' }],
    contact_list: [{ name: '钱若芸' }],
    button_option: { edit: true, delete: true, cancel: false, cancel_case: false },
  })

  // The status and the contract as it was read are taken out, so what is left can be sent back as
  // the edited form.
  const { status, contract_info, ...form } = await answerOf($api.project.getEditInfo({ id, type: 1 }))
  // The team was sent with 1009 first and comes back with 1001 first, so that list is replaced in
  // the expectation. The contract was sent by address alone and is answered with the id of the
  // stored file.
  expect({ ...form, contract_info }).toMatchObject({
    ...lawsuit(),
    admin_list: [{ admin_id: 1001 }, { admin_id: 1009 }],
    contractor: 1001,
    contract_info: [{ id: contract.id, paper_copies: 3 }],
  })
  await answerOf($api.project.edit({ ...form, commit: 'accept' }))
  const registered = await answerOf($api.project.getDetail({ id }))
  expect(registered).toMatchObject({
    status: CASE_STATUS_ENUM.Accepting,
    button_option: { edit: false, delete: false, cancel: true },
  })
  // Registration leaves one unread to-do for the person who decides, tied to the approval and not
  // to the case.
  expect(service.firm.todos.filter(({ relate_id }) => relate_id === registered.approve_id)).toMatchObject([
    { person_id: 1005, type_code: 'todo_project_create_apply', is_read: false },
  ])
  // The case is waiting for its approval, so the same form is refused now.
  await expect(answerOf($api.project.edit({ ...form, commit: 'accept' }))).rejects.toThrow()

  const { approve_id, approve_type } = registered
  // Withdrawing the application must open the case for editing again, or a mistake in it could not
  // be corrected.
  await answerOf($api.flow.cancel({ id: approve_id, approve_type }))
  expect((await answerOf($api.project.getDetail({ id }))).button_option).toMatchObject({ edit: true })
})

test('what was signed for a consultation lies with its documents at once', async () => {
  const contract = stored('consultation.pdf')
  // A consultation has neither a cause nor stages, so both lists are emptied.
  const consultation = {
    ...lawsuit(),
    category_id: CATEGORY_ENUM.Consult,
    category_ids: [],
    agency_steps: [],
  }
  const id = await save(
    { ...consultation, is_norm: 0, contract: [{ url: contract.url, paper_copies: 1 }] },
    'accept',
  )
  // Nobody has decided anything between saving and this line, so the contract cannot have come
  // there through an approval.
  expect(service.firm.libraries.get(id)!.map(({ filename }) => filename)).toContain('consultation.pdf')
})

test('every case that can be edited opens in its form, and goes back as it was', async () => {
  const { cases } = service.firm
  // The filter makes a list of its own, so the copies saved in the loop are not visited in turn.
  for (const { id } of cases.filter(({ team }) => team.some(({ admin_id }) => admin_id === 1001))) {
    // The order is left out, because a copy is a new case and does not belong to the order of the
    // first.
    const { order_id, ...form } = await answerOf($api.project.getEditInfo({ id }))
    // Instalments without a stage are dropped: step_id 11 and null give [11].
    const paidStages = form.receive_list?.flatMap(({ step_id }) => step_id ?? []) ?? []
    // A stage that an instalment is tied to must be among those the firm acts in, or the form
    // could not show it.
    expect(form.agency_steps ?? []).toEqual(expect.arrayContaining(paidStages))
    const copy = await save(form, 'save')
    // Going through the form and back may change nothing but the id and the status.
    expect(await answerOf($api.project.getEditInfo({ id: copy }))).toEqual({
      ...form,
      id: copy,
      status: CASE_STATUS_ENUM.Unaccepted,
    })
  }
})

// Each row has a part of a name, the side on which it enters the new case, and the level expected.
// Where the level is undefined there must be no conflict: the same party can clash as a client and
// not as an opponent.
test.each([
  ['镇屿', 'mandator_client_ids', '1级'],
  ['林晚照', 'client_ids', '2级'],
  ['沐桥', 'client_ids', '1级'],
  ['青檐', 'opposite_client_ids', '1级'],
  ['沐桥', 'opposite_client_ids', undefined],
  ['陈牧之', 'client_ids', undefined],
])('%s as one of the %s: %s', async (name, kind, level) => {
  const { id } = party(name)
  // The party is put on one side only, so a tip can have no other cause.
  const request = { category_id: 1, [kind]: [id] }
  const { tips } = await answerOf($api.project.profitClashCheckNew({ ...request, return_type: 'tips' }))
  expect(tips!.map(({ level_name }) => level_name)).toEqual(level ? [level] : [])
  const { detail } = await answerOf($api.project.profitClashCheckNew({ ...request, return_type: 'detail' }))
  // The short tips and the full detail are separate answers and must agree on whether there is a
  // conflict at all.
  expect(!!detail!.list.length).toBe(!!level)
})

test('whoever engages the firm for somebody else is its client, too', async () => {
  // The company engages the firm and the driver is the one defended, so the case has two different
  // clients.
  const [company, driver] = [party('越陌'), party('何其瑞')]
  const id = 5086
  expect(await answerOf($api.project.getDetail({ id }))).toMatchObject({
    mandator_client_list: [{ name: company.name, relation_text: '其他' }],
    client_list: [{ name: driver.name, lawsuit_position_text: '犯罪嫌疑人' }],
  })
  const { rows: payees } = await answerOf($api.common.getProjectClientOption({ id, type: 1 }))
  const contacts = await answerOf($api.projectContact.getClientContactsByProjectId({ project_id: id }))
  const [file] = (await answerOf($api.project.getDocList({ id, search: '委托辩护合同' }))).rows
  const { option_list: signatories } = await answerOf($api.doc.getElectronicSealInfo({ id: file.id }))
  const names = [payees, signatories].map((rows) => rows.map(({ name }) => name))
  // Payees, signatories and contacts must each name both, with the one who engages the firm first.
  expect([...names, contacts.map(({ client_name }) => client_name)]).toEqual(
    Array(3).fill([company.name, driver.name]),
  )
  // Either of them as an opponent in a new case must clash with this one, and the detail tells in
  // which part he stands in it.
  for (const [{ id: opposite }, actor] of [
    [company, '委托人'],
    [driver, '当事人'],
  ] as const) {
    const request = { opposite_client_ids: [opposite], return_type: 'detail' as const }
    const { detail } = await answerOf($api.project.profitClashCheckNew(request))
    expect(detail!.list).toContainEqual(expect.objectContaining({ id, actor, level_name: '1级' }))
  }
  const { url: attachments } = stored('决定书.pdf')
  await answerOf($api.project.endStepForApp({ id, attachments, category_id: 0 }))
  // The application just sent is the newest approval, and its page must name both of them and the
  // relation.
  const { body } = await answerOf($api.project.detailEndStep({ id: service.firm.approvals.at(-1)!.id }))
  expect(body.client_info).toMatchObject({
    list: [{ value: [company] }, { value: [driver] }],
    mandator_client_relation_text: '其他',
  })
})

// The first party has relation 4 from lawsuit. If the second has 4 as well, the relation is told;
// with 1 the two differ, and nothing is told.
test.each([
  [4, '本人'],
  [1, undefined],
])('a relation is told of two who engage the firm only if it is that of both', async (relation, told) => {
  const [company, other] = [party('青檐'), party('李望舒')]
  const { client_list, ...form } = lawsuit()
  // The second party is a copy of the first with its own id and name, and it engages the firm for
  // itself by mandator_id.
  const second = { ...client_list[0], ...other, mandator_id: other.id, relation }
  const parties = { mandator_client_list: [company, other], client_list: [...client_list, second] }
  const id = await save({ ...form, ...parties }, 'accept')
  // Approval and case are set to their passed states by hand. Deciding is not the subject here,
  // but a stage can be ended only in a case that is under way.
  service.firm.approvals.at(-1)!.status = APPROVE_STATUS_ENUM.YiTongGuo
  service.firm.cases.at(-1)!.status = CASE_STATUS_ENUM.Accepted
  const { url: attachments } = stored('判决书.pdf')
  await answerOf($api.project.endStepForApp({ id, attachments, category_id: 0 }))
  const { body } = await answerOf($api.project.detailEndStep({ id: service.firm.approvals.at(-1)!.id }))
  expect(body.client_info?.mandator_client_relation_text).toBe(told)
})

test('a conflict of interest is looked into before the head decides, as the form foretells', async () => {
  // The steps are reduced to pairs of their name and the people in them, so a forecast and a real
  // flow can be compared as a whole.
  const names = async (body: object) =>
    (await answerOf($api.flow.getFlowContent(body))).map(({ stepname, name }) => [stepname, name])
  const { admin_list } = lawsuit()
  // There is no case yet: the form merely states that there is a conflict, and the server tells
  // the steps to come.
  const foretold = await names({ has_clash: 1, admin_list })
  expect(foretold[1]).toEqual(['利益冲突审查', ['顾念慈', '周砚秋']])
  // Nobody clears a case on which he works.
  const partners = await names({ has_clash: 1, admin_list: [...admin_list, { admin_id: 1002 }] })
  expect(partners[1][1]).not.toContain('顾念慈')
  const client = party('镇屿')
  // This client was shown above to clash as the one who engages the firm. No has_clash is sent, so
  // the server has to find the conflict itself.
  const clashing = {
    ...lawsuit(),
    mandator_client_list: [client],
    client_list: [{ ...client, mandator_id: client.id, relation: 4, lawsuit_position: 4 }],
  }
  await save(clashing, 'accept')
  const { id, approve_type } = service.firm.approvals.at(-1)!
  // The steps of the filed application must be the very ones that the form was told beforehand.
  expect(await names({ id, approve_type })).toEqual(foretold)
})

test('two people may share a name, but not their phone or document number as well', async () => {
  const add = (more: object) => answerOf($api.client.add({ type: 1, name: '王伟', ...more }))
  const one = { common_phone: '13900004001' }
  await add(one)
  // Name and phone are both the same, which makes it the same person.
  await expect(add(one)).rejects.toThrow('该客户已存在')
  // Another phone makes another person of the same name. The document number given here is then
  // what gives away the next entry, although its phone is new.
  await add({ common_phone: '13900004002', id_number: '330106199001011234' })
  await expect(add({ common_phone: '13900004003', id_number: '330106199001011234' })).rejects.toThrow()
})

test('a company that is a client already is not entered again from the register', async () => {
  const [known] = (await answerOf($api.client.getThirdSearchList({ name: '青檐', page: 1, page_size: 20 })))
    .list
  const company = { type: 2, name: known.corp_name }
  // The number from the register is already that of a client, so the company is refused.
  await expect(answerOf($api.client.add({ ...company, id_number: known.creditcode }))).rejects.toThrow(
    '已存在',
  )
  // Without a number the name alone has to reveal the duplicate.
  await expect(answerOf($api.client.add({ ...company, id_number: '' }))).rejects.toThrow('已存在')
  await answerOf($api.client.add({ ...company, name: '澹屿（中国）有限公司' }))
  // The name differs from the one just added only in the width of its brackets and must count as
  // the same.
  await expect(answerOf($api.client.add({ ...company, name: '澹屿(中国)有限公司' }))).rejects.toThrow(
    '已存在',
  )
})

test('the register has each company once, with one number, though both law firms enter it', async () => {
  const suggested = async () =>
    (await answerOf($api.client.getThirdSearchList({ name: '青檐', page: 1, page_size: 20 }))).list
  const before = await suggested()
  // From here on the calls are made by the second law firm; the token is kept for the direct
  // request below.
  const { token } = await signIn('13800000032')
  const name = before[0].corp_name
  // The second firm enters the same company with a different number, and the suggestions must not
  // change by it.
  await answerOf($api.client.add({ type: 2, name, id_number: '91330106MA2ABCDE1X' }))
  expect(await suggested()).toEqual(before)
  const answer = await service.app.request('/h5/data/companies', { headers: { authorization: token } })
  const companies: { name: string; code: string }[] = (await answer.json()).data
  // The company is listed once and keeps the number it had first, not the one entered last.
  expect(companies.filter((company) => company.name === name)).toMatchObject([{ code: before[0].creditcode }])
})

test('each law firm is offered only whom it knows itself', async () => {
  const query = { client_type: 2, page: 1, page_size: 99 }
  const opposites = () => answerOf($api.common.getClientOption(query))
  // The total counts all matches, not one page, so it can be compared between the firms: 18 for
  // the first and 2 for the second.
  expect((await opposites()).total).toBe(18)
  await signIn('13800000032')
  expect((await opposites()).total).toBe(2)
})

test('a party that was entered anew under the same name is only suspected, whatever its brackets', async () => {
  const known = service.firm.clients.find(({ name }) => name.includes('青檐'))!
  // The known client gets wide brackets and the new opponent narrow ones. It is entered without a
  // number, so nothing but the name links the two.
  known.name = '杭州青檐（建材）有限公司'
  const name = '杭州青檐(建材)有限公司'
  const { id } = await answerOf($api.client.addOpposite({ type: 2, name, id_number: '' }))
  const request = { opposite_client_ids: [id], return_type: 'tips' as const }
  const { tips } = await answerOf($api.project.profitClashCheckNew(request))
  // The level is 1 as for a certain conflict, but its name marks it as suspected, and the id is
  // that of the party newly entered.
  expect(tips).toMatchObject([{ id, level: 1, level_name: '疑似1级' }])
})

test('a case of the same parties counts as a repetition, the edited one itself does not', async () => {
  // The sample lawsuit has the same parties as case 5001, so that case alone is reported. With id
  // 5001 the form is that case itself, which must not be held against it.
  const repeated = await answerOf($api.project.getRepeatCaseList(lawsuit()))
  expect(repeated.map(({ id }) => id)).toEqual([5001])
  expect(await answerOf($api.project.getRepeatCaseList({ ...lawsuit(), id: 5001 }))).toEqual([])
})

test('an order fixes the fee of its case, for the lawyer who took it', async () => {
  const own = service.firm.orders.find(({ taker_id }) => taker_id === 1001)!
  expect(await answerOf($api.order.getCaseInfo({ order_id: own.id }))).toMatchObject({
    amount: own.price,
    mandator_client_list: [{ id: own.client_id }],
  })
  // An order that nobody has taken gives no case data to this lawyer either.
  const free = service.firm.orders.find(({ taker_id }) => !taker_id)!
  await expect(answerOf($api.order.getCaseInfo({ order_id: free.id }))).rejects.toThrow()

  const [{ id: service_id }] = service.firm.serviceProducts
  const { specs } = service.firm.serviceCatalogue[0]
  const order = { service_id, item_id: specs[1].id, price: 399 }
  const form = { ...lawsuit(), pay_type: 1, amount: 399 }
  // The fee is spread after the form, so a test can send an amount other than the price of the
  // order.
  const make = (fee: object) =>
    answerOf(
      $api.order.createOrder({
        user_id: own.client_id,
        order,
        case: { ...form, ...fee, commit: 'save' },
      }),
    )
  // 300 against a price of 399 is refused, so the fee cannot drift away from what was ordered.
  await expect(make({ amount: 300 })).rejects.toThrow('收费金额应与订单金额399元一致')
  const made = (await make({})) as { id: number; project_id: number }
  // The form sent here does not mention the order. The link must survive the edit all the same, as
  // the next check shows.
  await answerOf($api.project.edit({ ...form, id: made.project_id, commit: 'accept' }))
  expect(await answerOf($api.project.getEditInfo({ id: made.project_id }))).toMatchObject({
    order_id: made.id,
  })
  // The name of the item comes from the catalogue by the id of its spec, and the lawyer who made
  // the order is its taker.
  expect(service.firm.orders.at(-1)).toMatchObject({ item_name: specs[1].name, taker_id: 1001 })
})

test('a change gives back what was received beyond the new fee, and lists what differs', async () => {
  const before = await unchangedCase(5001)
  // Two things change: the fee falls to 60,000, and the team shrinks to its first member.
  const after = { ...before, amount: 60_000, admin_list: before.admin_list!.slice(0, 1) }
  const figures = await answerOf($api.project.editChangeInfo(after))
  // 68,000 was received and the new fee is 60,000, so 8,000 goes back.
  expect(figures).toMatchObject({ amount: 8000, receipt_amount: 68_000 })
  const { list, old_amount_info, new_amount_info } = await answerOf($api.project.getChangeInfo(after))
  // A difference is listed as two entries under one label, type 1 with the old value and type 2
  // with the new. Here the team is what differs.
  expect(list.map(({ label, type, value }) => [label, type, value])).toEqual([
    [
      '承办律师',
      1,
      [
        { name: '沈亦舟（主办律师、承揽人）', mandate_text: '特别授权' },
        { name: '宋知夏（协办律师）', mandate_text: '一般授权' },
        { name: '丁晓岚（律师助理）', mandate_text: '' },
      ],
    ],
    ['承办律师', 2, [{ name: '沈亦舟（主办律师、承揽人）', mandate_text: '特别授权' }]],
  ])
  expect([old_amount_info?.amount, new_amount_info?.amount]).toEqual([68_000, 60_000])
  // The old fee as text and an empty pay_mode are no change of the fee, so no new amount may be
  // shown, although the team still differs.
  const untouched = { ...after, amount: '68000', pay_mode: null }
  expect(await answerOf($api.project.getChangeInfo(untouched))).not.toHaveProperty('new_amount_info')
})

test('the standard contract can be read where the preview says', async () => {
  const { url } = await answerOf($api.project.previewContract(lawsuit()))
  const { readUrl } = await answerOf($api.common.getWpsReadUrl({ fileUrl: url }))
  // The app is asked directly and needs the path alone, so the host is cut off the address.
  const contract = await service.app.request(new URL(readUrl).pathname)
  expect(contract.headers.get('content-type')).toBe('application/pdf')
  // An address outside the service must be refused and not passed on for reading.
  await expect(
    answerOf($api.common.getWpsReadUrl({ fileUrl: 'https://example.com/a.pdf' })),
  ).rejects.toThrow()
})
