export interface Choice {
  value: number
  label: string
  children?: Choice[]
}

/** A province, city or district. */
export interface Area {
  code: string
  name: string
  children?: Area[]
}

declare module '../firm.ts' {
  interface Firm {
    /** Three levels deep. */
    docTypes: Choice[]
    /** The tags under which a case is supervised. */
    caseLevels: Choice[]
    places: Area[]
  }
}
