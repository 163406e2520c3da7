import { thousands } from '@/utils/money'

/** What is fixed on a collection code, and the code that came of it. */
export interface CodeSettings {
  amount: string | number
  project_type: number | ''
  project_id: number | string
  h5_url: string
  qr_url: string
  isModify: boolean
}

export const codeEvent = 'updateQrcodeParams'

/** A code without an amount, or with none to speak of, lets the client decide. */
export const shownAmount = (amount?: string | number) => (Number(amount) > 0 ? String(thousands(amount)) : '')

/** What may be typed as an amount: digits with up to two decimals. */
export function codeAmount(typed: string): string {
  const [whole, ...decimals] = typed.replace(/[^\d.]/g, '').split('.')
  if (!whole) return ''
  if (!decimals.length) return whole.replace(/^0+(?=\d)/, '')
  return `${whole}.${decimals.join('').slice(0, 2)}`
}
