/*
 * Checks how unread schedules become a single popup and waiting to-dos become a stack of cards
 * that close by themselves. The server edition supplies the reminders, checkUnreadRemind fetches
 * them, and the results are read from the page stack and the to-do store. Timeouts are faked, so
 * popup delay and card lifetimes pass only as the clock is moved.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { ToDoStatus } from '@/api/to-do-record'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { useTodoStore } from '@/store/modules/todo'
import raiseReminders from '../../server/actions/510-reminder'
import type { Service } from '../../server/service'
import { signIn, startLocalEdition } from '../../server/testing'
import { checkUnreadRemind, closeToDoCard, openToDoCard } from './reminders'

const { InApproval, Waiting } = ToDoStatus

let service: Service
beforeEach(async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  await mountPages({
    '/pages/index/index': () => null,
    '/pages/global-popup/schedule-remind': () => null,
    '/pages/case/pages/allot/allot': () => null,
    '/pages/approve/approve-page': () => null,
  })
  // Comes last, so that the sign-in and the mounting still run on real timeouts.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
})
afterEach(() => void vi.useRealTimers())

test('checks in quick succession open one reminder popup', async () => {
  raiseReminders.run(service, { kind: 'schedules' })
  // The checks start at 0, 400, 800 and 1200 ms, and each answer restarts the 1000 ms delay. The
  // popup is therefore due at about 2200 ms, well before the clock stops at 3600 ms.
  for (let check = 0; check < 4; check++) {
    checkUnreadRemind()
    await vi.advanceTimersByTimeAsync(400)
  }
  await vi.advanceTimersByTimeAsync(2000)
  expect(getCurrentPages().map(({ route }) => route)).toEqual([
    'pages/index/index',
    'pages/global-popup/schedule-remind',
  ])
})

test("the server's first to-do lies on top and closes first, and a double tap closes no card twice", async () => {
  raiseReminders.run(service, { kind: 'todos' })
  const [, answer] = await $api.todo.waitList()
  const [first, second, ...others] = answer!.result.map(({ id }) => id)
  const setRead = vi.spyOn($api.todo, 'setRead')
  const store = useTodoStore()
  // The store keeps the top card last, so the reversed list reads from the top down, in the
  // server's order.
  const shown = () => store.todoPopList.map(({ id }) => id).reverse()

  checkUnreadRemind()
  await vi.waitFor(() => expect(shown()).toEqual([first, second, ...others]))
  // The first card lives 2000 ms and the second 3000 ms, so this step closes exactly one.
  await vi.advanceTimersByTimeAsync(2000)
  expect(shown()).toEqual([second, ...others])
  const card = store.todoPopList.at(-1)!
  closeToDoCard(card)
  // The card has already left the store, so openToDoCard stops before it marks it read again or
  // opens a page.
  openToDoCard(card)
  expect(setRead.mock.calls).toEqual([[{ id: first }], [{ id: second }]])
})

test('further checks add no card to those that stand there, nor bring back one that is being closed', async () => {
  raiseReminders.run(service, { kind: 'todos' })
  const waitList = vi.spyOn($api.todo, 'waitList')
  const store = useTodoStore()
  // Waits for the answers to all checks made so far, through the promises that the spy recorded.
  const answers = () => Promise.all(waitList.mock.results.map(({ value }) => value))
  checkUnreadRemind()
  // Both requests start with no cards in the store, so the second answer must be compared with the
  // cards that the first one added meanwhile.
  checkUnreadRemind()
  await answers()
  expect(store.todoPopList).toHaveLength(3)
  checkUnreadRemind()
  // Closed while the third check is under way, whose answer may still list the to-do as waiting.
  // The check remembers the cards from before its request and so leaves this one out.
  closeToDoCard(store.todoPopList.at(-1)!)
  await answers()
  expect(store.todoPopList).toHaveLength(2)
})

test.each([
  ['an allotment', 'todo_project_allot', Waiting, 'pages/case/pages/allot/allot'],
  ['a renewal that is decided on', 'todo_contract_apply', InApproval, 'pages/approve/approve-page'],
])('the card of %s opens its page', async (_, kind, status, route) => {
  const todo = { ...service.firm.todos.find(({ type_code }) => type_code === kind)!, status }
  // Put into the store by hand, without a closing timeout, because openToDoCard ignores a card
  // that the store doesn't hold.
  const card = { id: todo.id, todo, timer: 0 as never }
  useTodoStore().saveTodoPopList(card)
  openToDoCard(card)
  await vi.waitFor(() => expect(getCurrentPages().at(-1)!.route).toBe(route))
})
