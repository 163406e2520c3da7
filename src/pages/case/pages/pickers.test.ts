/*
 * Runs the picker pages for clients, case levels and causes against the local edition, the way a
 * calling form would. `open` mounts an empty form, opens the picker above it through `pick`, and
 * hands back helpers that tap rows by name and press the tick. `confirm` resolves with what the
 * form would receive, so most tests are a few taps followed by a check of that answer. Expected
 * names and causes are read from `service.firm`, the data that the pages load.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import type { TreeOption } from '@/api/base'
import type { ClientOption } from '@/api/case-parties-record'
import {
  answerPicker,
  getCurrentPages,
  navigateBack,
  type ParamsOf,
  type PickerAnswers,
} from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import ChooseProjectOptions from './choose-project-options/choose-project-options.vue'
import SelectCaseLevel from './select-case-level/select-case-level.vue'
import SelectCategoryIds from './select-category-ids/select-category-ids.vue'
import SelectClientList from './select-client-list/select-client-list.vue'

let service: Service
beforeEach(async () => {
  // Each test starts the edition and signs in again; `service` is the handle through which tests
  // read the records or make calls fail.
  service = startLocalEdition()
  await signIn()
})

/** Opens a picker, and gives its answer when the page closes. */
async function open<Path extends keyof PickerAnswers>(
  page: Component,
  path: Path,
  emitName: string,
  params: ParamsOf<Path>,
) {
  type Answer = PickerAnswers[Path]
  // The form comes first and stays below the picker. The page for creating a client renders
  // nothing, because the test answers in its place.
  const { top } = await mountPages({
    '/form': () => null,
    [path]: page,
    '/pages/case/pages/create-custo/create-custo': () => null,
  })
  // A picker may answer undefined, so a separate 'none' marks that no answer has come yet.
  let answer: Answer | undefined | 'none' = 'none'
  // Not awaited, because the promise settles only when the picker closes, and that takes the taps
  // that follow.
  void pick(path, emitName, { emitName, ...params }).then((given) => (answer = given))
  // Two pages are the form and the picker. Before that, `top()` could still be the form.
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(2))
  const rows = () => top().findAll('.kx-selectable-item, .tree-row')
  // Compares the beginning only, since a row's text can go on after the name, as with a client's
  // document number. Rows are looked up at each call, so a list that has been redrawn is no
  // problem.
  const row = (name: string) => rows().find((each) => each.text().startsWith(name))!
  const tap = async (name: string) => {
    // Rows appear only once the page has loaded or searched; the name is passed along so that a
    // failure tells which row was missing.
    await vi.waitFor(() => expect(row(name), name).toBeDefined())
    await row(name).trigger('click')
  }
  const confirm = async () => {
    await top().find('[aria-label="确定"]').trigger('click')
    // Waits for the answer itself, not for the click, as the page closes some time later.
    await vi.waitFor(() => expect(answer).not.toBe('none'))
    return answer as Answer | undefined
  }
  return { top, row, tap, confirm }
}

const openClients = (params: ParamsOf<'/pages/case/pages/select-client-list/select-client-list'>) =>
  open(SelectClientList, '/pages/case/pages/select-client-list/select-client-list', 'clients', params)
/**
 * The tests rely on the firm having at least one such client.
 */
const unfinished = () =>
  service.firm.clients.find(({ id_number, client_type }) => !id_number && client_type === 1)!

// The same client is tapped in both cases. With no category the tap has no effect and the answer
// is an empty list; in category 33 the answer holds him.
test.each([
  [undefined, 0],
  [33, 1],
])('in category %s, %i client without a document number can be chosen', async (category_id, count) => {
  const { name } = unfinished()
  const { tap, confirm } = await openClients({ mode: 'multiple', caseFormData: { category_id } })
  await tap(name)
  expect(await confirm()).toHaveLength(count)
})

// With one former client, multiple mode answers two, the former first. Without the mode the former
// one is dropped, and a second tap on the same row does not untick it.
test('several clients are added to the former ones, a single one takes their place', async () => {
  const former = [{ id: 1, name: '不在列表中' } as ClientOption]
  const { name } = service.firm.clients[0]
  const several = await openClients({ mode: 'multiple', checkedList: former })
  await several.tap(name)
  expect(await several.confirm()).toMatchObject([former[0], { name }])
  const single = await openClients({ checkedList: former })
  await single.tap(name)
  await single.tap(name)
  expect(await single.confirm()).toMatchObject([{ name }])
})

