/*
 * Turns a case's fee into labelled rows for display. The mode comes first and the method and
 * account last; the rows between are chosen by pay_type from a table of functions. A pay_type
 * without an entry adds nothing there, so the shared rows still appear.
 */
import type { CaseFinanceInfo } from '@/api/case-finance-record'
import { riskRows, type FeeRow } from '@/components/approval/fee-rows'
import { TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import { chineseNumber } from '@/utils/chinese-number'
import { emptyDisplay } from '@/utils/filters'
import { sum, sumAmounts, yuan } from '@/utils/money'

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

/**
 * The total is replaced by the basic fee, because riskRows shows the amount it gets as the basic
 * charge; an empty one gives no such row.
 */
const riskTerms = (fee: CaseFinanceInfo): FeeRow[] => [
  { label: '风险类型', lines: [emptyDisplay(fee.risk_type_text ?? '')] },
  ...riskRows({ ...fee, amount: fee.basic_final_amount }),
]

/** What was owed before a renewal is in no instalment. */
function formerDebt({ amount, receive_list = [] }: CaseFinanceInfo): [string, string][] {
  // For a fee of 9000 with instalments of 4000 and 3400.5 this is 1599.5.
  const debt = sum([amount, -sumAmounts(receive_list)])
  // Without instalments the whole fee would pass for an old debt, so the list must not be empty.
  return receive_list.length && debt > 0 ? [['续约前未付', yuan(debt)]] : []
}

/** What the client pays, by the way of payment. */
const payments: Record<number, ((fee: CaseFinanceInfo) => FeeRow[]) | undefined> = {
  [Disposable]: ({ amount }) => [{ label: '收费金额', lines: [yuan(amount)] }],
  // The total comes first, then the instalments numbered from one in Chinese numerals, then any
  // former debt.
  [Staging]: (fee) => [
    {
      label: '收费金额',
      lines: [
        yuan(fee.amount),
        ...(fee.receive_list ?? []).map((item, index): [string, string] => [
          `${chineseNumber(index + 1)}期`,
          yuan(item.amount),
        ]),
        ...formerDebt(fee),
      ],
    },
  ],
  [TotalRisk]: riskTerms,
  [HalfRisk]: riskTerms,
  // Stages carry their own names, so they are not numbered.
  [Phase]: ({ amount, receive_list = [] }) => [
    {
      label: '收费金额',
      lines: [
        yuan(amount),
        ...receive_list.map((item): [string, string] => [`${item.step_name}:`, yuan(item.amount)]),
      ],
    },
  ],
}

/** The terms of a case's fee. */
export const feeTerms = (fee: CaseFinanceInfo): FeeRow[] => [
  { label: '收费模式', lines: [`${fee.charge_type_text}/${fee.pay_type_text}`] },
  ...(payments[Number(fee.pay_type)]?.(fee) ?? []),
  { label: '收费方式', lines: [emptyDisplay(fee.pay_mode_type_text ?? '')] },
  { label: '收费账号', lines: [emptyDisplay(fee.pay_mode_text ?? '')] },
]
