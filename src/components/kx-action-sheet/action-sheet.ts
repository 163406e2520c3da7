import type { InjectionKey, Ref } from 'vue'

export type ActionValue = string | number | boolean
export type ActionSheetMode = 'text' | 'text-multiple' | 'checkbox'

/** What a sheet shares with its rows. */
interface ActionSheet {
  mode: Readonly<Ref<ActionSheetMode | undefined>>
  /** Of the multiple choice, in the order of checking. */
  checked: Ref<ActionValue[]>
  choice: Ref<ActionValue | undefined>
  /** Reports a text row and closes the sheet. */
  get: (value: ActionValue | undefined) => void
}

export const actionSheetKey: InjectionKey<ActionSheet> = Symbol('action sheet')
