/*
 * Types the injection through which radios read their group's value and hand it a choice.
 */
import type { InjectionKey } from 'vue'

export type BlockRadioValue = string | number | boolean | object

interface BlockRadioChoice {
  value?: BlockRadioValue
  label?: string | number
}

export const blockRadioGroupKey: InjectionKey<{
  readonly value?: BlockRadioValue | null
  change(choice: BlockRadioChoice): void
}> = Symbol('blockRadioGroup')
