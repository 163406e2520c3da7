/*
 * Mounts the litigation and non-litigation sections in a page with a minimal host, answers their
 * pickers by event name, and checks the section's form, the data it hands out and the calls the
 * host receives. The local service supplies the clients, so store, service and sign-in have to be
 * ready before a page is mounted. Watchers and requests run after a change, which is why tests
 * settle or wait before they read the result.
 */
import { setActivePinia } from 'pinia'
import { defineComponent, h, provide, reactive, shallowRef, type Component } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { CaseFormHead, LitigationSectionData, NonLitigationSectionData } from '@/api/case-form-record'
import { $caseForm, type CaseFormHost, type FormSection } from '@/components/case-form/parent-case-form'
import { answerPicker, getCurrentPages, navigateBack } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { createStore } from '@/store'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import LitigationForm from './litigation-form.vue'
import NonLitigationForm from './non-litigation-form.vue'

let service: Service
beforeEach(async () => {
  setActivePinia(createStore())
  service = startLocalEdition()
  await signIn()
})

/**
 * An id that the firm lacks does not throw here: spreading undefined leaves an object with
 * admin_gender alone, so use ids that the local service has.
 */
const party = (id: number) => ({
  ...service.firm.clients.find((client) => client.id === id)!,
  admin_gender: 1,
})

/** A case form with one section, whose pickers wait for `answer`. */
async function open<Data>(section: Component, head: Partial<CaseFormHead>) {
  // Reactive, because tests assign category_id or bid_type later and the sections' watchers have
  // to notice.
  const form = reactive({ category_id: 1, category_ids: [], bid_type: 1, ...head }) as CaseFormHead
  const teamForm = { handleVisibleContractor: () => true, setContractor: vi.fn(), resetForm: vi.fn() }
  // The host itself is a plain object: replacing pageOptions or orderInfoData sets off no watcher
  // and shows only in what is read afterwards.
  const host: CaseFormHost = {
    form,
    orderInfoData: {},
    pageOptions: {},
    selectOptions: {},
    teamForm,
    triggerProfitClashCheck: vi.fn(),
    resetPaymentForm: vi.fn(),
  }
  // Filled when the section is mounted, so it can be read only once mountPages is done.
  const exposed = shallowRef<(FormSection<Data> & { form: Data }) | null>(null)
  const page = defineComponent(() => {
    provide($caseForm, host)
    return () => h(section, { ref: exposed })
  })
  // Renders nothing; the page only has to exist so that a tap can open it and the test can answer
  // in its place.
  const picker = () => null
  await mountPages({
    '/form': page,
    '/pages/case/pages/select-client-list/select-client-list': picker,
    '/pages/case/pages/choose-project-options/choose-project-options': picker,
  })
  return { host, form, teamForm, section: exposed.value! }
}

/**
 * The star is cut from the title, so a field is found by the same title whether or not it is
 * marked with one.
 */
const cell = (title: string) =>
  [...document.querySelectorAll<HTMLElement>('.kx-cell')].find(
    (each) => each.querySelector('.cell-row-title')?.textContent!.replace('*', '') === title,
  )!
const text = (title: string) => cell(title).querySelector('.cell-row-value')!.textContent!.trim()

/**
 * The answer is given while the picker is still open, and only then does the page go back. The
 * wait for two pages assumes that the form was the only one before the tap.
 */
async function answer(title: string, event: string, value: unknown) {
  cell(title).querySelector<HTMLElement>('.cell-row')!.click()
  await vi.waitFor(() => expect(getCurrentPages().length).toBe(2))
  answerPicker(event, value)
  navigateBack()
  await settle()
}

const mandatorEvent = 'Get_Litigation_Form_Mandator_Client'

