import dayjs from 'dayjs'
import type { CheckRule } from './form-helper'
import { $isEmpty } from './plain'

/** One rule of a field. With a `validator` only that runs, and it gets the whole rule. */
export interface FormRule<Value = unknown> extends CheckRule {
  /** Stands for every other text of this rule. */
  message?: string
  type?: keyof typeof kinds
  pattern?: RegExp | string
  validator?(rule: CheckRule, value: Value, callback: (error?: Error) => void): void
}

export type FieldRules<Value = unknown> = FormRule<Value> | FormRule<Value>[]

/** The rules of a form, by field name or path. */
export type FormRules<Model = Record<string, unknown>> = { [Field in keyof Model]?: FieldRules<Model[Field]> }

export interface FieldError {
  field: string
  message: string
}

const kinds = {
  string: (value: unknown) => typeof value === 'string',
  number: (value: unknown) => typeof value === 'number' && !Number.isNaN(value),
  date: (value: unknown) => dayjs(value as string).isValid(),
}

/** What the bounds of a rule are about. */
function sizeOf(value: unknown): number {
  return typeof value === 'string' || Array.isArray(value) ? [...value].length : Number(value)
}

function isSound({ type, min = -Infinity, max = Infinity, pattern }: FormRule, value: unknown): boolean {
  if (type && !kinds[type](value)) return false
  if (sizeOf(value) < min || sizeOf(value) > max) return false
  return !pattern || new RegExp(pattern).test(String(value))
}

/** The text to show, or nothing when the value passes. */
function faultOf(rule: FormRule, value: unknown): string | undefined {
  const { required, message, validator } = rule
  if (validator) {
    const errors: Error[] = []
    validator(rule, value, (error) => error && errors.push(error))
    return errors.length ? (message ?? errors[0].message) : undefined
  }
  if ($isEmpty(value)) return required ? (message ?? '内容不能为空') : undefined
  return isSound(rule, value) ? undefined : (message ?? '内容格式不正确')
}

/** The error of the first rule that the value breaks. */
export function checkField(field: string, value: unknown, rules: FieldRules = []): FieldError | undefined {
  for (const rule of Array.isArray(rules) ? rules : [rules]) {
    const message = faultOf(rule, value)
    if (message !== undefined) return { field, message }
  }
}

export const byField = (errors: FieldError[]): Record<string, FieldError[]> =>
  Object.fromEntries(errors.map((error) => [error.field, [error]]))

/** Checks fixed fields of a record; the errors stand in the order of the rules, one for each faulty field. */
export function formValidator<Model extends object>(
  model: Model,
  rules: FormRules<Model>,
  callback: (errors: FieldError[] | null, fields: Record<string, FieldError[]>) => void,
) {
  const names = Object.keys(rules) as (keyof Model & string)[]
  const errors = names.flatMap((name) => checkField(name, model[name], rules[name] as FieldRules) ?? [])
  callback(errors.length ? errors : null, byField(errors))
}
