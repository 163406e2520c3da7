/*
 * Checks how the app starts without a network and how it takes up a new release, in a browser that
 * allows service workers. The later tests put a small proxy before the real server; its `release`
 * record sets the name in the title and worker, and which urls fail. Changing that record between
 * reloads plays a new release, and the title read afterwards tells which one was started. The
 * caches are polled before the network goes or the record changes, since the worker fills them in
 * its own time.
 */
import { createServer, request } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, raise, serverAddress } from './browser'

/** Waits until the phone keeps these files of the app. */
const kept = (app: Page, paths: string[]) =>
  expect
    .poll(() =>
      app.evaluate(async (paths) => {
        // `caches.match` gives undefined for a path that no cache holds, so one missing file keeps
        // the poll going.
        const found = await Promise.all(paths.map((path) => caches.match(path)))
        return found.every(Boolean)
      }, paths),
    )
    .toBe(true)

/** The app's own files that it has loaded so far. */
const loadedFiles = (app: Page) =>
  app.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => new URL(name).pathname)
      .filter((path) => /^\/(assets|static)\//.test(path)),
  )

test('starts without a network, and says what it cannot show', async () => {
  const app = await openApp({ serviceWorkers: 'allow' })
  const openContacts = () => app.getByRole('tab', { name: '通讯录' }).click()
  async function openSettings() {
    await app.getByRole('tab', { name: '我的' }).click()
    await app.getByRole('button', { name: '设置' }).click()
    await app.locator('[data-page="/pages/personal/setting"]').waitFor()
  }
  await openContacts()
  await openSettings()
  // "/" is added by hand, because `loadedFiles` lets only paths under /assets/ and /static/
  // through.
  await kept(app, ['/', ...(await loadedFiles(app))])

  await app.context().setOffline(true)
  await app.reload()
  await openContacts()
  await app.getByText('网络异常').waitFor()
  await openSettings()
})

/** Without the thousand files that only other pages use, which take a busy machine minutes. */
const shortened = (worker: string) =>
  worker.replace(/^const files = .*/m, (line) => line.replace(/"\/assets\/[^"]*",?/g, ''))

/** Passes everything on to a server, but gives what it serves as the app a name that can change. */
function renamed(address: string) {
  const release = { name: 'one', lacks: '' }
  const server = createServer(async (incoming, outgoing) => {
    const { url, method, headers } = incoming
    if (url === '/' || url === '/service-worker.js') {
      const answer = await fetch(address + url)
      // Only the type is copied: `fetch` has already unpacked the body and the text is changed
      // below, so the old length or encoding would no longer fit.
      outgoing.setHeader('content-type', answer.headers.get('content-type')!)
      // `$&` puts the matched text back, so `<title>` becomes `<title>one` and `version = "`
      // becomes `version = "one`. A changed name thus changes the worker's text, by which the
      // browser knows a new worker.
      outgoing.end(shortened(await answer.text()).replace(/<title>|version = "/, `$&${release.name}`))
      return
    }
    if (release.lacks && url!.startsWith(release.lacks)) return void outgoing.writeHead(503).end()
    const onward = request(address + url, { method, headers }, (answer) => {
      outgoing.writeHead(answer.statusCode!, answer.headers)
      answer.pipe(outgoing)
    })
    incoming.pipe(onward)
  }).listen(0)
  const { port } = server.address() as AddressInfo
  return { release, address: `http://localhost:${port}`, close: () => server.close() }
}

test('a silent update leaves the open app alone, and the next start opens the newest', async () => {
  const { release, address, close } = renamed(await serverAddress())
  try {
    const app = await openApp({ address, account: '', serviceWorkers: 'allow' })
    await kept(app, ['/'])
    release.name = 'two'
    await raise('130-release', { update_type: 2 })
    // The app comes back into sight, and asks for a newer version.
    await app.evaluate(() => void document.dispatchEvent(new Event('visibilitychange')))
    const fetched = () =>
      app.evaluate(() => Object.keys(localStorage).some((key) => key.endsWith('installedVersion')))
    // Has to come before the title is read: a title read at once would be the old one, even if the
    // update replaced the page a moment later.
    await expect.poll(fetched).toBe(true)
    expect(await app.title()).toMatch(/^one/)
    await app.reload()
    expect(await app.title()).toMatch(/^two/)
  } finally {
    close()
  }
})

test('after a release the app opens without a network, as the newest that the phone has whole', async () => {
  const { release, address, close } = renamed(await serverAddress())
  try {
    const app = await openApp({ address, account: '', serviceWorkers: 'allow' })
    async function restart(offline: boolean) {
      await app.context().setOffline(offline)
      await app.reload()
      await app.locator('[data-page="/pages/login/login"]').waitFor()
      return (await app.title()).slice(0, 3)
    }
    await kept(app, ['/whole'])
    Object.assign(release, { name: 'two', lacks: '/static/tabbar-icon/' })
    expect(await restart(false)).toBe('one')
    // Counts the caches that hold a file. Each is asked by name, as a plain `caches.match` stops
    // at the first hit.
    const versions = (file: string) =>
      app.evaluate(async (file) => {
        const found = (await caches.keys()).map((cacheName) => caches.match(file, { cacheName }))
        return (await Promise.all(found)).filter(Boolean).length
      }, file)
    // Two caches now hold "/", but the second release cannot get its tab bar icons, so an offline
    // start must still give "one".
    await expect.poll(() => versions('/')).toBe(2)
    // A browser that is just changing workers can leave a reload hanging.
    const isSettled = async () => {
      const { installing, waiting, active } = (await navigator.serviceWorker.getRegistration())!
      return !installing && !waiting && active!.state === 'activated'
    }
    await expect.poll(() => app.evaluate(isSettled)).toBe(true)
    expect(await restart(true)).toBe('one')
    release.lacks = ''
    await restart(false)
    // With the icons served again "/whole" reaches a second cache, and only then may the offline
    // start give "two".
    await expect.poll(() => versions('/whole')).toBe(2)
    expect(await restart(true)).toBe('two')
  } finally {
    close()
  }
})
