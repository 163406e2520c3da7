import type { FeeInfo, Receive, RefundTerms } from '@/api/approval-case-record'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import { chineseNumber } from '@/utils/chinese-number'
import { bankCardSpilt, emptyDisplay } from '@/utils/filters'
import { sumAmounts, yuan } from '@/utils/money'
import { $isEmpty } from '@/utils/plain'

/** A line is a text, or two that stand at its ends. */
export interface FeeRow {
  label: string
  lines: (string | [string, string])[]
}

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

const total = (list: Receive[]) => yuan(sumAmounts(list))

/** An instalment or a stage with what is due for it. */
export const stageLine = ({ step_name, amount }: Receive) => `${step_name}：${yuan(amount)}`

/** A basic part where there is one, and what depends on success. */
export function riskRows({
  amount,
  risk_type,
  risk_amount,
  refer_obj_text,
  risk_percent_info,
}: FeeInfo): FeeRow[] {
  const basic = amount ? [{ label: '基础收费', lines: [yuan(amount)] }] : []
  if (risk_type === RISK_TYPE_ENUM.Solid) return [...basic, { label: '风险收费', lines: [yuan(risk_amount)] }]
  if (risk_type !== RISK_TYPE_ENUM.Percent) return basic
  const bands = risk_percent_info?.filter(({ percent }) => !$isEmpty(percent)) ?? []
  return [
    ...basic,
    {
      label: '收费比例',
      lines: [
        refer_obj_text ?? '',
        ...bands.map(({ risk_value_type_text, percent }): [string, string] => [
          risk_value_type_text,
          `${percent}%`,
        ]),
      ],
    },
  ]
}

function amountRows(fee: FeeInfo): FeeRow[] {
  const { pay_type, amount } = fee
  const receive_list = fee.receive_list ?? []
  const row = (...lines: string[]) => [{ label: '收费金额', lines }]
  if (pay_type === Disposable) return row(yuan(amount))
  if (pay_type === Staging)
    return row(
      total(receive_list),
      ...receive_list.map((each, index) => `${chineseNumber(index + 1)}期：${yuan(each.amount)}`),
    )
  if (pay_type === Phase) return row(total(receive_list), ...receive_list.map(stageLine))
  return pay_type === TotalRisk || pay_type === HalfRisk ? riskRows(fee) : []
}

/** The terms of a case's fee. */
export const feeRows = (fee: FeeInfo): FeeRow[] => [
  { label: '收费模式', lines: [emptyDisplay(fee.charge_type_text ?? '')] },
  ...(fee.risk_type_text ? [{ label: '风险类型', lines: [fee.risk_type_text] }] : []),
  ...amountRows(fee),
]

/** The basic part and the one that depends on success, each where there is one. */
const partLines = ({ amount, risk_amount }: Pick<FeeInfo, 'amount' | 'risk_amount'>) => [
  ...(amount ? [`基础：${yuan(amount)}`] : []),
  ...(risk_amount ? [`风险：${yuan(risk_amount)}`] : []),
]

/** How much less is paid, or comes back, each by the way in which the fee is paid. */
export function cutLines(
  pay_type: number | undefined,
  { amount, risk_amount, receive_list }: Pick<RefundTerms, 'amount' | 'risk_amount' | 'receive_list'>,
  format = yuan,
): string[] | undefined {
  if (pay_type === Disposable || pay_type === Staging) return [format(amount)]
  if (pay_type === Phase) return receive_list?.map(stageLine) ?? []
  if (pay_type === TotalRisk || pay_type === HalfRisk)
    return partLines({ amount, risk_amount: risk_amount ?? undefined })
}

const toAccount = 3

/** What goes back to the client, how and where. */
export function refundRows(pay_type: number | undefined, terms: RefundTerms): FeeRow[] {
  const lines = cutLines(pay_type, terms)
  const account: [string, unknown][] = [
    ['客户', terms.client_name],
    ['收款人名称', terms.name],
    ['开户行', terms.bank_name],
    ['银行账号', bankCardSpilt(terms.bank_account)],
    ['联系电话', terms.phone],
  ]
  return [
    ...(lines ? [{ label: '退款金额', lines }] : []),
    ...[['退款方式', terms.refund_mode_text], ...(terms.refund_mode === toAccount ? account : [])].map(
      ([label, value]) => ({ label: String(label), lines: [String(emptyDisplay(value))] }),
    ),
  ]
}
