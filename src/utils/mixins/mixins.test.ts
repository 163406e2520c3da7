/*
 * Runs composables inside small mounted pages and checks what a user would notice: toasts, rows,
 * blocked returns, repeated sends. `withPage` mounts a page and hands out what its setup made;
 * `answer` builds finished server answers, and `heldCall` keeps answers back, so a test can look
 * at the state between sending and answering. Code 1 stands for success and 0 for a refusal. The
 * `useLoaded` tests need no page. Navigation takes effect later, hence the `settle` calls before
 * the checks.
 */
import { defineComponent, h, shallowRef } from 'vue'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { answerOf, type ApiCallResult } from '@/api/request'
import { answerPicker, navigateBack, navigateTo } from '@/platform/pages'
import { run, topPage } from '@/platform/pages/stack'
import { mountPages, settle } from '@/platform/pages/testing'
import type { PageToastOptions } from '../page-toast'
import { pick } from '../picker'
import { useDelayed } from './use-delayed'
import { useLoaded } from './use-loaded'
import type { PageQuery } from '@/api/base'
import { usePagedList } from './use-paged-list'
import { useSubmission } from './use-submission'

/**
 * The payload stands twice, as `data` in the body and as `result` beside it, so code under test
 * may read either.
 */
const answer = <T>(code: number, data: T, msg = '') =>
  [null, { statusCode: 200, header: {}, data: { code, msg, data }, result: data }] as ApiCallResult<T>

/** A call whose answers come when the test says so. */
function heldCall<T>() {
  // Holds the resolvers in the order of sending. Its length tells how many calls went out, and a
  // test may answer `calls[1]` before `calls[0]`.
  const calls: ((result: ApiCallResult<T>) => void)[] = []
  return { calls, send: () => new Promise<ApiCallResult<T>>((resolve) => calls.push(resolve)) }
}

/**
 * Composables that register page hooks must run within a setup. `made` is filled while the page
 * mounts, so it can be read only after `mountPages` has been awaited.
 */
async function withPage<T>(setup: () => T): Promise<T> {
  let made: T
  const tested = defineComponent(() => {
    made = setup()
    return () => h('main')
  })
  await mountPages({ '/tested': tested, '/other': { render: () => h('main') } })
  return made!
}

afterEach(() => vi.useRealTimers())

describe('a submission', () => {
  async function page() {
    // Openings and closings share one list, so their order can be checked by index.
    const shown: (PageToastOptions | 'closed')[] = []
    const toast = shallowRef({
      open: (options: PageToastOptions) => void shown.push(options),
      showToast: (options: PageToastOptions) => void shown.push(options),
      close: () => void shown.push('closed'),
      closeToast: () => void shown.push('closed'),
    })
    return { shown, ...(await withPage(() => useSubmission(toast))) }
  }

  test('goes out once, however often it is tapped, and holds its page until the answer', async () => {
    const { submit } = await page()
    const { calls, send } = heldCall<null>()
    // True when a hook of the top page has claimed the back press, which keeps the page open.
    const isBackTaken = () => run(topPage(), 'backPress')
    void submit(send)
    void submit(send)
    expect(calls).toHaveLength(1)
    expect(isBackTaken()).toBe(true)
    // A refusal ends the submission but leaves the page usable, so the third `submit` below goes
    // out as the second call.
    calls[0](answer(0, null))
    await settle()
    expect(isBackTaken()).toBe(false)
    void submit(send)
    expect(calls).toHaveLength(2)
  })

  test('what follows it may be the next one', async () => {
    const { submit, submitting } = await page()
    const { calls, send } = heldCall<null>()
    const leave = vi.fn()
    // `done` starts the second submission while the first is just ending. The end of the first
    // must not clear the busy state that now belongs to the second.
    await submit(async () => answer(1, null), {
      done: () => void submit(send, { leaves: true, done: leave }),
    })
    expect(submitting.value).toBe(true)
    calls[0](answer(1, null))
    await settle()
    expect(leave).toHaveBeenCalledOnce()
    expect(submitting.value).toBe(true)
  })

  // The last column is the text of the toast after the busy one, or undefined when none may
  // follow. The HTML case has status 200 but no `code` in its body, and counts as no answer.
  test.each<[string, ApiCallResult<null>, string | undefined]>([
    ['a refusal shows its reason', answer(0, null, '余额不足'), '余额不足'],
    ['no answer says so', [{ errMsg: 'request:fail timeout' }], '网络异常，请稍后重试'],
    [
      'an answer that is none says so',
      [null, { statusCode: 200, header: {}, data: '<html>' } as never],
      '网络异常，请稍后重试',
    ],
    ['the end of the login shows nothing', [{ errMsg: '', loginEnded: true }], undefined],
  ])('%s and ends the busy state', async (_, result, text) => {
    const { shown, submit, submitting } = await page()
    const done = vi.fn()
    await submit(async () => result, { done })
    // Index 0 is the busy toast, 1 its closing and 2 the reason, so the reason opens only after
    // the busy toast has gone.
    expect(shown[1]).toBe('closed')
    expect((shown[2] as PageToastOptions | undefined)?.content).toBe(text)
    expect(done).not.toHaveBeenCalled()
    expect(submitting.value).toBe(false)
  })

  // A null entry is an upload list that does not exist, and holds nothing up. One incomplete list
  // is enough to stop the sending.
  test.each([
    [[null, true], 1],
    [[true, false], 0],
  ])('waits for its files: lists that are complete %j, sent %i times', async (lists, times) => {
    const { shown, submit } = await page()
    const send = vi.fn(async () => answer(1, null))
    const uploads = lists.map((complete) =>
      complete === null ? null : { isAllTaskUploadCompleted: () => complete },
    )
    await submit(send, { uploads })
    expect(send).toHaveBeenCalledTimes(times)
    // `toMatchObject` also compares the length of arrays, so this proves that no busy toast was
    // opened before the notice.
    if (!times) expect(shown).toMatchObject([{ content: '当前还有文件正在上传，请等文件上传完毕后在提交' }])
  })

  test.each([
    ['stays closed until the page is shown again', '/other', true],
    ['opens again when the next page cannot be opened', '/missing', false],
  ])('after a success that leaves %s', async (_, url, closed) => {
    const { submit, submitting } = await page()
    await submit(async () => answer(1, null), { leaves: true, done: () => navigateTo({ url }) })
    // Both cases are still closed here, because the navigation has not ended yet. Only `settle`
    // lets the failure to open `/missing`, which is not mounted, release the form.
    expect(submitting.value).toBe(true)
    await settle()
    expect(submitting.value).toBe(closed)
    navigateBack()
    await settle()
    expect(submitting.value).toBe(false)
  })
})

