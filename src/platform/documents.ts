import { endingOf } from '@/utils/plain'
import { platformName } from './device'
import { fileAddress, releaseFile, saveFile } from './files'
import { isIphone, share } from './outside'

/** A file made ready, so that a tap can open it at once. */
export interface ReadyDocument {
  file: File
  /** The content as a browser may show it; absent when the file is only to be saved. */
  view?: File
}

/** It can be too late to show one: browsers open windows only right after a tap. */
type DocumentOutcome = 'shown' | 'saved' | 'late'

/** By extension. Nothing in here can run scripts, as pages and drawings can. */
const shownTypes = new Map([
  ['pdf', 'application/pdf'],
  ['txt', 'text/plain'],
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['bmp', 'image/bmp'],
  ['mp3', 'audio/mpeg'],
  ['m4a', 'audio/mp4'],
  ['wav', 'audio/wav'],
  ['mp4', 'video/mp4'],
  // Chromium plays these, too, but saves what is called QuickTime.
  ['mov', 'video/mp4'],
  ['webm', 'video/webm'],
])

/** The type of pages and drawings, which are only saved, whatever their names say. */
const scriptable = /html|xml/

export async function readyDocument(file: File): Promise<ReadyDocument> {
  const type = shownTypes.get(endingOf(file.name))
  if (!type || scriptable.test(file.type)) return { file }
  // Browsers without a viewer would save it under a name of their own.
  if (type === 'application/pdf' && navigator.pdfViewerEnabled === false) return { file }
  const charset = type === 'text/plain' ? `;charset=${await charsetOf(file)}` : ''
  return { file, view: new File([file], file.name, { type: type + charset }) }
}

/** Texts written on Windows are often not in UTF-8, and browsers guess wrong. */
async function charsetOf(file: File) {
  const content = await file.arrayBuffer()
  try {
    new TextDecoder('utf-8', { fatal: true }).decode(content)
    return 'utf-8'
  } catch {
    return 'gb18030'
  }
}

/** The document that was shown last; its window may read it again and again. */
let shownAddress = ''

/** Shows a document in a window of its own, or hands it to the phone for its other apps. */
export function openDocument({ file, view }: ReadyDocument): DocumentOutcome {
  if (view && !isIphoneApp()) {
    releaseFile(shownAddress)
    shownAddress = fileAddress(view)
    const shown = open(shownAddress, '_blank')
    if (!shown) return 'late'
    // A site behind one of the document's links could otherwise send the app elsewhere.
    shown.opener = null
    return 'shown'
  }
  if (opensInApps(file)) {
    void share({ files: [file] })
    return 'shown'
  }
  saveFile(file)
  return 'saved'
}

/** The share sheet of an iPhone opens files in other apps. */
const opensInApps = (file: File) => isIphone() && navigator.canShare?.({ files: [file] })

/** On an iPhone's home screen, the app's windows open in another browser, which can't read its files. */
const isIphoneApp = () => platformName === 'ios' && matchMedia('(display-mode: standalone)').matches
