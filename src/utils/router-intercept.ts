import { addNavigationInterceptor } from '@/platform/pages'

/** Logs where the user goes; the query stays out of the log, since it holds clients' data. */
export function setupRouterIntercept() {
  addNavigationInterceptor(['navigateTo', 'switchTab', 'redirectTo'], ({ url }) => {
    console.log('>>>>>>>>>>>>>>>> 路由拦截')
    console.log(url.split('?', 1)[0])
  })
}
