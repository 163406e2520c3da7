import type { Amount, FeeSectionData, ReceiveItem, RiskBand } from '@/api/case-form-record'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import { sumAmounts } from '@/utils/money'
import { $clone } from '@/utils/plain'

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

/** The fee as its section edits it, whichever way of payment is chosen. */
export type FeeForm = Required<FeeSectionData> & { amount: Amount }

export const emptyInstalments = (): ReceiveItem[] => [{ amount: '' }, { amount: '' }]

export const emptyFee = (): FeeForm => ({
  charge_type: null,
  pay_type: null,
  pay_mode_type: null,
  pay_mode: null,
  amount: '',
  receive_list: emptyInstalments(),
  risk_type: null,
  risk_amount: '',
  refer_obj: '',
  risk_percent_info: [],
})

export const isRisky = ({ pay_type }: FeeForm) => pay_type === TotalRisk || pay_type === HalfRisk

/** What belongs to the chosen way of payment. */
export function feeData(form: FeeForm): FeeSectionData {
  const { charge_type, pay_type, pay_mode_type, pay_mode, receive_list } = form
  const { amount, risk_type, risk_amount, refer_obj, risk_percent_info } = form
  const risk = {
    risk_type,
    ...(risk_type === RISK_TYPE_ENUM.Solid && { risk_amount }),
    ...(risk_type === RISK_TYPE_ENUM.Percent && { refer_obj, risk_percent_info }),
  }
  const terms: Record<number, Partial<FeeSectionData>> = {
    [Disposable]: { amount },
    [Staging]: { receive_list: receive_list.map((item) => ({ amount: item.amount })) },
    [Phase]: { receive_list },
    [TotalRisk]: risk,
    [HalfRisk]: { ...risk, amount },
  }
  return $clone({ charge_type, pay_type, pay_mode_type, pay_mode, ...(pay_type && terms[pay_type]) })
}

export function totalOf(items: ReceiveItem[]): string {
  const total = sumAmounts(items)
  return total ? `${total}元` : '自动计算'
}

/** The bands that the firm sets, each from the bound of the one before. */
export const defaultBands = (rates: { code: number }[]): RiskBand[] =>
  rates.map(({ code }, index) => ({
    min_value: rates[index - 1]?.code ?? 0,
    max_value: code,
    percent: '',
  }))

export function bandText({ min_value, max_value }: RiskBand, index: number, count: number): string {
  if (index === 0) return `不超过${max_value}万元`
  if (index === count - 1) return `超过${min_value}万元`
  return `超过 ${min_value} 万元 至 ${max_value} 万元`
}

/** Each band begins where the one before ends. */
export const joinBands = (bands: RiskBand[]): RiskBand[] =>
  bands.map((band, index) => ({ ...band, min_value: index ? Number(bands[index - 1].max_value) : 0 }))

/** Between two bands with a percentage, none may lack one. */
export function bandFault(bands: RiskBand[]): string | undefined {
  const filled = bands.map(({ percent }) => Number(percent) > 0)
  const [first, last] = [filled.indexOf(true), filled.lastIndexOf(true)]
  if (first < 0) return '至少输入一个比例'
  return filled.slice(first, last).includes(false) ? '不可跨行输入比例' : undefined
}

/** The highest percentage of a band by its upper bound; none while that is not known. */
export function capOf(max: Amount, rates: { code: number; max: number }[]): number | undefined {
  if (max === '' || Number.isNaN(Number(max))) return undefined
  const bound = Number(max)
  const fits = bound ? rates.find(({ code }) => code && code >= bound) : undefined
  return (fits ?? rates.find(({ code }) => code === 0))?.max
}
