import { shallowReactive } from 'vue'
import type { AuthorisationView } from './one-tap-login'

interface SystemDialog {
  title?: string
  content: string
  confirmText?: string
  /** Absent: the dialog has one button. */
  cancelText?: string
}

interface OpenDialog extends SystemDialog {
  answer: (confirmed: boolean) => void
}

/** What the phone itself draws above every page; system-layer.vue shows it. */
export const systemLayer = shallowReactive<{
  toast: string
  /** A glyph name, drawn above the toast's text. */
  toastIcon: string
  waiting: string | undefined
  dialogs: OpenDialog[]
  pictures: { urls: string[]; current: number } | undefined
  authorisation: AuthorisationView | undefined
  /** Gives up the page that is on its way. */
  opening: (() => void) | undefined
}>({
  toast: '',
  toastIcon: '',
  waiting: undefined,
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

export function showWaiting(text = '') {
  systemLayer.waiting = text
}

export function hideWaiting() {
  systemLayer.waiting = undefined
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
  else if (waiting !== undefined) return true
  else if (pictures) systemLayer.pictures = undefined
  else if (authorisation) authorisation.leave()
  else return false
  return true
}
