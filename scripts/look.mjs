/*
 * Takes a picture of each route named on the command line, as a phone would show it, and saves it
 * in the look folder. Without `--url` it builds the app and starts a server for it. One page signs
 * in and then visits the routes in turn, so they share the login. A route that fails to open sets
 * exit code 1, and the rest still run.
 */
import { mkdirSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { browserPath } from './browser.mjs'
import { build, installPackages, root, startBuiltApp } from './setup.mjs'
import { signIn } from './sign-in.mjs'

const { values: options, positionals: routes } = parseArgs({
  allowPositionals: true,
  options: {
    url: { type: 'string' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
  },
})

if (!routes.length) {
  console.log('npm run look -- [--url ADDRESS] [--width 390] [--height 844] ROUTE…')
  process.exit(1)
}

installPackages()
const executablePath = browserPath()
if (!options.url) {
  build()
  const { address } = await startBuiltApp()
  options.url = address
}

/**
 * A static import would be resolved before installPackages could run, and fail on a fresh
 * checkout.
 */
const { chromium } = await import('playwright-core')
const browser = await chromium.launch({ executablePath })
const page = await browser.newPage({
  viewport: { width: Number(options.width), height: Number(options.height) },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  serviceWorkers: 'block',
})
page.on('pageerror', (error) => console.log(`error: ${error.message}`))
page.on('console', (message) => message.type() === 'error' && console.log(`console: ${message.text()}`))

mkdirSync(`${root}/look`, { recursive: true })
await page.goto(options.url)
await signIn(page)
for (const route of routes) {
  const failure = await open(route)
  if (failure) {
    console.error(failure)
    process.exitCode = 1
    continue
  }
  // At width 390, `/pages/case/detail?id=5` becomes `pages-case-detail-id-5-390.png`.
  const file = `${root}/look/${route.replace(/[^\w-]+/g, '-').replace(/^-|-$/g, '')}-${options.width}.png`
  await page.screenshot({ path: file })
  console.log(file)
}
await browser.close()
// The server started above would keep this process alive; exiting kills it and keeps the exitCode
// set in the loop.
process.exit()

/** Opens a route and gives the reason when it can't. */
async function open(url) {
  // The function runs inside the browser page and can't see this scope, so the address is handed
  // over as an argument.
  const failure = await page.evaluate(
    (url) =>
      new Promise((resolve) => {
        $reLaunch({ url, success: () => resolve(''), fail: ({ errMsg }) => resolve(errMsg) })
      }),
    url,
  )
  if (failure) return failure
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(500)
}
