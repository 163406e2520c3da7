import { computed, nextTick, shallowRef } from 'vue'
import type { useLoaded } from '@/utils/mixins/use-loaded'

const step = 20

/** A list that comes whole, for its `list-end`: every row costs time to draw, so they follow the user. */
export function useGrowingRows<T>({ loaded, failure, load }: ReturnType<typeof useLoaded<T[]>>) {
  const drawn = shallowRef(step)
  const growing = shallowRef(false)

  async function loadMore() {
    growing.value = true
    await nextTick()
    drawn.value += step
    growing.value = false
  }

  return {
    rows: computed(() => loaded.value?.slice(0, drawn.value) ?? []),
    loading: computed(() => growing.value || (!loaded.value && !failure.value)),
    failure,
    finished: computed(() => drawn.value >= (loaded.value?.length ?? 0)),
    empty: computed(() => loaded.value?.length === 0),
    retry: load,
    loadMore: async () => {
      if (drawn.value < (loaded.value?.length ?? 0)) await loadMore()
    },
  }
}
