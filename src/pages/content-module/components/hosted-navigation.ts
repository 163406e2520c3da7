import type { HostedActions } from '@/components/hosted-frame/hosted-actions'
import { navigateTo, redirectTo, reLaunch } from '@/platform/pages'
import { endLogin } from '@/utils/login'
import { $navigateBack } from '@/utils/navigator'

/** What the video pages of the service may ask for; `write` puts a value into the query of the next page. */
export function hostedNavigation(token: string, write: (value: unknown) => string): HostedActions {
  const to = (go: typeof navigateTo) => (message: Record<string, unknown>) => {
    const pairs = Object.entries(Object(message.params)).map(([name, value]) => `${name}=${write(value)}`)
    go({ url: `${message.url}?${pairs.join('&')}` })
  }
  return {
    navigateTo: to(navigateTo),
    redirectTo: to(redirectTo),
    reLaunch: to(reLaunch),
    navigateBack: () => $navigateBack(),
    login: () => endLogin({ token }),
  }
}
