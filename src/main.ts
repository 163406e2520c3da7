import './styles/base.css'
import { loadPage } from 'virtual:built-pages'
import { createApp } from 'vue'
import { setupRequestInterceptor } from './api/interceptor'
import App from './app/app.vue'
import { launch } from './app/life-cycle'
import { linkDevice } from './platform/device-link'
import { startPages } from './platform/pages'
import { entryPath, routes } from './routes'
import { createStore } from './store'
import { installHelpers } from './utils/install'
import { endLogin } from './utils/login'

setupRequestInterceptor((token) => endLogin({ token }))
const app = createApp(App).use(createStore())
// A fault in one page must not take the others down; it still counts as uncaught.
app.config.errorHandler = (error) => reportError(error)
installHelpers(app)
startPages(routes, loadPage, entryPath)
launch()
linkDevice()
app.mount('#app')
setTimeout(() => document.querySelector('#loading-mask')!.remove(), 300)
