import { computed, shallowReactive, shallowRef, watch, type Component, type Ref } from 'vue'
import { loadFailed } from '@/api/request'
import { whenIdle } from '@/platform/idle'
import { tellCodeFailure } from '@/platform/pages'

type Loader = () => Promise<{ default: Component }>

/** The components of a page's tabs, whose code is fetched apart from the page's. */
export function useTabBodies<Key extends string>(
  active: Readonly<Ref<Key>>,
  loaders: Map<Key, Loader | undefined>,
) {
  const bodies = shallowReactive(new Map<Key, Component>())
  const failure = shallowRef<string>()

  async function load(key: Key) {
    const module = !bodies.has(key) && (await loaders.get(key)?.())
    if (module) bodies.set(key, module.default)
  }

  async function loadActive() {
    const key = active.value
    failure.value = undefined
    try {
      await load(key)
    } catch {
      if (key !== active.value) return
      failure.value = loadFailed
      void tellCodeFailure()
    }
  }

  /** Tabs whose code is there open at once, also without a network. */
  function loadOthers() {
    whenIdle(async () => {
      // What fails now is fetched when its tab is opened.
      for (const key of loaders.keys()) await load(key).catch(() => {})
    })
  }

  watch(active, loadActive)

  return { body: computed(() => bodies.get(active.value)), failure, loadActive, loadOthers }
}
