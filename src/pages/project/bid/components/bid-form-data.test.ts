/*
 * Checks what the bid form takes from a tender's notice and which message a wrong value brings.
 * The functions are called directly, without a page, and a refused form differs from a sound one
 * in a single field.
 */
import { expect, test } from 'vitest'
import { formValidator } from '@/utils/form-validator'
import { rulesFor, startForm, type BidForm } from './bid-form-data'

const options = { purchase_type: [{ code: 3, name: '竞争性谈判' }], bid_type: [], contract_type: [] }

test('an application takes over what its notice says, and leaves open what it does not', () => {
  // The opening time is in seconds but made from a local date, so the expected text does not
  // depend on the time zone.
  const notice = {
    url_id: 7,
    agency: [{ subject_name: '甲代理' }, { subject_name: '乙代理' }],
    tender_method: '竞争性谈判',
    bid_open_time: new Date(2027, 0, 15, 9, 30).getTime() / 1000,
  }
  expect(startForm(options, notice)).toMatchObject({
    agent_name: '甲代理、乙代理',
    purchase_type: 3,
    report_time: '2027-01-15 09:30',
    report_end_time: '',
    name: '',
  })
  // 谈判 is only a part of the option's name, and a part gives no code.
  expect(startForm(options, { url_id: 7, agency: [], tender_method: '谈判' })).toMatchObject({
    agent_name: '',
    purchase_type: null,
  })
})

const sound: Partial<BidForm> = {
  client_id: 1,
  name: '法律顾问',
  purchase_type: 3,
  bid_type: 1,
  amount: 90000,
  report_end_time: '2027-01-15 09:30',
  start_end_time: ['2027-02-01', '2028-01-31'],
}

test.each<[Partial<BidForm>, string?]>([
  [{}],
  [{ report_time: '2027-01-15 09:30' }],
  [{ report_time: '2027-01-15 09:29' }, '投标截止时间必须小于开标时间'],
  [{ agent_name: '甲代理、乙代理' }, '代理机构只允许输入汉字和字母'],
  [{ agent_name: '甲代理' }, '代理机构至少4个字符'],
  [{ agent_contacter: '赵' }, '代理机构联系人至少2个字符'],
  [{ agent_tel: '0571-5550' }],
  [{ name: '' }, '请输入项目名称'],
  [{ subject_amount: '0' }],
  [{ subject_amount: '01' }, '请输入正确的保证金金额'],
  [{ start_end_time: [] }, '请选择合同履行时间'],
  [{ digest: 'a' }, '至少2个字符'],
])('%j is refused with %s', (change, message) => {
  const form = { ...startForm(options), ...sound, ...change }
  // With no fault `errors` is absent and the chain gives undefined, which is what the rows without
  // a message expect.
  formValidator(form, rulesFor(form), (errors) => expect(errors?.[0].message).toBe(message))
})
