import { computed, shallowReactive, toValue, type MaybeRefOrGetter } from 'vue'

interface Picture {
  path: string
  width: number
  height: number
}

interface ViewButton {
  title: string
  height: number
  borderRadius: number
}

/** How the operator's authorisation view looks; lengths are px. */
export interface AuthorisationStyle {
  backgroundImage: string
  icon: Picture
  closeIcon: string
  authButton: ViewButton
  otherLoginButton: ViewButton
  privacyTerms: {
    uncheckedImage: string
    checkedImage: string
    checkBoxSize: number
    prefix: string
    suffix: string
    privacyItems: { title: string; url: string }[]
  }
}

export interface AuthorisationView {
  style: AuthorisationStyle
  /** The phone's own number, partly hidden. */
  number: string
  agree: () => void
  leave: () => void
}

interface SystemDialog {
  title?: string
  content: string
  confirmText?: string
  /** Absent: the dialog has one button. */
  cancelText?: string
  /** A third answer, which runs something and confirms nothing. */
  other?: { text: string; run: () => void }
  /** Takes the question back. */
  signal?: AbortSignal
}

interface OpenDialog extends SystemDialog {
  answer: (confirmed: boolean) => void
}

/** What the phone itself draws above every page; system-layer.vue shows it. */
export const systemLayer = shallowReactive<{
  toast: string
  /** A glyph name, drawn beside the toast's text. */
  toastIcon: string
  /** The newest last. */
  waiting: { text: MaybeRefOrGetter<string> }[]
  dialogs: OpenDialog[]
  pictures: { urls: string[]; current: number } | undefined
  authorisation: AuthorisationView | undefined
  /** Gives up the page that is on its way. */
  opening: (() => void) | undefined
}>({
  toast: '',
  toastIcon: '',
  waiting: [],
  dialogs: [],
  pictures: undefined,
  authorisation: undefined,
  opening: undefined,
})

let toastTimer: ReturnType<typeof setTimeout>

export function showSystemToast(text: string, milliseconds = 1500, icon = '') {
  clearTimeout(toastTimer)
  systemLayer.toast = text
  systemLayer.toastIcon = icon
  toastTimer = setTimeout(() => (systemLayer.toast = ''), milliseconds)
}

export const showErrorToast = (text: string) => showSystemToast(text, undefined, 'icon-close-circle-line')

/** Whether something has to be answered or closed before the pages can be used again. */
export const coversPages = computed(
  () =>
    systemLayer.dialogs.length > 0 ||
    Boolean(systemLayer.opening ?? systemLayer.pictures ?? systemLayer.authorisation),
)

/** What the newest waiting sign says; nothing while there is none. */
export const waitingText = computed(() => toValue(systemLayer.waiting.at(-1)?.text))

/** Covers the app until the function that it returns is called. The sign follows a text that changes. */
export function showWaiting(text: MaybeRefOrGetter<string> = ''): () => void {
  const sign = { text }
  systemLayer.waiting = [...systemLayer.waiting, sign]
  return () => void (systemLayer.waiting = systemLayer.waiting.filter((each) => each !== sign))
}

/** Asks with the system's own dialog; further ones wait behind it. */
export function showDialog(dialog: SystemDialog): Promise<boolean> {
  return new Promise((resolve) => {
    const open: OpenDialog = {
      ...dialog,
      answer(confirmed) {
        systemLayer.dialogs = systemLayer.dialogs.filter((each) => each !== open)
        resolve(confirmed)
      },
    }
    dialog.signal?.addEventListener('abort', () => open.answer(false))
    systemLayer.dialogs = [...systemLayer.dialogs, open]
  })
}

export const showAlert = (content: string) => showDialog({ content })

export function previewPictures(urls: string[], current = 0) {
  systemLayer.pictures = { urls, current }
}

/** The phone's back acts on what lies on top, and waits for what is busy. Returns whether there was anything. */
export function pressSystemBack(): boolean {
  const { dialogs, waiting, opening, pictures, authorisation } = systemLayer
  if (dialogs.length) dialogs[0].answer(false)
  else if (opening) opening()
  else if (waiting.length) return true
  else if (pictures) systemLayer.pictures = undefined
  else if (authorisation) authorisation.leave()
  else return false
  return true
}