describe('a paged list', () => {
  // Consecutive numbers: `rows(10, 3)` gives 10, 11, 12.
  const rows = (from: number, count: number) => Array.from({ length: count }, (_, index) => from + index)

  test('appends pages and counts a page only after a good answer', async () => {
    const asked: number[] = []
    let refuse = false
    const list = await withPage(() =>
      usePagedList(async ({ page }) => {
        // Records the page numbers asked for. Page 2 appears twice at the end, because its refusal
        // must not move the list on to page 3.
        asked.push(page)
        return refuse
          ? answer(0, null as never, '稍后再试')
          : answer(1, { rows: rows(page * 10, 10), total: 25 })
      }),
    )
    await list.refresh()
    refuse = true
    await list.loadMore()
    expect([list.rows.value.length, list.failure.value]).toEqual([10, '稍后再试'])
    refuse = false
    await list.loadMore()
    expect(list.rows.value).toEqual([...rows(10, 10), ...rows(20, 10)])
    expect(asked).toEqual([1, 2, 2])
  })

  test('misses no row after a deletion and shows none twice', async () => {
    // Objects rather than numbers: `load` hands out the same ones each time, so the `Set` below
    // finds duplicates by identity.
    const stored = rows(0, 25).map((id) => ({ id }))
    const load = async ({ page }: { page: number }) =>
      answer(1, { rows: stored.slice((page - 1) * 10, page * 10), total: stored.length })
    const list = await withPage(() => usePagedList(load))
    await list.refresh()
    await list.loadMore()
    // Rows 0 to 19 are shown. With id 3 gone, id 20 moves up to index 19, so page 3, which starts
    // at index 20, would skip it unless `removeRow` made up for the shift.
    stored.splice(3, 1)
    await list.removeRow(list.rows.value[3])
    await list.loadMore()
    expect(list.rows.value).toEqual(stored)
    // A new row at the front pushes the others down by one, so whatever is read again by position
    // may overlap with rows already shown.
    stored.unshift({ id: 99 })
    await list.removeRow(list.rows.value[0])
    expect(new Set(list.rows.value).size).toBe(list.rows.value.length)
  })

  test('misses no row when another one has left the list meanwhile', async () => {
    const stored = rows(0, 23)
    const load = async ({ page, page_size }: PageQuery) =>
      answer(1, { rows: stored.slice((page - 1) * page_size, page * page_size), total: stored.length })
    const list = await withPage(() => usePagedList(load))
    await list.refresh()
    // Here the list is not told of the deletion. Id 10 slips from index 10 to 9, so a plain second
    // page would begin with id 11. The final comparison also demands that id 3 disappears.
    stored.splice(3, 1)
    await list.loadMore()
    await list.loadMore()
    expect(list.rows.value).toEqual(stored)
  })

  test('renews all that it shows, and goes on behind it', async () => {
    // Rows follow from both page and size, so the result is right for whatever size `renew` asks
    // with. The next `loadMore` must still go on at row 20.
    const load = async ({ page, page_size }: PageQuery) =>
      answer(1, { rows: rows((page - 1) * page_size, page_size), total: 99 })
    const list = await withPage(() => usePagedList(load))
    await list.refresh()
    await list.loadMore()
    await list.renew()
    expect(list.rows.value).toEqual(rows(0, 20))
    await list.loadMore()
    expect(list.rows.value).toEqual(rows(0, 30))
  })

  test('does not take a failure for an empty answer', async () => {
    let code = 1
    // Both answers carry the same empty rows; only the code differs, and only success may count as
    // empty.
    const list = await withPage(() => usePagedList(async () => answer(code, { rows: [], total: 0 })))
    await list.refresh()
    expect(list.empty.value).toBe(true)
    code = 0
    await list.refresh()
    expect(list.empty.value).toBe(false)
  })

  test('listens only to the newest query', async () => {
    const { calls, send } = heldCall<{ rows: string[] }>()
    const list = await withPage(() => usePagedList(send))
    void list.refresh()
    void list.refresh()
    // The newer query is answered first, so the old answer comes last and would overwrite it if it
    // were heard. Without a `total`, the list counts as finished.
    calls[1](answer(1, { rows: ['new'] }))
    calls[0](answer(1, { rows: ['old'] }))
    await settle()
    expect([list.rows.value, list.finished.value, list.loading.value]).toEqual([['new'], true, false])
  })

  test('asks no further for what was forgotten', async () => {
    const { calls, send } = heldCall<{ rows: string[]; total: number }>()
    const list = await withPage(() => usePagedList(send))
    void list.refresh()
    list.forget()
    // One row of nine would leave more to load, yet `loadMore` sends nothing after `forget`: the
    // count of calls stays 1.
    calls[0](answer(1, { rows: ['old'], total: 9 }))
    await settle()
    await list.loadMore()
    expect([list.rows.value, list.loading.value, calls.length]).toEqual([[], false, 1])
  })
})

