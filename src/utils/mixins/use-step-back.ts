import { inject, type Ref } from 'vue'
import { onBackPress, pageKey } from '@/platform/pages'

/** The phone's back goes up one step in a part of the page that is within reach; `up` tells whether there was one. */
export function useStepBack(part: Readonly<Ref<HTMLElement | null>>, up: () => boolean) {
  if (!inject(pageKey, undefined)) return
  onBackPress(() => !!part.value?.isConnected && !part.value.closest('[inert]') && up())
}
