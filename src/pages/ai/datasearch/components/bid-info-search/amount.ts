import type { BidOption } from '@/api/bid-record'

/** What a project may cost: an option, or two amounts in units of 10,000 yuan; either rules the other out. */
export interface Amount {
  code: string
  min: string
  max: string
}

export const noAmount: Amount = { code: '', min: '', max: '' }

export function readAmount(value: string, options: BidOption[]): Amount {
  if (!value || options.some(({ code }) => code === value)) return { ...noAmount, code: value }
  const [min, max = ''] = value.split('-')
  return { code: '', min, max }
}

export function amountFault({ min, max }: Amount): string | undefined {
  if (!min && !max) return undefined
  if (!min) return '请输入最小金额'
  if (!max) return '请输入最大金额'
  return Number(min) > Number(max) ? '请输入合适的金额' : undefined
}

/** As conditions hold it; an unfinished or wrong range counts for none. */
export const writeAmount = (amount: Amount) =>
  amount.min && !amountFault(amount) ? `${amount.min}-${amount.max}` : amount.code

export const wholeNumber = (typed: string) => typed.replace(/\D/g, '').replace(/^0+(?=\d)/, '')
