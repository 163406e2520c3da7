/*
 * Defines the fields of a bid form, the values it opens with and the rules it is checked by.
 * `startForm` lays a stored application, or else what a notice says, over the empty form; the
 * stored one wins when both are given. `rulesFor` needs the live form, because the closing time is
 * judged against the opening time at the moment of checking.
 */
import type { Option } from '@/api/base'
import type { BidEditInfo, BidNotice, BidRecord } from '@/api/bid-record'
import { validateContactWay, validateGeneral, validateMoney, validateName } from '@/utils/form-helper'
import { dateUnix } from '@/utils/filters'
import type { FormRules } from '@/utils/form-validator'
import { $mapperObj } from '@/utils/plain'

export const minutes = 'YYYY-MM-DD HH:mm'

/** The lists that the form offers. */
export type BidOptions = Record<'purchase_type' | 'bid_type' | 'contract_type', Option[]>

/** What is typed and chosen; files and other parties stand beside it. */
export type BidForm = Omit<BidRecord, 'id' | 'contract_info' | 'opposite_client_ids' | 'url_id'>

/**
 * Each call makes a new object and a new `start_end_time` array, so that two forms share nothing.
 */
export const emptyForm = (): BidForm => ({
  client_id: null,
  client_name: '',
  agent_name: '',
  agent_contacter: '',
  agent_tel: '',
  name: '',
  purchase_type: null,
  bid_type: null,
  contract_type: 1,
  subject_amount: '',
  amount: '',
  report_time: '',
  report_end_time: '',
  start_end_time: [],
  digest: '',
})

/**
 * A missing time and 0 both give undefined, which leaves the field empty.
 */
const time = (seconds?: number) => (seconds ? dateUnix(seconds, minutes) : undefined)

/**
 * Several agencies become one text, such as "甲代理、乙代理". The tender method has to equal an option's
 * name in full to give its code; otherwise the field stays open.
 */
const fromNotice = (notice: BidNotice, { purchase_type }: BidOptions): Partial<BidForm> => ({
  agent_name: notice.agency?.map(({ subject_name }) => subject_name).join('、'),
  name: notice.project_name,
  purchase_type: purchase_type.find(({ name }) => name === notice.tender_method)?.code,
  report_time: time(notice.bid_open_time),
  report_end_time: time(notice.bid_deadline_time),
  digest: notice.html_url,
})

/** The form as it opens: empty, from a tender's notice, or from an application that came back. */
export const startForm = (options: BidOptions, notice?: BidNotice, stored?: BidEditInfo): BidForm =>
  $mapperObj(emptyForm(), stored ?? (notice ? fromNotice(notice, options) : {}))

export const rulesFor = (form: BidForm): FormRules<BidForm> => ({
  client_id: { required: true, message: '请选择采购单位' },
  agent_name: [
    { pattern: /^[\u4E00-\u9FA5A-Za-z]+$/, message: '代理机构只允许输入汉字和字母' },
    { min: 4, message: '代理机构至少4个字符' },
  ],
  agent_contacter: { validator: validateName, fieldText: '代理机构联系人' },
  agent_tel: { validator: validateContactWay, fieldText: '代理机构联系电话' },
  name: { validator: validateGeneral, required: true, emptyMsg: '请输入项目名称', min: 2 },
  purchase_type: { required: true, message: '采购方式不能为空' },
  bid_type: { required: true, message: '项目类型不能为空' },
  subject_amount: { validator: validateMoney, fieldText: '保证金金额' },
  amount: [
    { required: true, message: '请输入报价限额' },
    { validator: validateMoney, fieldText: '报价限额' },
  ],
  report_end_time: [
    { required: true, message: '投标截止时间不能为空' },
    {
      validator(_rule, end, callback) {
        // The times are compared as text, which works because the `minutes` format runs from year
        // to minute with fixed widths: "2027-01-15 09:30" is greater than "2027-01-15 09:29" and
        // is refused. Without an opening time there is nothing to compare.
        const isLate = form.report_time && end > form.report_time
        callback(isLate ? new Error('投标截止时间必须小于开标时间') : undefined)
      },
    },
  ],
  start_end_time: { required: true, message: '请选择合同履行时间' },
  digest: { min: 2, message: '至少2个字符' },
})
