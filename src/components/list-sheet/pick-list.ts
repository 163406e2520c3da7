/** A list of the server from which a form picks. */
export interface PickList<Row extends object> {
  /** Heads the sheet. */
  title: string
  load(): Promise<Row[] | null>
  /** Tells a row from the others. */
  keyOf(row: Row): string | number
  nameOf(row: Row): string
  /** What else a row shows; its name then stands there too. */
  linesOf?(row: Row): [label: string, value: string | number][]
  /** Rows that cannot be chosen. */
  isLocked?(row: Row): boolean
  /** The prompt of a search; without one there is none. */
  search?: string
  /** The tab on which a row stands. */
  groupOf?(row: Row): string
  /** Rows are ticked and then confirmed; otherwise a tap is the choice. */
  ticks?: 'one' | 'several'
}

export type PickKey = ReturnType<PickList<object>['keyOf']>
