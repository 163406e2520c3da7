import { computed, type Ref } from 'vue'
import { getSystemInfo, platformName } from '@/platform/device'

/** Heights of the numeric keyboards in px. */
const keyboards = { ios: 300, android: 280 }

/** Where a dialog of this height stands: in the middle of what the keyboard leaves while its field has the focus. */
export const useLiftedTop = (focused: Ref<boolean>, height: number) =>
  computed(() =>
    focused.value
      ? `${Math.max(50, (getSystemInfo().windowHeight - keyboards[platformName] - height) / 2)}px`
      : '35vh',
  )
