import { platformName } from './device'
import { saveFile } from './files'
import { showDialog, showSystemToast } from './system'

/** The address when it is http or https, else nothing: records and other users may hold any text. */
export function safeAddress(address: unknown): string | undefined {
  if (typeof address !== 'string') return undefined
  try {
    const { protocol, href } = new URL(address)
    return protocol === 'http:' || protocol === 'https:' ? href : undefined
  } catch {
    return undefined
  }
}

/** An address as people write it, such as "www.example.com", ready to be opened. */
export const withScheme = (address: string) => (/^https?:\/\//i.test(address) ? address : `http://${address}`)

/** Opens an address in a window of its own. Returns whether it could. */
export function openOutside(address: unknown): boolean {
  const safe = safeAddress(address)
  if (!safe) return false
  open(safe, '_blank', 'noopener,noreferrer')
  return true
}

/** A window that opens within the tap, as browsers demand, for an address that is still to come. */
export function reserveWindow(waiting: string) {
  const reserved = open('', '_blank')
  if (reserved) {
    reserved.opener = null
    reserved.document.body.textContent = waiting
  }
  const close = () => reserved?.close()
  return {
    close,
    /** Returns whether the address could be opened. */
    show(address: unknown): boolean {
      const safe = safeAddress(address)
      if (safe && reserved && !reserved.closed) reserved.location.replace(safe)
      else close()
      return Boolean(safe && reserved)
    },
  }
}

export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copySelected(text)
  }
}

export async function copyAndTell(text: string): Promise<boolean> {
  const copied = await copyText(text)
  showSystemToast(copied ? '已复制，可粘贴发送' : '复制失败')
  return copied
}

/** Pages on a plain http address have no clipboard of their own. */
function copySelected(text: string): boolean {
  const field = document.createElement('textarea')
  field.value = text
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}

const nextTap = { content: '已准备好，请选择应用', confirmText: '选择', cancelText: '取消' }

export type Shared = { title?: string; text?: string; url?: string; files?: File[] }

/** What became of it; nothing when the user left or it could not be done. */
type ShareOutcome = 'shared' | 'saved' | 'copied' | undefined

/** Hands something to the phone's share sheet; where there is none, files are saved and addresses copied. */
export async function share(shared: Shared): Promise<ShareOutcome> {
  if (navigator.canShare?.(shared)) {
    // The sheet opens only right after a tap, which a download may outlast.
    const late = navigator.userActivation?.isActive === false
    if (late && !(await showDialog(nextTap))) return undefined
    try {
      await navigator.share(shared)
      return 'shared'
    } catch (error) {
      if ((error as Error).name === 'AbortError') return undefined
    }
  }
  shared.files?.forEach(saveFile)
  if (shared.files?.length) return 'saved'
  return (await copyAndTell(shared.url ?? shared.text ?? '')) ? 'copied' : undefined
}

/** Without the Macs, whose share sheet only sends files. */
export const isIphone = () => platformName === 'ios' && navigator.maxTouchPoints > 0

/** Keeps a file on the phone. An iPhone does so through its share sheet, which also says so. */
export async function keepFile(file: File): Promise<ShareOutcome> {
  if (isIphone()) return share({ files: [file] })
  saveFile(file)
  return 'saved'
}
