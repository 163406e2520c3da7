import { computed, shallowRef, watch, type Ref } from 'vue'
import type { AllotItem } from '@/api/cases'
import { toggled } from '@/utils/toggled'

export const isOpen = ({ button_option }: AllotItem) => Boolean(button_option.allot)

/** Which payments are ticked, of those that the user may share out. With all ticked, those of later pages arrive so. */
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

  // Others may have shared some out meanwhile.
  watch(open, (ids) => (ticked.value = all.value ? ids : ticked.value.filter((id) => ids.includes(id))))

  return { ticked, all, tickAll, tick }
}
