import { inject, nextTick, onUnmounted, watch, type ShallowRef } from 'vue'
import { focusIsFree, onDismiss, pageKey, returnFocus } from '@/platform/pages'

/** The open popups among a page's overlays, the topmost last. */
const openLayers = (overlays: Element) =>
  [...overlays.querySelectorAll<HTMLElement>('.popup-layer.open')].sort(
    (one, other) => Number(one.style.zIndex) - Number(other.style.zIndex),
  )

/** Nothing beneath the topmost modal popup can be touched, focused or read out. */
function settle(overlays: Element) {
  const open = openLayers(overlays)
  const top = open.findLastIndex((layer) => layer.matches('.modal'))
  const reachable = open.slice(Math.max(0, top))
  for (const layer of overlays.querySelectorAll<HTMLElement>('.popup-layer')) {
    layer.inert = open.includes(layer) && !reachable.includes(layer)
  }
  for (const beside of overlays.parentElement?.children ?? []) {
    if (beside !== overlays) (beside as HTMLElement).inert = top >= 0
  }
}

/** Gives an open popup the focus and the phone's back, and takes both from what lies beneath. */
export function useModal(
  layer: Readonly<ShallowRef<HTMLElement | null>>,
  shown: () => boolean,
  pressBack: () => boolean,
) {
  const page = inject(pageKey, undefined)
  if (!page) return
  const { overlays } = page
  let opener: Element | null = null

  watch(
    shown,
    async (open, before = false) => {
      if (open === before) return
      if (open) {
        opener = document.activeElement
        raise()
      }
      await nextTick()
      settle(overlays)
      const closesAround = !open && layer.value?.contains(document.activeElement)
      if (!closesAround && !focusIsFree()) return
      if (open) layer.value?.querySelector<HTMLElement>('.popup-panel')?.focus({ preventScroll: true })
      else returnFocus(opener)
    },
    { immediate: true },
  )
  onUnmounted(() => settle(overlays))
  onDismiss(() => shown() && openLayers(overlays).at(-1) === layer.value && pressBack())

  /** Of popups on one level, the latest lies on top. */
  function raise() {
    const overlay = layer.value?.closest('.page-overlay')
    if (overlay?.nextElementSibling) overlays.append(overlay)
  }
}
