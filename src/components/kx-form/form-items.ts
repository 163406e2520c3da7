/*
 * Lets fields sign on to the form around them, which can then validate each one, and sign off
 * again.
 */
import type { InjectionKey } from 'vue'
import type { FieldError, FormRules } from '@/utils/form-validator'

export interface FormItem {
  validate(): FieldError | undefined
}

export const kxFormKey: InjectionKey<{
  form: Readonly<{ model?: object; rules?: FormRules }>
  saveFormItem(item: FormItem): void
  removeFormItem(item: FormItem): void
}> = Symbol('kxForm')
