/** A deep copy of plain data, made through its JSON text. */
export function $clone<T>(value: T): T {
  return value === undefined ? value : JSON.parse(JSON.stringify(value))
}

/** True for nothing, the empty text and the empty list; a number is never empty. */
export function $isEmpty(value: unknown): boolean {
  return value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)
}

/** A number as it is told, or nothing without one. */
export const withUnit = (amount: string | number | null | undefined, unit: string) =>
  $isEmpty(amount) ? undefined : `${amount}${unit}`

/** Fills the target's own fields from the source, keeping those that the source lacks or holds as null. */
export function $mapperObj<T extends object>(target: T, source: object, copy = true): T {
  const filled = copy ? $clone(target) : target
  const values = (copy ? $clone(source) : source) as Partial<T>
  for (const name of Object.keys(filled) as (keyof T)[]) filled[name] = values[name] ?? filled[name]
  return filled
}

export const fakeSleep = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** What a JSON text of a record holds; nothing for a text that is none. */
export function parseJson<T>(text: unknown): T | undefined {
  try {
    return JSON.parse(String(text)) as T
  } catch {
    return undefined
  }
}

/** A record or list among a page's parameters, which a plain address carries as JSON text. */
export const structured = <T>(value?: T | string) => (typeof value === 'string' ? parseJson<T>(value) : value)

/** Also of those typed in full width. */
export const digits = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

export const isMobile = (text: string) => /^1\d{10}$/.test(text)

export const maskedMobile = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(7)}`

/** The kind of a file by its name or path, in lower case; "3.18会议纪要" and ".name" have none. */
export const endingOf = (path: string) => /[^/]\.(\w+)$/.exec(path)?.[1].toLowerCase() ?? ''

/** A part of an address as people read it; one that is wrongly encoded stays as it is. */
export function decodeAddress(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

const recordFields: Record<string, string> = { ID: 'id', conversationID: 'conversation_id' }

/** A deep copy with snake-case names, such as a `MessageRecord` from a message of the messaging client. */
export function camelToUnderline<T>(value: unknown, renamed = recordFields): T {
  if (Array.isArray(value)) return value.map((each) => camelToUnderline(each, renamed)) as T
  if (typeof value !== 'object' || value === null) return value as T
  const snake = (key: string) => key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`)
  return Object.fromEntries(
    Object.entries(value).map(([key, each]) => [renamed[key] ?? snake(key), camelToUnderline(each, renamed)]),
  ) as T
}
