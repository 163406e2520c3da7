import type { CSSProperties } from 'vue'

export type Size = number | string

const isNumber = (text: string) => /^[+-]?\d+(\.\d+)?$/.test(text)

/** A size as text with its unit; a bare number counts double in rpx. */
export function addUnit(value: Size = 'auto', unit = 'px'): string {
  const text = String(value)
  if (!isNumber(text)) return text
  return `${unit === 'rpx' ? Number(text) * 2 : text}${unit || 'px'}`
}

const toRem = (text: string) => text.replace(/(-?[\d.]+)rpx\b/g, (_, size) => `${+size / 100}rem`)

/** A size that arrived as a property, ready for a style. */
export const cssSize = (value?: Size, unit?: string) => toRem(addUnit(value, unit))

/** A size of the design, which counts in rpx. */
export const rpx = (size: Size) => cssSize(`${size}rpx`)

/** A type size of the design, which stays legible on the smallest phones. */
export const textSize = (size: number) => `max(${rpx(size)}, ${size > 22 ? 12 : 11}px)`

/** A style that arrived as a property, ready for use. */
export function cssStyle(style?: CSSProperties | string): CSSProperties {
  const entries = Object.entries((addStyle(style) || {}) as CSSProperties)
  return Object.fromEntries(
    entries.map(([name, value]) => [name, typeof value === 'string' ? toRem(value) : value]),
  )
}

/** Turns a style into an object or into text. */
export function addStyle(style?: CSSProperties | string, target: 'object' | 'string' = 'object') {
  if (!style || typeof style === (target === 'object' ? 'object' : 'string')) return style
  if (typeof style === 'string') {
    const declarations = style.trim().split(';').filter(Boolean)
    return Object.fromEntries(
      declarations.map((declaration) => {
        const colon = declaration.indexOf(':')
        return [declaration.slice(0, colon).trim(), declaration.slice(colon + 1).trim()]
      }),
    )
  }
  return Object.entries(style)
    .map(([name, value]) => `${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}:${value};`)
    .join('')
    .trim()
}

export function checkCharsIsChinese(text?: string): boolean {
  return /^[\u4e00-\u9fa5]{2}/.test(text ?? '')
}

export function splitNumberAndUnit(text: Size) {
  const parts = /^(\d+(?:\.\d+)?)([a-zA-Z%]+)?$/.exec(String(text))
  if (!parts) throw new Error('Invalid input format')
  return { number: Number(parts[1]), unit: parts[2] ?? '' }
}

/** A copy of lists and plain objects; everything else is kept as it is. */
export function deepClone<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value
  const copy = Object.entries(value).map(([key, each]) => [key, deepClone(each)] as const)
  return (Array.isArray(value) ? copy.map(([, each]) => each) : Object.fromEntries(copy)) as T
}

const trimmed = {
  both: /^\s+|\s+$/g,
  left: /^\s+/,
  right: /\s+$/,
  all: /\s+/g,
}

export function trim(text: unknown, mode: keyof typeof trimmed = 'both'): string {
  const pattern = trimmed[mode]
  return pattern ? String(text).replace(pattern, '') : String(text)
}
