import type { InjectionKey } from 'vue'

export type CheckboxValue = string | number | boolean

/** The look of a checkbox; in a group, the group's look. */
export interface CheckboxLook {
  size?: 40 | 36 | 32
  direction?: 'horizontal' | 'vertical'
  shape?: 'default' | 'right'
  iconPosition?: 'left' | 'right'
  disabled?: boolean
  border?: boolean
}

export const checkboxGroupKey: InjectionKey<{
  group: Readonly<CheckboxLook & { modelValue?: CheckboxValue[] | null }>
  handleChange: (names: CheckboxValue[]) => void
}> = Symbol('checkbox group')
