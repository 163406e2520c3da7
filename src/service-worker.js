/* global version, start, files -- The build writes them in front. */

// Keeps the app's own files, so that an installed app starts without a network; it answers for nothing else.

const own = new Set(files)

async function keep(paths) {
  const cache = await caches.open(version)
  const kept = new Set((await cache.keys()).map(({ url }) => new URL(url).pathname))
  const missing = [...new Set(paths)].filter((path) => !kept.has(path))
  const fetchInTurn = async () => {
    for (let path = missing.shift(); path; path = missing.shift()) await cache.add(path)
  }
  // Leaves the browser's other connections to the page.
  await Promise.all([fetchInTurn(), fetchInTurn()])
}

async function answer(event, path) {
  const cache = await caches.open(version)
  const kept = (await cache.match(path)) ?? (await caches.match(path))
  if (kept) return kept
  const response = await fetch(event.request)
  // Part of a file is no file.
  if (own.has(path) && response.status === 200) event.waitUntil(cache.put(path, response.clone()))
  return response
}

addEventListener('install', (event) => {
  skipWaiting()
  event.waitUntil(keep(start))
})

addEventListener('activate', (event) => {
  // A page of the version before may still be open, and ask for its files.
  const forget = (names) => Promise.all(names.slice(0, -2).map((name) => caches.delete(name)))
  event.waitUntil(caches.keys().then(forget))
  event.waitUntil(clients.claim())
})

// The page has started and has nothing more to fetch. What it has used so far will be needed first.
addEventListener('message', (event) => {
  const used = event.data.filter((path) => own.has(path))
  event.waitUntil(keep([...used, ...files]))
})

addEventListener('fetch', (event) => {
  const { method, url } = event.request
  const { origin, pathname } = new URL(url)
  const isOwn = own.has(pathname) || pathname.startsWith('/assets/')
  if (method === 'GET' && origin === location.origin && isOwn) {
    event.respondWith(answer(event, pathname))
  }
})