test('mandators bring their parties, their contacts and the contractor', async () => {
  const { section, teamForm, host } = await open<LitigationSectionData>(LitigationForm, {})
  await answer('委托人', mandatorEvent, [party(3001), party(3002)])
  // Contacts arrive later than the answer itself, hence the wait before the data is read.
  await vi.waitFor(() => expect(section.form.contact_list).toHaveLength(2))
  expect(section.getFormData()).toMatchObject({
    client_list: [
      { id: 3001, mandator_id: 3001, relation: 4 },
      { id: 3002, mandator_id: 3002, relation: 4 },
    ],
    mandator_client_same: 1,
  })
  expect(teamForm.setContractor).toHaveBeenCalledWith(expect.objectContaining({ id: 3001 }))
  // The check runs again with each batch of changes to the parties, so only the last call shows
  // the final state.
  expect(host.triggerProfitClashCheck).toHaveBeenLastCalledWith({
    mandator_client_ids: [3001, 3002],
    client_ids: [3001, 3002],
    opposite_client_ids: [],
  })
})

test('mandators who are confirmed unchanged change nothing', async () => {
  const { section, teamForm } = await open<LitigationSectionData>(LitigationForm, {})
  const contact_list = [{ name: '李试', mobile: '13900000000', is_main: 1 }]
  section.setFormData({ mandator_client_list: [party(3001), party(3002)], contact_list })
  await settle()
  // The same two ids in reverse order are no new choice, so the contact that was entered stays and
  // 3001 remains first.
  await answer('委托人', mandatorEvent, [party(3002), party(3001)])
  expect(section.form).toMatchObject({ contact_list, mandator_client_list: [{ id: 3001 }, { id: 3002 }] })
  expect(teamForm.setContractor).not.toHaveBeenCalled()
})

test('parties who are off screen neither go out nor count, and come back with their fields', async () => {
  const { section, host, form } = await open<LitigationSectionData>(LitigationForm, {})
  const client = { ...party(3001), mandator_id: 3001, relation: 4, lawsuit_position: 2 }
  section.setFormData({
    mandator_client_list: [party(3001)],
    contact_list: [{ name: '李试', mobile: '13900000000', is_main: 1 }],
    client_list: [client],
    opposite_client_list: [{ id: 3030, name: '某某', lawsuit_position: 5 }],
  })
  await settle()
  form.bid_type = 2
  section.form.is_non_natural_opposite = 1
  await settle()
  // The client keeps its id and position 2 but loses mandator_id and relation, since no mandator
  // goes out that they could refer to.
  expect(section.getFormData()).toMatchObject({
    mandator_client_list: [],
    contact_list: [],
    client_list: [{ id: 3001, mandator_id: null, relation: null, lawsuit_position: 2 }],
    opposite_client_list: [],
  })
  expect(host.triggerProfitClashCheck).toHaveBeenLastCalledWith({
    mandator_client_ids: [],
    client_ids: [3001],
    opposite_client_ids: [],
  })
  // In a running case contacts go out even without an engagement, while the mandators are still
  // held back.
  host.pageOptions = { isChange: true }
  expect(section.getFormData()).toMatchObject({ mandator_client_list: [], contact_list: [{ name: '李试' }] })
  // Switching back restores everything because getFormData blanks only what it hands out, not the
  // section's own form.
  form.bid_type = 1
  section.form.is_non_natural_opposite = 0
  expect(section.getFormData()).toMatchObject({
    mandator_client_list: [{ id: 3001 }],
    client_list: [client],
    opposite_client_list: [{ id: 3030 }],
  })
})

test('a stored party that engages nobody outlasts other mandators', async () => {
  const { section } = await open<LitigationSectionData>(LitigationForm, {})
  // Both rows name 3001 as mandator, but only 3001 names itself. When 3002 takes over, 3001 leaves
  // with its engagement, whereas 3030 stays with position 2 and a null mandator_id.
  const row = { name: '某某', mandator_id: 3001, relation: 1, lawsuit_position: 2 }
  section.setFormData({
    mandator_client_list: [party(3001)],
    client_list: [
      { ...row, id: 3001 },
      { ...row, id: 3030 },
    ],
    mandator_client_same: 1,
  })
  await settle()
  await answer('委托人', mandatorEvent, [party(3002)])
  expect(section.form.client_list).toMatchObject([
    { id: 3002, mandator_id: 3002 },
    { id: 3030, mandator_id: null, lawsuit_position: 2 },
  ])
})

