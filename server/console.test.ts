// @vitest-environment node
import { beforeEach, expect, test, vi, type Mock } from 'vitest'
import { consoleRoutes } from './console.ts'
import { createService, type Service } from './service.ts'

let service: Service
// A new service for each test keeps linked phones and a changed mode from reaching the next one.
beforeEach(() => {
  service = createService()
})

const run = (action: string, chosen: object = {}, origin = 'http://localhost', headers = {}) =>
  consoleRoutes(service).request(`/_console/actions/${action}`, {
    method: 'POST',
    headers: { origin, ...headers },
    body: JSON.stringify(chosen),
  })

test('changes the server and shows it', async () => {
  // The answer includes the state gathered after the action ran, so it already shows the new
  // choice.
  const { actions } = await (await run('100-mode', { mode: 'slow' })).json()
  expect(service.disturbance.mode).toBe('slow')
  expect(actions[0].fields[0].chosen).toBe('slow')
})

test('acts behind a proxy that speaks https', async () => {
  // The request itself still goes to http, so only the forwarded header can make the https origin
  // match.
  const proxied = await run('100-mode', { mode: 'slow' }, 'https://localhost', {
    'x-forwarded-proto': 'https',
  })
  expect(proxied.status).toBe(200)
})

/**
 * A phone gets each message as JSON text in the first argument.
 */
const told = (phone: Mock) => phone.mock.calls.map(([message]) => JSON.parse(message))
/** What each phone hears first. */
const reports = [
  { kind: 'operator', content: {} },
  { kind: 'wechat', content: { installed: false } },
]

test('tells permissions to phones that are linked now or later', async () => {
  // One phone is linked before the permission changes and one after, yet both must hear the same
  // messages in the same order.
  const [now, later] = [vi.fn(), vi.fn()]
  service.phones.link(now)
  await run('400-permission', { kind: 'CAMERA', answer: 'refused' })
  service.phones.link(later)
  const all = [...reports, { kind: 'permission', content: { kind: 'CAMERA', granted: false } }]
  expect([now, later].map(told)).toEqual([all, all])
})

test('hands stored files back as the companion does', async () => {
  const phone = vi.fn()
  service.phones.link(phone)
  await run('330-companion', { count: '3' })
  // Linking already sent the opening reports, so only the last message counts.
  const { kind, content } = told(phone).at(-1)
  expect(kind).toBe('companion')
  expect(content.callbackFileListOnWxMessage).toEqual(service.firm.files.slice(-3))
  expect((await service.app.request(new URL(service.firm.files.at(-1)!.url).pathname)).status).toBe(200)
})

// The names constructor and toString exist on every plain object, so these cases fail if inherited
// properties pass for actions or options.
test.each([
  ['from another page', '100-mode', { mode: 'failing' }, 'http://elsewhere.invalid', 403],
  ['of an unknown name', 'constructor', {}, undefined, 404],
  ['with an unknown choice', '100-mode', { mode: 'toString' }, undefined, 404],
])('refuses an action %s', async (_, action, chosen, origin, status) => {
  expect((await run(action, chosen, origin)).status).toBe(status)
  expect(service.disturbance.mode).toBe('normal')
})
