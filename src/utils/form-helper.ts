/*
 * Builds validators for form fields; each takes a rule, a value and a callback, and calls back
 * once, with an Error that holds the message or with nothing. `check` turns a function that
 * returns a message into such a validator, and `textCheck` adds the treatment of empty and
 * non-text values. `sized` and `formed` supply tests of length and form, while `spaceless` wraps a
 * finished validator and changes the value it sees. The exported checks combine these pieces with
 * their own messages and limits.
 */
import { hasEmoji } from './has-emoji'
import { isMobile } from './plain'
import { Reg } from './reg'

/** The fields of a form's rule that the checks read. */
export interface CheckRule {
  required?: boolean
  /** The field's name, used in messages. */
  fieldText?: string
  emptyMsg?: string
  regMsg?: string
  min?: number
  max?: number
  /**
   * Has an effect only in checks wrapped in `spaceless`: credit code, phone and identity number.
   */
  ignoreSpace?: boolean
  /** Refuses emoji. */
  verifySymbol?: boolean
  notAllowedZero?: boolean
}

/** Calls back with an error that holds the text to show, or with nothing. */
export type Check = (rule: CheckRule, value: unknown, callback: (error?: Error) => void) => void

/** The text to show, or nothing when all is well. */
type Fault = string | undefined

const check =
  (faultOf: (rule: CheckRule, value: unknown) => Fault): Check =>
  (rule, value, callback) => {
    const fault = faultOf(rule, value)
    // An empty message counts as a pass, so a refusal needs a text with something in it.
    if (fault) callback(new Error(fault))
    else callback()
  }

/** A check of typed text; an empty value is refused only when the rule requires one. */
const textCheck = (settings: (rule: CheckRule) => { emptyMsg: string; faultOf: (text: string) => Fault }) =>
  check((rule, value) => {
    const { emptyMsg, faultOf } = settings(rule)
    // The numbers 0 and NaN and the value false count as empty here too, so an optional field lets
    // them through.
    if (!value) return rule.required ? emptyMsg : undefined
    return typeof value === 'string' ? faultOf(value) : undefined
  })

const sized =
  (min: number, max: number, name = '') =>
  (text: string): Fault => {
    // Both bounds are allowed lengths. They count UTF-16 units, so a rare character outside the
    // basic plane counts as two.
    if (text.length < min) return `${name}至少${min}个字符`
    if (text.length > max) return `${name}最多${max}个字符`
  }

/** The form comes before the length. */
const formed =
  (form: RegExp, formMsg: string, min: number, max: number, name?: string) =>
  (text: string): Fault =>
    form.test(text) ? sized(min, max, name)(text) : formMsg

/** Hides blanks from a check when the rule says so. */
const spaceless =
  (inner: Check): Check =>
  (rule, value, callback) =>
    inner(rule, rule.ignoreSpace && typeof value === 'string' ? value.replace(/\s/g, '') : value, callback)

const lettersAndDigits = /^[A-Za-z0-9]+$/

