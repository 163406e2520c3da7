import type { InjectionKey } from 'vue'

export type RadioValue = string | number

/** What a radio group hands to the radios in it. */
export interface RadioGroup {
  direction?: 'horizontal' | 'vertical'
  shape?: 'default' | 'right' | 'circle-right'
  iconPosition?: 'left' | 'right'
  /** In rpx. */
  size?: number
  disabled?: boolean
}

export const radioGroupKey: InjectionKey<{
  group: Readonly<RadioGroup & { modelValue?: RadioValue | null }>
  handleChange: (value?: RadioValue) => void
}> = Symbol('radio group')