test('an arbitration has its stage once, however the form is filled', async () => {
  const { section, form } = await open<LitigationSectionData>(LitigationForm, { category_id: 38 })
  // The missing stage is added by a watcher, so the steps are read only after settling.
  const steps = async () => {
    await settle()
    return section.form.agency_steps
  }
  expect(await steps()).toEqual([23])
  section.resetForm()
  expect(await steps()).toEqual([23])
  // Going from 38 to 39 leads from one arbitration to another: 23 is already there and must not be
  // pushed twice.
  form.category_id = 39
  expect(await steps()).toEqual([23])
  section.setFormData({ agency_steps: [23] })
  expect(await steps()).toEqual([23])
  section.setFormData({ agency_steps: [] })
  expect(await steps()).toEqual([23])
})

test('a cause empties the fee unless an order has fixed it; an answer without one changes nothing', async () => {
  const { section, host, form } = await open<LitigationSectionData>(LitigationForm, {})
  const event = 'Get_Litigation_Form_Category_Ids'
  await answer('案由', event, { result: undefined })
  expect(host.resetPaymentForm).not.toHaveBeenCalled()
  await answer('案由', event, { result: { value: 1001, label: '买卖合同纠纷' } })
  expect(section.form.category_ids).toEqual([1001])
  expect(form.category_ids).toEqual([1001])
  // Choosing 1001 again is no change, so the count stays at the one call that its first choice
  // caused.
  await answer('案由', event, { result: { value: 1001, label: '买卖合同纠纷' } })
  expect(host.resetPaymentForm).toHaveBeenCalledOnce()
  // An amount of 0 counts as fixed too; a mere truthiness test on it would empty the fee here.
  host.orderInfoData = { amount: 0 }
  await answer('案由', event, { result: { value: 1002, label: '借款合同纠纷' } })
  expect(host.resetPaymentForm).toHaveBeenCalledOnce()
})

test('another first mandator takes the former address along, though the new one has none', async () => {
  const { section } = await open<NonLitigationSectionData>(NonLitigationForm, { category_id: 50 })
  const event = 'Get_Non_Litigation_Form_Mandator_Client'
  await answer('委托人', event, [party(3001)])
  await vi.waitFor(() => expect(section.form.address).not.toBe(''))
  // Typed over the loaded address, to show that adding 3002 behind 3001 leaves it alone: the first
  // mandator is still the same.
  section.form.address = '杭州市城东路 8 号'
  await answer('委托人', event, [party(3001), party(3002)])
  expect(section.form.address).toBe('杭州市城东路 8 号')
  // With the service refusing, nothing can overwrite the former mandator's address and contact, so
  // they have to be emptied without waiting for an answer.
  service.disturbance.mode = 'refusing'
  await answer('委托人', event, [party(3002)])
  expect(section.getFormData()).toMatchObject({
    address: '',
    mandator_contact_client_id: null,
    contact_list: [],
  })
  expect(text('联系人')).toBe('请选择')
})

test('in a running lawsuit, a second mandator leaves the contractor', async () => {
  const { section, teamForm, host } = await open<LitigationSectionData>(LitigationForm, {})
  // Set before the picker is answered, as this is what keeps setContractor from being called,
  // unlike in the first test with the same two mandators.
  host.pageOptions = { isChange: true }
  await answer('委托人', mandatorEvent, [party(3001), party(3002)])
  expect(section.form.mandator_client_list).toHaveLength(2)
  expect(teamForm.setContractor).not.toHaveBeenCalled()
})

// The last column is how often the team form is reset once a second mandator joins the first.
test.each([
  ['a new case is chosen anew', {}, 1],
  ['a running case stays', { isChange: true }, 0],
])('with a second mandator, the team of %s', async (_, pageOptions, times) => {
  const { section, teamForm, host } = await open<NonLitigationSectionData>(NonLitigationForm, {
    category_id: 50,
  })
  host.pageOptions = pageOptions
  // One mandator is in place beforehand, so the answer adds a second one instead of making the
  // first choice.
  section.setFormData({ mandator_client_list: [party(3001)] })
  await settle()
  await answer('委托人', 'Get_Non_Litigation_Form_Mandator_Client', [party(3001), party(3002)])
  expect(section.form.mandator_client_list).toHaveLength(2)
  expect(teamForm.resetForm).toHaveBeenCalledTimes(times)
})