/** At least one letter, and what else stands in the names of people and organisations. */
const nameForm = /^(?=.*\p{L})[\p{L}\p{M}\p{N}\s·•・()（）&＆.,，、'’"“”《》/\-—]+$/u

/**
 * A single letter has the right form and is refused by its length, with 姓名至少2个字符 when the rule
 * gives no field name.
 */
const nameCheck = (max: number) =>
  textCheck(({ fieldText: name = '姓名', emptyMsg, regMsg }) => ({
    emptyMsg: emptyMsg || `${name}不能为空`,
    faultOf: formed(nameForm, regMsg || `${name}只允许中文和字母`, 2, max, name),
  }))

export const validateName = nameCheck(25)
export const validateClentName = nameCheck(50)

/**
 * The pattern admits no blanks, so a number shown in groups, 18 characters plus 3 blanks, passes
 * only with `ignoreSpace`.
 */
export const validateCreditCode = spaceless(
  textCheck(({ fieldText }) => ({
    emptyMsg: '社会统一信用代码不能为空',
    faultOf: formed(lettersAndDigits, '社会统一信用代码仅支持字母和数字', 18, 18, fieldText),
  })),
)

export const validateBank = textCheck(({ fieldText }) => ({
  emptyMsg: '开户行不能为空',
  faultOf: formed(Reg.Chinese, '开户行只允许汉字', 2, 20, fieldText),
}))

export const validateCardNo = textCheck(({ fieldText }) => ({
  emptyMsg: '银行账户不能为空',
  faultOf: formed(Reg.Number, '银行账户格式不正确', 12, 30, fieldText),
}))

export const validatePassport = textCheck(({ fieldText }) => ({
  emptyMsg: '护照不能为空',
  faultOf: formed(lettersAndDigits, '护照格式不正确', 5, 9, fieldText),
}))

// Every character can be read in one way only, which keeps the test fast on a long entry.
const emailForm = /^[A-Za-z0-9]+(?:[-_.][A-Za-z0-9]+)*@(?:[A-Za-z0-9]+\.)+[A-Za-z0-9]{2,4}$/

export const validateEMail = textCheck(() => ({
  emptyMsg: '邮箱不能为空',
  faultOf: formed(emailForm, '邮箱格式不正确', 3, 32),
}))

/**
 * The bounds count digits, not the amount; with `||` a bound of 0 falls back to the default.
 */
export const validateFeeNumber = textCheck(({ fieldText = '', min, max }) => ({
  emptyMsg: `${fieldText || '内容'}不能为空`,
  faultOf: formed(Reg.Number, `${fieldText}请输入正整数`, min || 1, max || 8, fieldText),
}))

/**
 * The pattern ends at five digits, 1 to 99999, so a `max` above 5 widens nothing.
 */
export const validateStampNumber = textCheck(({ fieldText = '', min, max }) => ({
  emptyMsg: `${fieldText || '内容'}不能为空`,
  faultOf: formed(/^[1-9]\d{0,4}$/, `${fieldText} 请输入正确的次数`.trim(), min || 1, max || 5, fieldText),
}))

export const validateAddress = textCheck(({ fieldText: name = '地址' }) => ({
  emptyMsg: `${name}不能为空`,
  faultOf: sized(6, 50, name),
}))

export const validateContactWay = textCheck(({ fieldText: name = '联系电话', emptyMsg }) => ({
  emptyMsg: emptyMsg || `${name}不能为空`,
  faultOf: (text) => (/^[\d-]{3,20}$/.test(text) ? undefined : `${name}格式不正确,允许3-20位数字和-符号`),
}))

export const validateRulePhone = spaceless(
  textCheck(() => ({
    emptyMsg: '手机号码不能为空',
    faultOf: (text) => (isMobile(text) ? undefined : '请输入正确的手机号码'),
  })),
)

export const validateIdNumber = spaceless(
  textCheck(() => ({
    emptyMsg: '身份证号不能为空',
    faultOf: (text) => (isIdNumber(text) ? undefined : '请输入正确的身份证号码'),
  })),
)

const regions = /^(?:1[1-5]|2[1-3]|3[1-7]|4[1-6]|5[0-4]|6[1-5]|71|8[12]|91)/
/**
 * Shared by both lengths of number. The backslashes are doubled because this is a string that goes
 * into `new RegExp`.
 */
const monthAndDay = '(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\\d|3[01])'
const shortId = new RegExp(`^\\d{8}${monthAndDay}\\d{3}$`)
const longId = new RegExp(`^\\d{6}(?:18|19|20)\\d{2}${monthAndDay}\\d{3}[\\dX]$`, 'i')

function isIdNumber(text: string): boolean {
  if (!regions.test(text)) return false
  // Only the 18-character form has a check character. `longId` must match first, so that index 17
  // exists; its flag also admits a small x, hence the upper case.
  return shortId.test(text) || (longId.test(text) && checkCharacter(text) === text[17].toUpperCase())
}

/** The MOD 11-2 check of GB 11643. */
function checkCharacter(text: string): string {
  // One weight for each of the first 17 digits. A sum of 226 leaves 6 when divided by 11, which
  // picks "6"; a remainder of 2 picks "X".
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
  const sum = weights.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return '10X98765432'[sum % 11]
}

/**
 * The last branch admits 0.5, which the first cannot match; 05, 12. and 1.234 are refused.
 */
const isMoney = (text: string) => /^(?:[1-9]\d*(?:\.\d{1,2})?|0|\d\.\d{1,2})$/.test(text)

/**
 * Uses `check` directly, since `textCheck` would take the number 0 for an empty field.
 */
export const validateMoney = check(({ fieldText: name = '金额', required, notAllowedZero }, value) => {
  const text = String(value ?? '')
  if (!text && !required) return
  // A required but empty amount ends here as well, because the empty text is no amount.
  if (!isMoney(text)) return `请输入正确的${name}`
  if (notAllowedZero && !Number(text)) return `${name}不能为0`
})

/**
 * Does not look at the rule, so an empty value is refused even in an optional field. Both 0 and
 * 100 pass, 100.01 does not.
 */
export const validatePercent = check((_, value) => {
  const text = String(value ?? '')
  return isMoney(text) && Number(text) <= 100 ? undefined : '请输入正确的百分比'
})

/**
 * Here the default of `min` applies only when it is undefined, so 0 stays 0. `max` is not read.
 */
export const validateGeneral = textCheck(({ fieldText: name = '', emptyMsg, min = 2, verifySymbol }) => ({
  emptyMsg: emptyMsg || `${name}不能为空`,
  faultOf(text) {
    if (verifySymbol && hasEmoji(text)) return `${name}不允许特殊符号`
    if (text.length < min) return `${name}至少${min}位字符`
  },
}))
