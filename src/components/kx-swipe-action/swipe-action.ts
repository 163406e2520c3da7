import type { InjectionKey } from 'vue'

export interface SwipeRow {
  close(): void
  /** Whether it is open, and the element lies outside it. */
  isOpenBeside(element: Node): boolean
}

/** Told by a row that opens, so that only one is open. */
export const closeOtherKey: InjectionKey<(row: SwipeRow) => void> = Symbol('swipe action')
