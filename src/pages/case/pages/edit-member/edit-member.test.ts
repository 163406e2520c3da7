/*
 * Opens the page for a case's team and compares what it shows with the team stored in the local
 * service. The two differ between a removal and its saving, and the tests rely on reading both
 * sides. A service that refuses to answer is covered first, then the removal of an ordinary member
 * and of the lead lawyer.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import EditMember from './edit-member.vue'

// Vitest moves this call above the imports, so the page already loads with the mocked module.
vi.mock('@/utils/name-groups')

const caseId = 5001

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const open = () => mountPages({ '/edit-member': EditMember }, `projectId=${caseId}`)
const text = () => document.body.textContent!
const buttons = () => [...document.querySelectorAll<HTMLButtonElement>('button')]
/**
 * Takes the last match, because what opens later usually stands later in the document. Icon
 * buttons are found by their aria-label, and a missing button gives undefined.
 */
const button = (name: string) =>
  buttons().findLast((each) => [each.textContent!.trim(), each.getAttribute('aria-label')].includes(name))
/**
 * Reads the stored team, so a removal shows up here only after it was saved.
 */
const team = () => service.firm.cases.find(({ id }) => id === caseId)!.team.map(({ admin_id }) => admin_id)

test('a team that could not be loaded can be neither added to nor saved', async () => {
  // Set after signing in, which needs a service that answers.
  service.disturbance.mode = 'refusing'
  await open()
  await vi.waitFor(() => expect(text()).toContain('服务繁忙'))
  // With an unknown team, saving could overwrite members that the user never saw, so neither
  // button is offered.
  expect([button('添加成员'), button('保存')]).toEqual([undefined, undefined])
  service.disturbance.mode = 'normal'
  await tap('重新加载')
  await vi.waitFor(() => expect(button('保存')).toBeTruthy())
})

test('what was removed is gone once it is saved, but the lead lawyer must have a successor', async () => {
  await open()
  await tap('移除丁晓岚')
  expect(text()).toContain('您确认移除“丁晓岚”吗？')
  await tap('确认')
  // Confirming takes the member off the page alone; the service still has three until the page is
  // saved.
  expect(team()).toHaveLength(3)
  await tap('保存')
  await vi.waitFor(() => expect(text()).toContain('编辑成功'))
  expect(team()).toEqual([1001, 1009])

  // Opened again on the two members that are left. Removing the lead lawyer is allowed at first;
  // the missing successor is reported on saving.
  await open()
  await tap('移除沈亦舟')
  await tap('确认')
  expect(text()).not.toContain('编辑成员（')
  await tap('保存')
  expect(text()).toContain('主办律师不能为空')
})
