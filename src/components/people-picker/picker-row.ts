import type { PersonLook } from './person-look'

/** What a row of a people picker shows, and what a tap on it does. */
export interface PickerRow {
  /** In place of `person`, for a department on its own level. */
  label?: string
  person?: PersonLook
  /** A dot where one is picked, a check where many are. */
  box?: 'check' | 'dot' | false
  ticked?: boolean
  disabled?: boolean
  /** An arrow leads into the department. */
  opens?: boolean
  /** Without it a tap opens the department too, and the box is only a mark. */
  tap?: (() => void) | false
}
