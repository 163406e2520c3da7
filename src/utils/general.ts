import type { ComponentPublicInstance } from 'vue'
import { getSystemInfo as getDeviceInfo, platformName } from '@/platform/device'
import { pageUrl, type usePage } from '@/platform/pages'
import { $navigateTo } from './navigator'
import { endingOf } from './plain'

/** What a field of a record or a form may hold for the text functions. */
export type FieldValue = string | number | null | undefined

interface PickedFile {
  filename?: string
  name?: string
  path?: string
  filesize?: number
  size?: number
  fullurl?: string
  modificationTime?: number
  imagetype?: string
  id?: number | string
}

/** Picked or stored files as entries of the upload queue. */
export const formatFileList = (files: PickedFile[]) =>
  files.map((file) => {
    const { filename, name, path = '', filesize, size = 0, fullurl, modificationTime, imagetype, id } = file
    const address = fullurl || path
    return {
      filename: filename || name || path,
      filesize: filesize || size,
      fullurl: address,
      url: address,
      modificationTime,
      imagetype: imagetype || endingOf(name || path),
      id,
    }
  })

export const sizeUnits = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

/** The power of the base whose unit fits a byte count. */
export function sizeExponent(bytes: number, base = 1024): number {
  const above = sizeUnits.findIndex((_, exponent) => Math.abs(bytes) < base ** (exponent + 1))
  return above < 0 ? sizeUnits.length - 1 : above
}

/** A size in units of 1000, such as "1.50 KB". */
export function formatFileSize(bytes: number): string {
  if (!bytes) return '0 B'
  const exponent = Math.min(sizeExponent(bytes, 1000), 4)
  // Counted in hundredths, since 1.005 has no exact binary form and would round down.
  const hundredths = Math.round((bytes * 100) / 1000 ** exponent)
  return `${(hundredths / 100).toFixed(2)} ${sizeUnits[exponent]}`
}

/** A size in units of 1024 without a blank, such as "1.50KB". */
export function toKB(bytes: number): string {
  const exponent = Math.min(sizeExponent(bytes), 3)
  return (bytes / 1024 ** exponent).toFixed(exponent ? 2 : 0) + sizeUnits[exponent]
}

/** What remains of a typed quantity: a positive whole number as text, or nothing. */
export const formatIntegerInput = (value: FieldValue) =>
  String(value ?? '')
    .replace(/\D/g, '')
    .replace(/^0+/, '')

/** A typed amount with at most two decimals; a text as long as it holds a point, so that typing can go on. */
export function limitNumberInput(value: FieldValue): string | number {
  const [whole, ...decimals] = String(value ?? '')
    .replace(/[^\d.]/g, '')
    // Who deletes the "10" of 10.05 does not mean 5.
    .replace(/^\.(?=\d)/, '0.')
    .replace(/^\./, '')
    .split('.')
  if (!decimals.length) return whole && Number(whole)
  return `${whole}.${decimals.join('').slice(0, 2)}`
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null

/** Finds a field by a path such as `list[0].name`; unless strict, it stops where the path leaves the model. */
export function getPropByPath(model: object, path: string, strict = true) {
  const keys = path
    .replace(/\[(\w+)\]/g, '.$1')
    .replace(/^\./, '')
    .split('.')
  const k = keys.pop()!
  let o: unknown = model
  for (const key of keys) {
    if (isRecord(o) && key in o) o = o[key]
    else if (strict) throw new Error('please transfer a valid prop path to form item!')
    else break
  }
  return { o, k, v: isRecord(o) ? o[k] : null }
}

export function goAgreement(code: string) {
  $navigateTo({ url: pageUrl('/pages/personal/agreement', { code }) })
}

/** What bottom bars leave free, in px. */
export function getSafeArea(): number {
  const { bottom } = getDeviceInfo().safeAreaInsets
  return bottom && bottom - 5
}

/** A hosted page's address; one with a query also gets the insets, which such pages read. */
export function setWebSafeArea(address: string): string {
  if (!/^https?:\/\//.test(address)) throw new Error('请输入正确的跳转链接')
  if (!/[?&]/.test(address)) return address
  const { top, bottom } = getDeviceInfo().safeAreaInsets
  return `${address}&safeAreaTop=${top}&safeAreaBottom=${bottom}`
}

export const getSystemInfo = () => platformName

/**
 * Where an element lies on its page's content, in px. It is looked up inside the given element or component,
 * since the pages beneath may hold the same ids.
 */
export async function getElementPageTop(
  selector: string,
  within: Element | ComponentPublicInstance,
  page: Pick<ReturnType<typeof usePage>, 'scrollTop'>,
): Promise<number> {
  const element = rootOf(within)?.querySelector(selector)
  if (!element) throw new Error('无法获取元素位置')
  return element.getBoundingClientRect().top + page.scrollTop()
}

/** A component with several roots begins with a text node; its parent holds them all. */
function rootOf(within: Element | ComponentPublicInstance): Element | null {
  if (within instanceof Element) return within
  return within.$el instanceof Element ? within.$el : within.$el?.parentElement
}
