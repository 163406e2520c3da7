import { createPinia, type PiniaPluginContext } from 'pinia'
import { on } from '@/platform/bus'

declare module '@/platform/bus' {
  interface AppEvents {
    'login-ended': void
  }
}

declare module 'pinia' {
  interface PiniaCustomProperties {
    /** A store with data of the signed-in user drops it here; the end of a login calls it. */
    resetUserData?: () => void
  }
}

export function createStore() {
  return createPinia().use(({ store }: PiniaPluginContext) => {
    on('login-ended', () => store.resetUserData?.())
  })
}
