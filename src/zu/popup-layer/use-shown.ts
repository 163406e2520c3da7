import { watch, type Ref } from 'vue'

/** Reports the start value and every change of the flag once, whether the popup or its caller made it. */
export function useShown(shown: Ref<boolean>, report: (show: boolean) => void) {
  let reported: boolean | undefined

  function change(show: boolean) {
    reported = show
    // A model that is set again tells its caller again.
    if (shown.value !== show) shown.value = show
    report(show)
  }

  watch(shown, (show) => show !== reported && change(show), { immediate: true })
  return change
}
