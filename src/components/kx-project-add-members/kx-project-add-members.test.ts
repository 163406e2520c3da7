/*
 * Drives the member picker against a local edition of the service: it opens the sheet, taps
 * choices by their text and closes it. What matters is the row, which the picker changes in place,
 * and the `change` event, which is told only when the row ends up different. An incomplete row is
 * emptied on closing. The service must be started before signing in, and both come before
 * mounting.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import KxProjectAddMembers from './kx-project-add-members.vue'
import type { TeamMember } from './team-member'

vi.mock('@/utils/name-groups')

enableAutoUnmount(afterEach)

const fang = 1012
/**
 * `admin_id` is left out because the tests check separately that it is undefined.
 */
const empty = { admin_name: '', project_role_list: [], mandate_name: '' }

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const buttons = () => [...document.querySelectorAll<HTMLButtonElement>('.tree-choice, [role="tab"]')]
/**
 * The text must match in full. Tabs count too, and a tab is labelled with what has been chosen,
 * such as `主办律师、承揽人`.
 */
const button = (text: string) => buttons().find((each) => each.textContent!.trim() === text)

/**
 * Waits after each tap, because the next text may only appear once the choice before it has been
 * rendered.
 */
async function tap(...texts: string[]) {
  for (const text of texts) {
    button(text)!.click()
    await flushPromises()
  }
}

async function open(member: TeamMember, props: object = {}) {
  const picker = mount(KxProjectAddMembers, { props: { memberData: member, memberList: [member], ...props } })
  picker.vm.openPop()
  // The colleagues come from the service, so the sheet is usable only once one of their names is
  // there.
  await expect.poll(() => button('方致远')).toBeTruthy()
  return picker
}

test('a complete row is handed over as it closes, without a mandate that no longer applies', async () => {
  const member: TeamMember = { project_role_list: [] }
  const picker = await open(member)
  // The last tap fills the row and closes the sheet by itself; `closePop` is not called here.
  await tap('方致远', '主办律师', '承揽人', '选择授权', '特别授权')
  expect(document.querySelector('.popup-layer.open')).toBeNull()
  const [[first]] = picker.emitted<[TeamMember]>('change')!
  expect(first).toMatchObject({ admin_id: fang, mandate_code: 2, mandate_name: '特别授权' })
  expect(member).toEqual(first)
  expect(picker.text()).toBe('方致远-主办律师、承揽人 特别授权')

  picker.vm.openPop()
  await flushPromises()
  // The first text is the tab of the roles, the second a role already held, which the tap takes
  // off. What is left is a contractor, who needs no mandate, so the mandate has to go as well.
  await tap('主办律师、承揽人', '主办律师')
  picker.vm.closePop()
  // Closing a closed sheet must not tell the change twice; `more` would catch it.
  picker.vm.closePop()
  const [, second, ...more] = picker.emitted<[TeamMember]>('change')!
  expect(more).toEqual([])
  expect(second[0].project_role_list).toEqual([{ code: 4, name: '承揽人' }])
  expect(second[0]).not.toHaveProperty('mandate_code')
})

// The first row lacks a role, the second a mandate for its role. The row was empty before and is
// empty again, so nothing is emitted.
test.each([[['方致远']], [['方致远', '协办律师']]])('closing after %j empties the row', async (taps) => {
  const member: TeamMember = { project_role_list: [] }
  const picker = await open(member)
  await tap(...taps)
  picker.vm.closePop()
  expect(member).toMatchObject(empty)
  expect(member.admin_id).toBeUndefined()
  expect(picker.emitted()).toEqual({})
})

test('who loses his only role leaves the team, and that is told', async () => {
  const assistant = { code: 3, name: '律师助理' }
  const member: TeamMember = { admin_id: fang, admin_name: '方致远', project_role_list: [assistant] }
  const picker = await open(member)
  // The role is removed from outside while the sheet is open. Unlike above, the row was filled at
  // the start, so emptying it is a change.
  member.project_role_list = []
  picker.vm.closePop()
  expect(member.admin_id).toBeUndefined()
  expect(picker.emitted('change')).toMatchObject([[empty]])
})

test('colleagues of other rows are taken, and the contractor keeps a fixed role', async () => {
  const member: TeamMember = { admin_id: 1001, admin_name: '沈亦舟', project_role_list: [] }
  const other: TeamMember = { admin_id: 1002, project_role_list: [] }
  await open(member, {
    memberList: [member, other],
    contractorData: { id: fang },
    disableContractor: true,
  })
  // 1002 belongs to the other row and is disabled, while 1001 stays choosable because it is this
  // row's own.
  const choosable = ['沈亦舟', '顾念慈', '方致远'].filter((name) => !button(name)!.disabled)
  expect(choosable).toEqual(['沈亦舟', '方致远'])
  await tap('方致远', '承揽人')
  expect(member.project_role_list).toEqual([{ code: 4, name: '承揽人' }])
})

test('the open sheet asks again for what the service refused', async () => {
  const retry = () => document.querySelector<HTMLElement>('.load-state button')
  // Set before mounting, so that the first request is already refused.
  service.disturbance.mode = 'refusing'
  mount(KxProjectAddMembers, { props: { memberData: { project_role_list: [] } } }).vm.openPop()
  await expect.poll(retry).toBeTruthy()
  service.disturbance.mode = 'normal'
  retry()!.click()
  await expect.poll(() => button('方致远')).toBeTruthy()
  await tap('方致远')
  // The roles need a retry of their own, since the first one brought only the colleagues.
  retry()!.click()
  await expect.poll(() => button('主办律师')).toBeTruthy()
})
