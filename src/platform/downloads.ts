import { platformName } from './device'
import { fileStore } from './file-store'
import { fileAddress, fileAt, saveFile } from './files'

const downloadFolder = 'file:///storage/emulated/0/Download'
const inStore = fileStore('quillmora-downloads')

/** The newest first. Read once, so that every listing gives the same addresses. */
let addresses: Promise<string[]> | undefined

async function readKept() {
  const files: File[] = await inStore('readonly', (store) => store.getAll())
  return files.map(fileAddress).reverse()
}

const kept = () => (addresses ??= readKept())

/** Keeps a downloaded file over restarts; Android users also find it in their phone's download folder. */
export async function keepDownload(address: string) {
  const file = fileAt(address)
  if (!file) return
  if (platformName === 'android') saveFile(file)
  const known = await kept()
  // The login may have ended by now, and its files with it.
  if (!fileAt(address)) return
  await inStore('readwrite', (store) => store.add(file))
  known.unshift(address)
}

/** Drops what the app has kept; the copies in the phone's own folder belong to the phone. */
export async function forgetDownloads() {
  addresses = undefined
  // Some browsers keep nothing; then there is nothing to drop.
  await inStore('readwrite', (store) => store.clear()).catch(() => {})
}

/** The addresses of a folder's files. Of the phone's folders, the app sees only its own downloads. */
export async function filesInFolder(folder: string): Promise<string[]> {
  if (folder.replace(/\/$/, '') !== downloadFolder) throw new Error(`No such folder: ${folder}`)
  return [...(await kept())]
}
