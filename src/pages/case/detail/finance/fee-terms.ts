import type { CaseFinanceInfo } from '@/api/case-finance-record'
import type { FeeRow } from '@/components/approval/fee-rows'
import { TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import { chineseNumber } from '@/utils/chinese-number'
import { emptyDisplay } from '@/utils/filters'
import { yuan } from '@/utils/money'

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

/** What the client pays, by the way of payment. */
const payments: Record<number, ((fee: CaseFinanceInfo) => FeeRow[]) | undefined> = {
  [Disposable]: ({ amount }) => [{ label: '收费金额', lines: [yuan(amount)] }],
  [Staging]: ({ amount, receive_list = [] }) => [
    {
      label: '收费金额',
      lines: [
        yuan(amount),
        ...receive_list.map((item, index): [string, string] => [
          `${chineseNumber(index + 1)}期`,
          yuan(item.amount),
        ]),
      ],
    },
  ],
  [TotalRisk]: ({ risk_type_text, refer_obj_text, risk_percent_info = [] }) => [
    { label: '风险类型', lines: [emptyDisplay(risk_type_text ?? '')] },
    {
      label: '收费比例',
      lines: [
        emptyDisplay(refer_obj_text ?? ''),
        ...risk_percent_info.map(({ risk_value_type_text, percent }): [string, string] => [
          `${risk_value_type_text}:`,
          `${percent}%`,
        ]),
      ],
    },
  ],
  [HalfRisk]: ({ risk_type_text, basic_final_amount, risk_final_amount }) => [
    { label: '风险类型', lines: [emptyDisplay(risk_type_text ?? '')] },
    { label: '基础收费', lines: [yuan(basic_final_amount)] },
    { label: '风险收费', lines: [yuan(risk_final_amount)] },
  ],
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
