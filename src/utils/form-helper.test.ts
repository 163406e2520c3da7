/*
 * Pins down which values the form validators accept and the exact message of each refusal. A table
 * names the validator, the value, the expected message and the rule, and one runner feeds them all
 * through a mocked callback. A separate test limits the time that very long input may take.
 */
import { expect, it, vi } from 'vitest'
import * as checks from './form-helper'
import type { CheckRule } from './form-helper'

/**
 * The name must be an export of the module, so a misspelt one does not compile. A case without a
 * message expects the value to pass.
 */
type Case = [name: keyof typeof checks, value: unknown, message?: string, rule?: CheckRule]

const required = { required: true }
/**
 * Given as fieldText, it takes the place of the default 姓名 in the messages.
 */
const name = '客户名称'

/**
 * Many cases sit right at a limit: 26 characters against 25, or 99999 stamps against 100000. An
 * empty name passes unless it is required, whereas an empty percentage is refused even without
 * that. A max of 0 still leaves the limit of 8 in force. Two of the identity numbers differ only
 * in their last character, x against 1, and only the first passes; the refused one of 15 digits
 * has 13 as its month.
 */
const cases: Case[] = [
  ['validateName', '张三'],
  ['validateName', ''],
  ['validateName', '', '姓名不能为空', required],
  ['validateName', '', '请填写', { required: true, emptyMsg: '请填写' }],
  ['validateName', '张', '姓名至少2个字符'],
  ['validateName', '张'.repeat(26), `${name}最多25个字符`, { fieldText: name }],
  ['validateName', '3', `${name}只允许中文和字母`, { fieldText: name }],
  ['validateName', 12],
  ['validateName', '阿依古丽·买买提'],
  ['validateName', '𠮷田 一郎'],
  ['validateName', '张三@', '姓名只允许中文和字母'],
  ['validateClentName', '栖澜技术（深圳）有限公司'],
  ['validateClentName', '第 7 建筑工程 (集团) 公司'],
  ['validateClentName', '张'.repeat(50)],
  ['validateCreditCode', '9111 0000 MA01 ABCD 2X', undefined, { ignoreSpace: true }],
  ['validateCreditCode', '9111 0000', '社会统一信用代码仅支持字母和数字'],
  ['validateCreditCode', '91110000MA01ABCD2', '至少18个字符'],
  ['validateCreditCode', '91110000MA01ABCD2XY', '代码最多18个字符', { fieldText: '代码' }],
  ['validateCreditCode', ' \u3000\n', '社会统一信用代码不能为空', { required: true, ignoreSpace: true }],
  ['validateBank', '招商银行A', '开户行只允许汉字'],
  ['validateCardNo', '12345678901', '至少12个字符'],
  ['validatePassport', 'E1234567890', '护照最多9个字符', { fieldText: '护照' }],
  ['validateEMail', 'li.wei_01@mail.firm-x.cn', '邮箱格式不正确'],
  ['validateEMail', 'li.wei_01@mail.firm.cn'],
  ['validateEMail', 'li..wei@firm.cn', '邮箱格式不正确'],
  ['validateEMail', `${'a'.repeat(25)}@firm.com`, '最多32个字符'],
  ['validateFeeNumber', '', '内容不能为空', required],
  ['validateFeeNumber', '1.5', '数量请输入正整数', { fieldText: '数量' }],
  ['validateFeeNumber', '123456789', '最多8个字符', { max: 0 }],
  ['validateStampNumber', '99999'],
  ['validateStampNumber', '100000', '请输入正确的次数'],
  ['validateStampNumber', '0', '用印次数 请输入正确的次数', { fieldText: '用印次数' }],
  ['validateAddress', '人民路1号', '地址至少6个字符'],
  ['validateAddress', '路'.repeat(51), '地址最多50个字符'],
  ['validateContactWay', '010-12345678'],
  ['validateContactWay', '12', '联系电话格式不正确,允许3-20位数字和-符号'],
  ['validateRulePhone', '138 0000 0001', undefined, { ignoreSpace: true }],
  ['validateRulePhone', '138 0000 0001', '请输入正确的手机号码'],
  ['validateIdNumber', '11010519491231002x'],
  ['validateIdNumber', '110105194912310021', '请输入正确的身份证号码'],
  ['validateIdNumber', '10010519491231002X', '请输入正确的身份证号码'],
  ['validateIdNumber', '110105491231002'],
  ['validateIdNumber', '110105491331002', '请输入正确的身份证号码'],
  ['validateMoney', '', '请输入正确的金额', required],
  ['validateMoney', null],
  ['validateMoney', 0, undefined, required],
  ...['01', '.5', '5.', '1.234', '-1', '1,000'].map((value): Case => [
    'validateMoney',
    value,
    '请输入正确的金额',
  ]),
  ['validateMoney', '0.5', undefined, { notAllowedZero: true }],
  ['validateMoney', '0.00', '报价不能为0', { notAllowedZero: true, fieldText: '报价' }],
  ['validatePercent', '', '请输入正确的百分比'],
  ['validatePercent', 100.01, '请输入正确的百分比'],
  ['validatePercent', '100.00'],
  ['validateGeneral', '©律师', '不允许特殊符号', { verifySymbol: true }],
  ['validateGeneral', '©律师'],
  ['validateGeneral', '好', '意见至少2位字符', { fieldText: '意见' }],
  ['validateGeneral', '好', undefined, { min: 1 }],
]

// A case without a rule runs with an empty one, so the validator's own defaults apply.
it.each(cases)('%s of %s: %s', (name, value, message, rule = {}) => {
  const callback = vi.fn()
  checks[name](rule, value, callback)
  // Compares the whole list of calls, so a callback left out or called twice fails too. A pass is
  // one call without arguments, a refusal one call with the error.
  expect(callback.mock.calls).toEqual([message ? [new Error(message)] : []])
})

// A pattern that backtracks could try a huge number of ways to split such texts before giving up.
// The first has no @ at all; the second has 50,000 short domain parts and fails only at its last
// character.
it('refuses a very long entry that is no e-mail address at once', () => {
  const callback = vi.fn()
  const start = performance.now()
  checks.validateEMail({}, `${'a'.repeat(50_000)}!`, callback)
  checks.validateEMail({}, `a@${'a.'.repeat(50_000)}!`, callback)
  // Only the number of answers counts here, not which message was given.
  expect(callback).toHaveBeenCalledTimes(2)
  // The limit covers both calls together.
  expect(performance.now() - start).toBeLessThan(500)
})
