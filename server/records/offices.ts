import type { Point } from '../map/roads.ts'

export interface District extends Point {
  province: string
  city: string
  area: string
}

/** Somewhere on the map. */
export interface Place extends District {
  id: number
  name: string
  address: string
}

/** A public office of the directory. */
export interface Office extends Place {
  /** 1 police, 2 procuratorate, 3 court. */
  type: number
  contact: { id: number; name: string; phone: string }[]
}

declare module '../firm.ts' {
  interface Firm {
    districts: District[]
    offices: Office[]
    landmarks: Place[]
    /** The cities that somebody chose for the directory, the newest first, by person. */
    directoryCities: Map<number, string[]>
  }
}
