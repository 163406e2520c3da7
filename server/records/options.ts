export interface Option {
  code: number
  name: string
}

declare module '../firm.ts' {
  interface Firm {
    /** The lists of the select configuration by key. */
    options: Record<string, Option[]>
  }
}
