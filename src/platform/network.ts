import { onScopeDispose } from 'vue'

/** Runs each time the phone has its network again, as long as a component lives. */
export function onNetworkBack(run: () => unknown) {
  addEventListener('online', run)
  onScopeDispose(() => removeEventListener('online', run))
}
