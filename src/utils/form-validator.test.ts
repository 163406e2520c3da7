/*
 * Runs single values through `checkField`, then a whole record through `formValidator`. The table
 * compares only the message, where undefined means that the value passed.
 */
import { expect, test } from 'vitest'
import { checkField, formValidator, type FieldRules } from './form-validator'

/**
 * A rule with its own validator, which refuses just the given text. Its `message` is present but
 * undefined, so the validator's own text must come through; the row that sets a message expects
 * that one instead.
 */
const refuses = (text: string): FieldRules => ({
  message: undefined,
  validator: (rule, value, done) =>
    done(value === text ? new Error(`${rule.fieldText}：${text}`) : undefined),
  fieldText: '姓名',
})
const name = [
  { required: true, message: '姓名不能为空' },
  { max: 4, message: '姓名最多4个字符' },
]

test.each<[unknown, FieldRules, string | undefined]>([
  ['', name, '姓名不能为空'],
  ['欧阳建国华', name, '姓名最多4个字符'],
  ['欧阳建国', name, undefined],
  [undefined, { required: true }, '内容不能为空'],
  [null, { required: true }, '内容不能为空'],
  [[], { required: true }, '内容不能为空'],
  [0, { required: true }, undefined],
  ['0', { required: true }, undefined],
  ['', { min: 2, type: 'string', pattern: '^a' }, undefined],
  [[1, 2, 3], { max: 2, message: '最多2个' }, '最多2个'],
  [3, { max: 2, message: '最多2' }, '最多2'],
  ['12', { max: 2 }, undefined],
  ['5', { type: 'number' }, '内容格式不正确'],
  [5, { type: 'string' }, '内容格式不正确'],
  ['2027-03-01', { type: 'date' }, undefined],
  ['明天', { type: 'date' }, '内容格式不正确'],
  ['12a', { pattern: '^[0-9]+$' }, '内容格式不正确'],
  [13800000001, { pattern: /^1\d{10}$/g }, undefined],
  ['甲', refuses('甲'), '姓名：甲'],
  ['甲', { ...refuses('甲'), message: '请重新输入' }, '请重新输入'],
  ['', { ...refuses('甲'), required: true }, undefined],
])('%j against %j: %s', (value, rules, message) => {
  expect(checkField('name', value, rules)?.message).toBe(message)
})

test('a record is checked in the order of its rules, with one error for each field', () => {
  const record = { age: '', name: '', sex: 1 }
  const age = { required: true, message: '年龄不能为空' }
  // The record begins with `age`, the rules with `name`, so the order of the errors shows which
  // one counts.
  formValidator(record, { name, sex: age, age }, (errors, fields) => {
    expect(errors).toEqual([
      { field: 'name', message: '姓名不能为空' },
      { field: 'age', message: '年龄不能为空' },
    ])
    expect(fields.age).toEqual([errors![1]])
  })
  formValidator(record, { sex: age }, (errors) => expect(errors).toBeNull())
  // Two expectations stand outside any direct call, inside callbacks; without this count the test
  // would pass if a callback never ran.
  expect.assertions(3)
})
