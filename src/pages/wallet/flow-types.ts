/*
 * Tells for each code of a wallet movement its title, icon and colour and, for many, how its
 * detail is loaded and laid out in rows. The row functions begin with the same three rows and end
 * with the balance. The table is written by the names of WATER_TYPE_ENUM and turned once, on
 * loading the module, into a map by code, from which flowLook and flowType answer.
 */
import { $api } from '@/api'
import type { Id, Operation } from '@/api/base'
import { WATER_TYPE_ENUM, type WalletFlowDetail } from '@/api/wallet-record'
import type { DetailRow } from '@/components/detail-rows/detail-row'
import { pageUrl } from '@/platform/pages'
import { amount } from '@/utils/money'

/** A kind of movement: how it is called and drawn, and what its page tells. */
export interface FlowType {
  title: string
  look: [glyph: GlyphName, colour: 'blue' | 'green' | 'orange' | 'red' | 'yellow']
  /**
   * Optional together with rows: 提现, 增值税 and 所营提成 have neither, so a caller must cope without
   * them.
   */
  load?: Operation<WalletFlowDetail, string, { id?: Id }>
  /**
   * Takes a partial detail, so every field may be undefined; the row then keeps its label without
   * a value.
   */
  rows?: (detail: Partial<WalletFlowDetail>) => DetailRow[]
}

type Rows = NonNullable<FlowType['rows']>

const begin: Rows = ({ status_text, no, create_time_text }) => [
  ['当前状态', status_text],
  ['流水单号', no],
  ['流水时间', create_time_text],
]
/**
 * Only a missing balance stays empty; a balance of 0 is formatted like any other.
 */
const balance: Rows = ({ after_money }) => [
  ['余额', after_money === undefined ? undefined : amount(after_money)],
]

const costRows: Rows = (detail) => [
  ...begin(detail),
  ['到期日期', detail.received_date_text],
  ['备注', detail.remark],
  ['关联审批', '-'],
  ...balance(detail),
]

const incomeRows: Rows = (detail) => {
  const { project, remark, received_date_text } = detail
  const page = '/pages/case/pages/basic-info-page/basic-info-page'
  // A third element is the address a row leads to. Without a project, name and address are both
  // undefined, and the row has no link.
  return [
    ...begin(detail),
    ['关联案件', project?.name, project ? pageUrl(page, { id: project.id, name: project.name }) : undefined],
    ['立案日期', project?.register_time],
    ['备注', remark || '-'],
    ['到期日期', received_date_text],
    ...balance(detail),
  ]
}

/**
 * Differs from incomeRows in the page its case opens, in the label of the date, and in leaving a
 * missing remark empty instead of showing '-'.
 */
const refundRows: Rows = (detail) => {
  const { project, remark, received_date_text } = detail
  return [
    ...begin(detail),
    [
      '关联案件',
      project?.name,
      project ? pageUrl('/pages/case/detail/index', { id: project.id }) : undefined,
    ],
    ['立案日期', project?.register_time],
    ['备注', remark],
    ['支付日期', received_date_text],
    ...balance(detail),
  ]
}

const transferRows: Rows = (detail) => [
  ...begin(detail),
  ['对方账号', detail.in],
  ['到期时间', detail.received_date_text],
  ['备注', detail.remark],
  ...balance(detail),
]

/**
 * The payment date comes from pay_time here, while refundRows takes it from received_date_text.
 */
const deductionRows: Rows = (detail) => [
  ...begin(detail),
  ['对方账期', detail.in],
  ['备注', detail.remark],
  ['支付日期', detail.pay_time],
  ...balance(detail),
]

/**
 * The operations are stored below as bare functions, so they have to work without financial as
 * their this.
 */
const { financial } = $api
/**
 * One object for both directions, and also what flowLook falls back to, so a change here shows in
 * all three places.
 */
const transfer: FlowType = {
  title: '转账',
  look: ['icon-ri-SortAlt', 'blue'],
  load: financial.detailTransfer,
  rows: transferRows,
}
/**
 * Has no title, so each kind that spreads it must add its own. 增值税 takes only the look and
 * therefore gets no detail call or rows.
 */
const tax: Pick<FlowType, 'look' | 'load' | 'rows'> = {
  look: ['icon-ri-bill-line', 'red'],
  load: financial.detailTax,
  rows: costRows,
}

/**
 * With satisfies, a name in the enum that has no entry here is a type error, and so is an entry
 * without title or look. The exact keys stay known for the cast below.
 */
const types = {
  TYPE_CASE_INCOME: {
    title: '业务收入',
    look: ['icon-ri-banan-line', 'blue'],
    load: financial.detailCase,
    rows: incomeRows,
  },
  TYPE_TRANSFER_IN: transfer,
  TYPE_TRANSFER_OUT: transfer,
  TYPE_WITHDRAW: { title: '提现', look: ['icon-ri-wallet-3-line', 'orange'] },
  TYPE_REIMBURSE: {
    title: '报销',
    look: ['icon-ri-file-list-2-line', 'green'],
    load: financial.detailCase,
    rows: costRows,
  },
  TYPE_REFUND: {
    title: '退款',
    look: ['icon-ri-arrow-go-back-line', 'red'],
    load: financial.detailRefund,
    rows: refundRows,
  },
  TYPE_INCOME_TAX: { ...tax, title: '扣个税' },
  TYPE_SOCIAL: {
    title: '扣社保',
    look: ['icon-ri-SocialInsuranceManagement', 'green'],
    load: financial.getDetailSocial,
    rows: costRows,
  },
  TYPE_ADDED_TAX: { title: '增值税', look: tax.look },
  TYPE_LAWFIRM_TC: { title: '所营提成', look: ['icon-ri-building-line', 'orange'] },
  TYPE_TAX_ADJUST: { ...tax, title: '所得税调整' },
  TYPE_CASE_REIMBURSE: {
    title: '费用',
    look: ['icon-ri-file-list-2-line', 'orange'],
    load: financial.detailCase,
    rows: costRows,
  },
  TYPE_CASE_PURCHASE: {
    title: '采购',
    look: ['icon-ri-shopping-bag-3-line', 'blue'],
    load: financial.detailCase,
    rows: costRows,
  },
  SALARY_DEDUCTION_ITEMS: {
    title: '工资补扣项',
    look: ['icon-ri-coins-line', 'orange'],
    load: financial.getDetailSalaryDeduction,
    rows: deductionRows,
  },
  SALARY: {
    title: '工资',
    look: ['icon-ri-coins-line', 'green'],
    load: financial.getDetailSalary,
    rows: costRows,
  },
} satisfies Record<keyof typeof WATER_TYPE_ENUM, FlowType>

/**
 * Object.entries gives the names as plain strings, hence the cast. If two names shared a code, the
 * later entry would win.
 */
const byCode = new Map<number, FlowType>(
  Object.entries(types).map(([name, type]) => [WATER_TYPE_ENUM[name as keyof typeof types], type]),
)

/** A movement without a type is drawn as a transfer. */
export const flowLook = (code?: number) => (byCode.get(code || 0) ?? transfer).look

/**
 * Unlike flowLook, an unknown code does not become a transfer here: it gets only the title 详情,
 * without look, load or rows, which is why the result is partial.
 */
export const flowType = (code: number): Partial<FlowType> => byCode.get(code) ?? { title: '详情' }

/** Money that came in has a "+". */
export const signed = (money: number) => (money > 0 ? '+' : '') + amount(money)