test('a forgotten question gets no answer any more', async () => {
  const { calls, send } = heldCall<string>()
  const { loaded, load, forget } = useLoaded(() => answerOf(send()))
  void load()
  // `load` took number 1 and `forget` raises the counter to 2, so the answer no longer matches the
  // newest number.
  forget()
  calls[0](answer(1, '旧'))
  await settle()
  expect(loaded.value).toBeUndefined()
})

// `reason` is shown in place of the content after a failed first load; `told` goes to `refused`
// once something is loaded. Only a refusal with the server's own words is told.
test.each<[string, ApiCallResult<string>, failure?: string, told?: string]>([
  ['the refusal', answer(0, '', '没有权限'), '没有权限', '没有权限'],
  ['a refusal without a reason', answer(0, ''), '加载失败，请稍后重试'],
  ['a missing answer', [{ errMsg: 'request:fail timeout' }], '网络异常，请稍后重试'],
  ['nothing at the end of the login', [{ errMsg: '', loginEnded: true }]],
])('a first load shows %s, a later one keeps what stands', async (_, result, reason, told) => {
  const refused = vi.fn()
  let next = result
  const { loaded, failure, load } = useLoaded(() => answerOf(next), refused)
  // Three loads: one fails with nothing to show, one succeeds and clears the failure, and one
  // fails beside a standing answer. Only the third may call `refused`.
  await load()
  expect([loaded.value, failure.value]).toEqual([undefined, reason])
  next = answer(1, '新')
  await load()
  next = result
  await load()
  expect([loaded.value, failure.value]).toEqual(['新', undefined])
  expect(refused.mock.calls).toEqual(told ? [[told]] : [])
})

test('a delayed step waits while another page lies on top', async () => {
  const step = vi.fn()
  const later = await withPage(useDelayed)
  later(step, 5)
  await vi.waitFor(() => expect(step).toHaveBeenCalledOnce())
  navigateTo({ url: '/other' })
  later(step, 5)
  // Real time, well beyond the 5 ms of the step, so its timer has run out under the other page and
  // the step is kept for the next show.
  await new Promise((resolve) => setTimeout(resolve, 30))
  expect(step).toHaveBeenCalledOnce()
  navigateBack()
  await settle()
  expect(step).toHaveBeenCalledTimes(2)
  // A further show must not repeat the step, since the waiting steps are emptied before they run.
  expect(run(topPage(), 'show')).toBe(false)
  expect(step).toHaveBeenCalledTimes(2)
})

test('a picker answers the page that opened it, once; leaving it answers nothing', async () => {
  await withPage(() => {})
  const open = async () => {
    const answer = pick('/other' as never, 'member')
    await new Promise((resolve) => setTimeout(resolve, 230))
    // Wrapped in an object, because an async function that returned the bare promise would wait
    // for it, and `open` would never end before the picker has answered.
    return { answer }
  }
  const first = await open()
  // Answers under another event name are ignored, and after the first fitting one the second
  // changes nothing.
  answerPicker('other-event', 'x')
  answerPicker('member', '甲')
  answerPicker('member', '乙')
  expect(await first.answer).toBe('甲')
  const second = await open()
  // Leaving without a choice must still settle the promise, or the awaiting page would hang.
  navigateBack()
  expect(await second.answer).toBeUndefined()
})
