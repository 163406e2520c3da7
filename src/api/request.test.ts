/*
 * Checks how calls to the server are signed, addressed, shared, ended and repeated. Most tests run
 * against the local edition of the server; those on missing answers replace the global `fetch`
 * instead, and must put it back afterwards. All tests share one `ended` spy and one storage, which
 * are emptied before each test. The last group follows the `timestamp` in the sent bodies, since a
 * repeated submission is recognised by keeping its time.
 */
import { md5 } from 'js-md5'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { startLocalEdition } from '../../server/testing.ts'
import { emit, on } from '@/platform/bus'
import { httpRequest } from '@/platform/http'
import { storage } from '@/platform/storage'
import { $api } from '.'
import { asRenewal, asSubmission } from './open-submission'
import { createMd5Sign, request, requestTask } from './request'

/**
 * Subscribed once for the whole run, so only the record of its calls is cleared between tests, not
 * the subscription.
 */
const ended = vi.fn()
on('login-ended', ended)

beforeEach(() => {
  storage.clear()
  ended.mockClear()
})

/**
 * Signs with a fixed time of 1000 so that the result can be foretold. `of` appends the secret to
 * the expected text, which lets the table below spell out only the part that varies.
 */
const signingText = (body: object) => {
  const { sign } = createMd5Sign('app', 'secret', body, 1000) as { sign?: string }
  return { sign, of: (text: string) => md5(`${text}&s=secret`) }
}

// In the third case `2` precedes `10` because both are index names and go by number. `02` has a
// leading zero, so it is sorted as text with the rest: digits, capitals, underscore, then small
// letters.
test.each<[string, object | undefined, string]>([
  ['no body', undefined, 'appId=app&timestamp=1000'],
  [
    'only texts and numbers, the empty text and 0 too',
    { page: 0, keyword: '', status: [1], all: true, none: null, deep: { a: 1 } },
    'appId=app&keyword=&page=0&timestamp=1000',
  ],
  [
    'index names by number, the rest by code unit',
    { apple: 1, _x: 1, Zone: 1, '10': 1, '2': 1, '02': 1 },
    '2=1&10=1&02=1&Zone=1&_x=1&appId=app&apple=1&timestamp=1000',
  ],
  ['nothing escaped, in UTF-8', { name: '张三&a=1' }, 'appId=app&name=张三&a=1&timestamp=1000'],
])('signs %s', (_, body, text) => {
  const { sign, of } = signingText(body ?? {})
  expect(sign).toBe(of(text))
})

/** The paths that calls go out to, as the host sees them. */
async function pathOf(call: () => unknown) {
  // The service's `fetch` has to be wrapped before `call` runs, or the request would pass unseen.
  // Only the first path is returned, so a call that sends several requests is judged by its first.
  const seen: string[] = []
  const service = startLocalEdition()
  const answer = service.app.fetch
  service.app.fetch = (request) => {
    seen.push(new URL(request.url).pathname)
    return answer(request)
  }
  await call()
  return seen[0]
}

// Covers both ways of addressing: `getUnreadList` passes `app` and writes `api/` into its own
// path, while the `v1/` paths go out just as they are written.
test.each<[string, () => unknown]>([
  ['/api/admin/logout', () => $api.admin.logout()],
  ['/v1/user/app/user/mine', () => $api.user.getUserMine()],
  ['/v1/im/api/group/info', () => $api.group.groupInfo()],
  ['/v1/im/api/consult/wait_list', () => $api.consult.waitList()],
  ['/api/schedule/get_unread_list', () => $api.schedule.getUnreadList()],
  ['/v1/config/api/psoaddress/list', () => $api.psoaddress.list()],
  ['/api/sms/send', () => $api.sms.send({ mobile: '1' })],
])('reaches %s', async (path, call) => {
  expect(await pathOf(call)).toBe(path)
})

describe('an answer that ends the login', () => {
  test('is withheld, and its caller is released', async () => {
    startLocalEdition()
    storage.set('token', 'old')
    // Neither `success` nor `fail` runs for a withheld answer, so it is the `complete` handler in
    // `request` that resolves this promise, with `loginEnded` set.
    const [error, response] = await $api.user.getUserMine()
    expect([error?.loginEnded, response]).toEqual([true, undefined])
    expect(ended).toHaveBeenCalledOnce()
  })

  test('runs only `complete` in handler form', async () => {
    startLocalEdition()
    const success = vi.fn()
    const fail = vi.fn()
    // Only `complete` resolves this promise, so the test would hang until its time limit if that
    // handler were skipped.
    await new Promise<void>((complete) => {
      requestTask({ url: 'admin/mine', success, fail, complete })
    })
    expect([success, fail].flatMap(({ mock }) => mock.calls)).toEqual([])
  })

  test('counts only for calls to the server', async () => {
    startLocalEdition()
    const answer = await new Promise((success) => {
      // Goes straight to `httpRequest` without the `signed` mark that `requestTask` sets, so the
      // answer reaches `success` and no login is ended.
      httpRequest({ url: `${location.origin}/api/admin/mine`, method: 'POST', success })
    })
    expect(answer).toMatchObject({ statusCode: 200 })
    expect(ended).not.toHaveBeenCalled()
  })
})

