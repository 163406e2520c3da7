/*
 * Types what a popover shares by injection under one key: its effect, the chosen value as a
 * read-only ref, and the function that changes it.
 */
import type { InjectionKey, Ref } from 'vue'

export type PopoverValue = string | number

export interface Popover {
  effect: 'light' | 'dark'
  chosen: Readonly<Ref<PopoverValue | undefined>>
  choose: (value: PopoverValue) => void
}

export const popoverKey: InjectionKey<Popover> = Symbol('popover')
