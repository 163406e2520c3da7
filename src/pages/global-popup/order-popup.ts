import { getCurrentPages } from '@/platform/pages'
import { $navigateBack } from '@/utils/navigator'

/** The lists that the hub of waiting orders lets a popup above it load anew. */
const lists = [
  { rows: 'orderList', load: 'getWaitList' },
  { rows: 'consultList', load: 'getWaitIndex' },
]

/** Leaves the popup of an order (`tab` 0) or a demand (1), which the page beneath may list. */
export function closeOrderPopup(tab: number) {
  const pages = getCurrentPages()
  const { rows, load } = lists[tab] ?? lists[0]
  const beneath = pages.at(-2)?.exposed ?? {}
  const reload = beneath[load]
  if (pages.length > 2 && typeof reload === 'function') {
    beneath[rows] = []
    reload()
  }
  $navigateBack()
}
