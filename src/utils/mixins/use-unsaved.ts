import { onScopeDispose, type Ref } from 'vue'
import { onBackPress, onBarBack, usePage } from '@/platform/pages'
import { askToLeave } from '@/platform/reload'
import { showDialog } from '@/platform/system'
import { $navigateBack } from '../navigator'

interface Options {
  /** Of the form's `useSubmission`: what is on its way needs no question. */
  submitting?: Readonly<Ref<boolean>>
  /** Leaves the page, where that takes more than going back. */
  leave?: () => void
  /** Keeps the form as a draft. */
  save?: () => void
}

/**
 * Asks before a form goes that the user has changed. A page whose title bar has a `back` of its own hands it the
 * function that this returns.
 */
export function useUnsaved(record: () => unknown, { submitting, leave = $navigateBack, save }: Options = {}) {
  const { isTop } = usePage()
  const content = () => JSON.stringify(record())
  let found: string | undefined

  // What stands at the first tap or key was loaded, not entered.
  const begin = () => void (isTop() && (found ??= content()))
  const signs = ['click', 'input'] as const
  signs.forEach((sign) => addEventListener(sign, begin, true))
  onScopeDispose(() => signs.forEach((sign) => removeEventListener(sign, begin, true)))

  const gone = new AbortController()
  onScopeDispose(() => gone.abort())

  const isTouched = () => found !== undefined && !submitting?.value && content() !== found

  // The browser puts the question to who reloads the app or closes its window.
  const ask = (event: Event) => isTouched() && askToLeave(event)
  addEventListener('beforeunload', ask)
  onScopeDispose(() => removeEventListener('beforeunload', ask))

  async function leaveForm() {
    const goes =
      !isTouched() ||
      (await showDialog({
        content: '离开后，填写的内容将不再保留',
        cancelText: '继续填写',
        confirmText: '离开',
        other: save && { text: '暂存', run: save },
        signal: gone.signal,
      }))
    if (goes) leave()
  }

  function hold() {
    const isHeld = isTouched()
    if (isHeld) void leaveForm()
    return isHeld
  }
  onBackPress(hold)
  onBarBack(hold)

  return leaveForm
}
