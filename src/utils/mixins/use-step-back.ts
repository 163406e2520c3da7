import { getCurrentInstance, inject } from 'vue'
import { onDismiss, pageKey } from '@/platform/pages'

/** The phone's back goes up one step in a component that is in sight and within reach; `up` tells whether there was one. */
export function useStepBack(up: () => boolean) {
  if (!inject(pageKey, undefined)) return
  const { proxy } = getCurrentInstance()!
  onDismiss(() => {
    const root: Node = proxy!.$el
    // A component with several roots begins with an empty text.
    const part = root instanceof Element ? root : root.parentElement
    // iPhones know it from iOS 17.4 on.
    return !!part && part.checkVisibility?.() !== false && !part.closest('[inert]') && up()
  })
}
