import { createPinia, type PiniaPluginContext } from 'pinia'
import { on } from '@/platform/bus'

declare module '@/platform/bus' {
  interface AppEvents {
    'login-begun': void
    'login-ended': void
  }
}

declare module 'pinia' {
  interface PiniaCustomProperties {
    /** Drops the data of the signed-in user at the end of a login; a store that lasts has an empty one. */
    resetUserData: () => void
  }
}

export function createStore() {
  return createPinia().use(({ store }: PiniaPluginContext) => {
    if (!store.resetUserData) throw new Error(`The store "${store.$id}" lacks resetUserData`)
    on('login-ended', () => store.resetUserData())
  })
}
