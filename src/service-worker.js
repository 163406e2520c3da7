/* global version, start, files -- The build writes them in front. */

// Keeps the app's own files, so that an installed app starts without a network; it answers for nothing else.

const own = new Set(files)
/** Stands among a version's files once the phone has all of them. */
const whole = '/whole'

/** The version that opens: a newer one only when nothing of it can be missing. */
async function openingVersion() {
  for (const cacheName of [version, ...(await caches.keys()).reverse()]) {
    if (await caches.match(whole, { cacheName })) return cacheName
  }
  return version
}

async function keep(paths) {
  const cache = await caches.open(version)
  const kept = new Set((await cache.keys()).map(({ url }) => new URL(url).pathname))
  const missing = [...new Set(paths)].filter((path) => !kept.has(path))
  const fetchInTurn = async () => {
    for (let path = missing.shift(); path; path = missing.shift()) {
      // Such a name changes with the content, so the file of another version is the same.
      const known = path.startsWith('/assets/') && (await caches.match(path))
      await (known ? cache.put(path, known) : cache.add(path))
    }
  }
  // Leaves the browser's other connections to the page.
  await Promise.all([fetchInTurn(), fetchInTurn()])
  return cache
}

let keeping
/** Once for all who ask. What the page has used so far will be needed first. */
const keepAll = (used) =>
  (keeping ??= keep([...used.filter((path) => own.has(path)), ...files])
    .then((cache) => cache.put(whole, new Response()))
    .finally(() => (keeping = undefined)))

async function answer(event, path) {
  const cacheName = path === '/' ? await openingVersion() : version
  const kept = (await caches.match(path, { cacheName })) ?? (await caches.match(path))
  if (kept) return kept
  const response = await fetch(event.request)
  const cache = await caches.open(version)
  // Part of a file is no file.
  if (own.has(path) && response.status === 200) event.waitUntil(cache.put(path, response.clone()))
  return response
}

addEventListener('install', (event) => {
  skipWaiting()
  event.waitUntil(keep(start))
})

async function forgetOthers() {
  const opening = await openingVersion()
  // A page of the version before may still be open, and ask for its files.
  const older = (await caches.keys()).slice(0, -2)
  await Promise.all(older.filter((name) => name !== opening).map((name) => caches.delete(name)))
}

addEventListener('activate', (event) => event.waitUntil(Promise.all([forgetOthers(), clients.claim()])))

// The page has started and has nothing more to fetch. It hears whether the phone has all files.
addEventListener('message', (event) => {
  const tell = (isKept) => () => event.ports[0]?.postMessage(isKept)
  event.waitUntil(keepAll(event.data).then(tell(true), tell(false)))
})

addEventListener('fetch', (event) => {
  const { method, url } = event.request
  const { origin, pathname } = new URL(url)
  const isOwn = own.has(pathname) || pathname.startsWith('/assets/')
  if (method === 'GET' && origin === location.origin && isOwn) {
    event.respondWith(answer(event, pathname))
  }
})
