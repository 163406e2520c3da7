import { computed, shallowRef, watch, type Ref } from 'vue'
import type { DocItem } from '@/api/library-record'

export type Ticks = ReturnType<typeof useTicks>

/**
 * The entries that the user has ticked, in this order, out of those that can be ticked.
 * They are known by id, since a reload brings new records.
 */
export function useTicks(rows: Readonly<Ref<DocItem[]>>) {
  const ticked = shallowRef(new Map<number, DocItem>())
  const tickable = computed(() => new Set(rows.value.map(({ id }) => id)))
  const isTickable = (id: number) => tickable.value.has(id)
  const items = computed(() => [...ticked.value.values()])
  const isAll = computed(() => rows.value.length > 0 && rows.value.every(({ id }) => ticked.value.has(id)))

  watch(rows, (fresh) => {
    if (!ticked.value.size) return
    // What has left the list could not be seen any more.
    const known = new Map(fresh.map((entry) => [entry.id, entry]))
    ticked.value = new Map(
      [...ticked.value.keys()].flatMap((id) => (known.has(id) ? [[id, known.get(id)!]] : [])),
    )
  })

  const clear = (): void => void (ticked.value = new Map())

  function toggle(entry: DocItem) {
    if (!isTickable(entry.id)) return
    const next = new Map(ticked.value)
    if (!next.delete(entry.id)) next.set(entry.id, entry)
    ticked.value = next
  }

  function toggleAll() {
    if (isAll.value) clear()
    else ticked.value = new Map(rows.value.map((entry) => [entry.id, entry]))
  }

  return { items, isAll, isTickable, has: (id: number) => ticked.value.has(id), clear, toggle, toggleAll }
}
