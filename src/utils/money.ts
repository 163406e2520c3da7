import money from 'currency.js'
import type { FieldValue } from './general'

type MoneyOptions = Pick<money.Options, 'symbol' | 'separator' | 'precision'>

const grouped = (digits: string) => digits.replace(/\d(?=(\d{3})+$)/g, '$&,')

/** Groups the integer part; the fraction stays as written. */
export function thousands(value: FieldValue, emptyAsNothing = false) {
  const text = String(value || '')
  if (!text) return emptyAsNothing ? undefined : 0
  const point = text.indexOf('.')
  if (point < 0) return grouped(text)
  const whole = text.slice(0, point).replace(/^\s*([+-]?)0*(\d+).*$/s, '$1$2')
  return grouped(whole) + text.slice(point)
}

export function currency(value: FieldValue, options?: MoneyOptions): string {
  const number = typeof value === 'number' ? value : Number(String(value ?? '').replace(/[^\d.-]/g, ''))
  return money(number || 0, { symbol: '', precision: 2, ...options }).format()
}

/** Money as the app shows it: whole amounts have no decimals unless asked for. */
export function amount(value: FieldValue, options?: MoneyOptions, keepDecimals = false): string {
  const text = currency(value, options)
  const [whole, decimals] = text.split('.')
  return decimals === '00' && !keepDecimals ? whole : text
}

export const yuan = (value: FieldValue) => `${amount(value)}元`

/** What is no number counts as nothing. */
export const cents = (money: unknown) => Math.round((Number(money) || 0) * 100)

export const toCent = (money: unknown) => cents(money) / 100

/** Adds money by the cent. */
export const sum = (amounts: readonly unknown[]) =>
  amounts.reduce<number>((total, each) => total + cents(each), 0) / 100

/** Likewise, of rows that each have an amount. */
export const sumAmounts = (rows?: readonly { amount?: unknown }[] | null) =>
  sum(rows?.map(({ amount }) => amount) ?? [])