test('a call without an answer fails after its time, and `abort` ends it at once', async () => {
  // This `fetch` never answers; it only rejects with the signal's reason, so both the timeout and
  // `abort` must work through that signal.
  vi.stubGlobal('fetch', (_: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)))
  })
  const failed = (act: (task: { abort(): void }) => void, timeout?: number) =>
    new Promise((fail) => act(httpRequest({ url: '/', timeout, fail })))
  expect(await failed(() => {}, 20)).toEqual({ errMsg: 'request:fail timeout' })
  expect(await failed((task) => task.abort())).toEqual({ errMsg: 'request:fail abort' })
  vi.unstubAllGlobals()
})

test('parts of a page that ask the same at once share the answer, which no other login gets', async () => {
  startLocalEdition()
  const sent = vi.spyOn(globalThis, 'fetch')
  const ask = () => $api.common.getAdminList()
  // The second call joins the first while it is under way, hence one `fetch`. After `login-ended`
  // a third call may not join and sends its own, making two. Once all have settled, a further call
  // makes three, as an answer is shared only while it is awaited.
  const shared = [ask(), ask()]
  expect(sent).toHaveBeenCalledTimes(1)
  emit('login-ended')
  await Promise.all([...shared, ask()])
  expect(sent).toHaveBeenCalledTimes(2)
  await ask()
  expect(sent).toHaveBeenCalledTimes(3)
})

describe('a submission without an answer', () => {
  const sent: Record<string, unknown>[] = []
  // Read anew at each `fetch`, so a test can change what the service replies between two sends.
  let answer: () => Response
  const send = (data: object, url = 'order/finish') => asSubmission(() => request({ url, data }))
  beforeEach(() => {
    sent.length = 0
    answer = Response.error
    vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
      sent.push(JSON.parse(String(body)))
      return answer()
    })
  })
  afterEach(() => void vi.unstubAllGlobals())

  // Counts the distinct times of everything sent in this test, reads included.
  const times = () => new Set(sent.map(({ timestamp }) => timestamp)).size
  const good = () => Response.json({ code: 1, msg: '', data: null })

  test('keeps its time when it goes out again, whatever was read meanwhile', async () => {
    await send({ id: 1, password: '20270101' })
    expect(JSON.stringify(localStorage)).not.toContain('20270101')
    await request({ url: 'order/detail' })
    // An error page has no `code` in its body, so it does not count as an answer and the
    // submission stays open.
    answer = () => new Response('<h1>502</h1>', { status: 502 })
    await send({ id: 1, password: '20270101' })
    answer = good
    await send({ id: 1, password: '20270101' })
    // Four requests have gone out with two times: one shared by the three sends, one for the read
    // of `order/detail`. The third send was answered, so the next one gets a third time.
    expect(times()).toBe(2)
    await send({ id: 1, password: '20270101' })
    expect(times()).toBe(3)
  })

  // After each of these events the first submission is sent once more and must not reuse its time.
  // The last case moves the clock by 3,700 seconds, just over the hour.
  test.each([
    ['the content differs', () => send({ id: 2 })],
    ['something else was sent', () => send({ id: 1 }, 'order/restart')],
    ['its page has read how things stand', () => ((answer = good), asRenewal(() => request({ url: 'a' })))],
    [
      'another page has read what its own could not',
      async () => {
        await asRenewal(() => request({ url: 'a' }))
        answer = good
        await request({ url: 'a' })
      },
    ],
    ['an hour has passed', () => vi.setSystemTime(Date.now() + 3_700_000)],
  ])('becomes a new one when %s', async (_, happens) => {
    // Only `Date` is faked, so promises and timers still run. The clock stands still except in the
    // last case, so a new time cannot come merely from time passing.
    vi.useFakeTimers({ toFake: ['Date'] })
    await send({ id: 1 })
    await happens()
    await send({ id: 1 })
    expect(sent.at(-1)!.timestamp).not.toBe(sent[0].timestamp)
    vi.useRealTimers()
  })
})