// The number is masked in the row and in the answer alike: nine characters keep three at each end,
// eighteen keep four.
test.each([
  [{ id_number: 'E12345678', id_number_type: 2 }, 'E12xxxx678', 'E12xxxx678'],
  [{ id_number: '33010619900307123X', id_number_type: 1 }, '3301xxxx123X', '3301xxxx123X'],
  [{ id_number: '', id_number_type: 1 }, '客户信息未完善', ''],
])('a new client with %j stands first as %s, and is chosen', async (document, shown, id_number) => {
  const { top, row, tap, confirm } = await openClients({ mode: 'multiple', createButton: true })
  // The list has to be there before the new client is added, or his standing first would prove
  // nothing.
  await vi.waitFor(() => expect(row(service.firm.clients[0].name)).toBeDefined())
  await top().find('.kx-fixed-bottom-button button').trigger('click')
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(3))
  // Plays the part of the creation page: it answers under the name the client list waits for, and
  // then goes back.
  answerPicker('Get_New_Client_Data', { id: 9, name: '新客户', source: 3, sjphone: '138', ...document })
  navigateBack()
  await settle()
  expect(top().find('.kx-selectable-item').text()).toBe(`新客户${shown}`)
  // Whoever takes him back can choose him again.
  await tap('新客户')
  // The new client arrives ticked, so the first tap removes him and this one picks him again.
  await tap('新客户')
  expect(await confirm()).toMatchObject([{ id: 9, source: 3, id_number }])
})

test('only the known client lists can be asked for', async () => {
  // The failed load is expected, so its console output is kept out of the test run.
  const error = vi.spyOn(console, 'error').mockReturnValue()
  const { top } = await openClients({ apiName: 'getDepartmentOrganizateList' })
  await vi.waitFor(() => expect(top().text()).toContain('加载失败'))
  error.mockRestore()
})

/**
 * Opens the levels with tags 18 and 2 picked, of which 18 is locked.
 */
const openLevels = () =>
  open(
    SelectCaseLevel,
    '/pages/case/pages/select-case-level/select-case-level',
    'get-selected-case-level-list',
    { checkedList: [18, 2], disabledKeys: [18] },
  )
const valuesOf = (options?: TreeOption[]) => options?.map(({ value }) => value)

// Tapping the group opens it, and tapping the locked tag inside changes nothing. The search then
// adds a third tag, so three are picked but only two have a button to remove them.
test('a group of tags is entered, not chosen; a locked tag stays', async () => {
  const { top, tap, confirm } = await openLevels()
  await tap('服务类型')
  await tap('法律援助')
  await top().find('input').setValue('涉黑')
  await tap('涉黑涉恶案件')
  expect(top().findAll('.chosen-strip .f-tag button')).toHaveLength(2)
  expect(valuesOf(await confirm())).toEqual([2, 18, 4])
})

// The refusing service leaves the page without options. The answer is then undefined and not an
// empty list, which would wipe the caller's choice.
test('without options, a tick keeps the former choice', async () => {
  service.disturbance.mode = 'refusing'
  const { confirm } = await openLevels()
  expect(await confirm()).toBeUndefined()
})

// In category 2 taps toggle, so the first group is ticked and unticked again and the second
// remains. In category 1 the second tap replaces the first, and tapping it once more keeps it.
test.each([
  [2, ['侵犯财产罪', '贪污贿赂罪', '侵犯财产罪']],
  [1, ['合同纠纷', '物权纠纷', '物权纠纷']],
])('the causes of category %s: after %j the last group is left', async (categoryId, taps) => {
  const { tap, confirm } = await open(
    SelectCategoryIds,
    '/pages/case/pages/select-category-ids/select-category-ids',
    'causes',
    { categoryId },
  )
  for (const name of taps) await tap(name)
  expect((await confirm())!.map(({ label }) => label)).toEqual([taps[1]])
})

const openOptions = (params: ParamsOf<'/pages/case/pages/choose-project-options/choose-project-options'>) =>
  open(
    ChooseProjectOptions,
    '/pages/case/pages/choose-project-options/choose-project-options',
    'options',
    params,
  )

// The caller passes only the value of the former cause; the strip finds its label among the loaded
// causes. The answer is one object, not a list.
test('a case has one cause, which a search finds too', async () => {
  const [group] = service.firm.causes[1]
  const [former, next] = group.children!
  const { top, tap, confirm } = await openOptions({
    type: 'category',
    categoryId: 1,
    checkedList: [{ value: former.value }],
  })
  await vi.waitFor(() => expect(top().find('.chosen-strip').text()).toBe(former.label))
  await top().find('input').setValue(next.label)
  await tap(next.label)
  expect(await confirm()).toEqual({ result: next, flatCheckedList: [] })
})

// Ticks the group by its own box, found by its label, instead of tapping the row. The match also
// compares the length of the list, so causes below the group must not come along.
test('a charge stands for itself alone', async () => {
  const [group] = service.firm.causes[2]
  const { top, row, confirm } = await openOptions({ type: 'category', categoryId: 2 })
  await vi.waitFor(() => expect(row(group.label)).toBeDefined())
  await top().find(`[aria-label="${group.label}"]`).trigger('click')
  expect(await confirm()).toMatchObject({ result: [{ value: group.value }] })
})
