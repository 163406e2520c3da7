/*
 * Starts the app: hooks for requests and uploads come first, then the Vue app with its store and
 * helpers, then the login check that picks the first page, and last the mounting. Work that the
 * first view can do without waits for an idle moment.
 */
import './styles/base.css'
import './platform/firm-time'
import { loadPage, loadPageMap } from 'virtual:built-pages'
import { createApp } from 'vue'
import { setupRequestInterceptor } from './api/interceptor'
import { setupUploads } from './api/upload'
import App from './app/app.vue'
import { launch } from './app/life-cycle'
import { keepApp } from './platform/app-update'
import './platform/broken-pictures'
import './platform/quick-taps'
import { linkDevice } from './platform/device-link'
import { reportFault } from './platform/fault'
import { whenIdle } from './platform/idle'
import { fetchPage, startPages } from './platform/pages'
import { storage, userIdKey } from './platform/storage'
import { entryPath, routes } from './routes'
import { createStore } from './store'
import { getImUserInfoStore } from './utils/im-helper'
import { installHelpers } from './utils/install'
import { endLogin, isLoggedIn, loginPage } from './utils/login'
import { ensureUserInfo } from './utils/userInfo'

// Both hooks are set before `startPages`, so that requests of the first page find them in place.
setupRequestInterceptor((token) => endLogin({ token }))
setupUploads(ensureUserInfo)
const app = createApp(App).use(createStore())
app.config.errorHandler = reportFault
installHelpers(app)
const loggedIn = isLoggedIn()
if (!loggedIn) endLogin({ stay: true })
// A login may be older than this key.
else if (!storage.get(userIdKey)) storage.set(userIdKey, getImUserInfoStore()?.id)
startPages(routes, loadPage, loggedIn ? entryPath : loginPage)
launch()
linkDevice()
app.mount('#app')
setTimeout(() => document.querySelector('#loading-mask')!.remove(), 300)
whenIdle(() => {
  // This only fetches ahead, so a failure is swallowed.
  loadPageMap().catch(() => {})
  // Asked for even after a start at the login page, since the entry page is where a logged-in
  // start leads.
  fetchPage(entryPath)
  void keepApp()
  // Matches where some pointing device is precise, such as a mouse; a phone with touch alone never
  // loads the module.
  if (matchMedia('(any-pointer: fine)').matches) void import('./platform/mouse-drag')
})
