import { computed, shallowRef, watch, type Ref } from 'vue'
import type { AllotItem } from '@/api/cases'
import { toggled } from '@/utils/toggled'

export const isOpen = ({ status }: AllotItem) => Number(status) === 1

/** Which of the open payments are ticked. With all of them ticked, those of later pages arrive ticked. */
export function useAllotTicks(rows: Readonly<Ref<AllotItem[]>>) {
  const ticked = shallowRef<number[]>([])
  const all = shallowRef(false)
  const open = computed(() => rows.value.filter(isOpen).map(({ id }) => id))

  function tickAll(tick: boolean) {
    all.value = tick
    ticked.value = tick ? open.value : []
  }

  function tick(id: number) {
    ticked.value = toggled(ticked.value, id)
    all.value = ticked.value.length === open.value.length
  }

  watch(rows, () => all.value && tickAll(true))

  return { ticked, all, tickAll, tick }
}
