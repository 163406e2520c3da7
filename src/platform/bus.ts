import { getCurrentScope, onScopeDispose } from 'vue'
import { reportFault } from './fault'

/**
 * The app-wide events by name. Each owner adds its own:
 * `declare module '@/platform/bus' { interface AppEvents { 'case-removed': { id: number } } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

type Name = keyof AppEvents
type Listener<N extends Name> = (payload: AppEvents[N]) => void

const listeners = new Map<Name, Set<Listener<never>>>()

/** Listens until the returned function is called; inside a page or component, at most as long as it lives. */
export function on<N extends Name>(name: N, listener: Listener<N>): () => void {
  const others = listeners.get(name) ?? new Set()
  listeners.set(name, others.add(listener))
  const off = () => void others.delete(listener)
  if (getCurrentScope()) onScopeDispose(off)
  return off
}

export function emit<N extends Name>(name: N, ...[payload]: AppEvents[N] extends void ? [] : [AppEvents[N]]) {
  for (const listener of [...(listeners.get(name) ?? [])]) {
    try {
      listener(payload as never)
    } catch (error) {
      reportFault(error)
    }
  }
}
