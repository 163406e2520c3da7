/*
 * Runs the case tab against the local edition of the server and checks what the user sees together
 * with what the list and role requests ask for. Each test starts signed in, on a mounted tab with
 * ten cards loaded. Taps drive the page, and spies on the two calls record their parameters. For
 * the allotted payment the service's own record is changed directly.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { emit } from '@/platform/bus'
import { answerPicker, getCurrentPages, navigateBack } from '@/platform/pages'
import { elements, mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import CaseTab from './index.vue'

const names = () => elements('.case-card h2').map((name) => name.textContent)
const roles = () => elements('.case-list-head [role=tab]').map((tab) => tab.textContent)

const starButton = () => elements('.kx-swipe-action-buttons')[0].textContent!.trim()

/**
 * The spies let the calls through, so the page still gets real rows while the parameters can be
 * checked.
 */
const getList = vi.spyOn($api.project, 'getList')
const getRoleTab = vi.spyOn($api.project, 'getRoleTab')
/**
 * First and last day of the year before the current one, reckoned at run time so that the test
 * does not age.
 */
const lastYear = ['01-01', '12-31'].map((day) => `${dayjs().year() - 1}-${day}`)

let service: Service
beforeEach(async () => {
  // The service has to run before the sign-in, and the sign-in has to be done before the mounted
  // tab asks for its cases.
  service = startLocalEdition()
  await signIn()
  await mountPages({
    '/pages/case/index': CaseTab,
    '/pages/case/pages/choose-project-options/choose-project-options': () => null,
  })
  // The tests read names and roles straight away, so the first cards must be there before they
  // begin.
  await vi.waitFor(() => expect(names()).toHaveLength(10))
})

test('a filter counts for the list and the roles, until another role is chosen', async () => {
  await tap('筛选')
  await tap('去年', '.filter-sheet button')
  await tap('民事', '.filter-sheet button')
  await tap('确定')
  const applied = { start_end_time: lastYear, category_id: 1 }
  expect(getList).toHaveBeenLastCalledWith(expect.objectContaining({ ...applied, page: 1 }))
  expect(getRoleTab).toHaveBeenLastCalledWith(expect.objectContaining(applied))
  // The label is read off the page, as it carries a count that the test does not fix.
  const lead = roles()[1]!
  await tap(lead)
  // The empty range and category 0 show that the filter was dropped along with the old role.
  expect(getList).toHaveBeenLastCalledWith(
    expect.objectContaining({ role_list: 6, start_end_time: [], category_id: 0 }),
  )
  expect(getRoleTab).toHaveBeenLastCalledWith(expect.objectContaining({ start_end_time: [], category_id: 0 }))
})

test('causes picked on their own page filter the list, and stay for another role', async () => {
  await tap('筛选')
  await tap('选择案由')
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(2))
  // Six causes, one more than the summary names.
  const causes = [1, 2, 3, 4, 5, 6].map((value) => ({ value, label: `案由${value}`, children: [] }))
  // The picker page is mounted empty, so the test gives its answer and goes back itself.
  answerPicker('GetAllCategory', { result: causes })
  navigateBack()
  await vi.waitFor(() => expect(elements('.filter-sheet')[0].textContent).toContain('案由5'))
  await tap('确定')
  const applied = expect.objectContaining({ category_ids: [1, 2, 3, 4, 5, 6] })
  expect(getList).toHaveBeenLastCalledWith(applied)
  // All six ids are sent, yet the summary stops after the fifth.
  expect(elements('.case-list-head .summary p')[0].textContent).toBe('案由1、案由2、案由3、案由4、案由5')
  await tap(roles()[1]!)
  // Unlike the time range in the test above, the causes outlast the change of role.
  expect(getList).toHaveBeenLastCalledWith(applied)
})

test('choices that were not confirmed are gone when the sheet opens again', async () => {
  await tap('筛选')
  await tap('去年', '.filter-sheet button')
  await tap('关闭')
  await tap('筛选')
  // Last year was tapped but not confirmed, so no button may still be pressed.
  await vi.waitFor(() => expect(elements('.filter-sheet [aria-pressed=true]')).toEqual([]))
})

test('a deleted case leaves the list, and the roles count anew', async () => {
  const [first, second] = names()
  // The match is an array such as ['12'], which Number turns into 12; after the deletion the tab
  // must then read 全部11.
  const total = Number(roles()[0]!.match(/\d+/))
  await tap('更多', '.case-card button')
  await tap('删除')
  await tap('确认')
  await vi.waitFor(() => expect(names()[0]).toBe(second))
  expect(names()).not.toContain(first)
  await vi.waitFor(() => expect(roles()[0]).toBe(`全部${total - 1}`))
})

test('a followed case can be unfollowed again, in every folder', async () => {
  // The old names tell when the other folder has replaced them; a tap before that would hit a card
  // of the first folder.
  const underWay = names()
  await tap('归档')
  await vi.waitFor(() => expect(names()).not.toEqual(underWay))
  await tap('关注', '.kx-swipe-action-item button')
  await tap('取消关注', '.kx-swipe-action-item button')
  await vi.waitFor(() => expect(starButton()).toBe('关注'))
})

test('an allotted payment shows what the service says of it', async () => {
  await tap('分配')
  await vi.waitFor(() => expect(elements('.allot-card')).not.toHaveLength(0))
  // This first row has to be the first card, whose text is checked at the end.
  const [{ id }] = (await answerOf($api.cases.getAllotListRequest({ page: 1, pageSize: 10 }))).rows
  // Only the service's record changes. The event below carries just the id, so the page cannot
  // take the new status from it.
  Object.assign(
    service.firm.receivedPayments.find((payment) => payment.id === id)!,
    { status: 2 },
  )
  emit('On_After_Allot', { allotedItemsIds: [id] })
  await vi.waitFor(() => expect(elements('.allot-card')[0].textContent).toContain('待确认'))
})
