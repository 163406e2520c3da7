import type { Office, Place } from './offices.ts'

export type PhoneChange = Office['contact'][number] & { delete: boolean }
export type PlaceChange = Omit<Place, 'id' | 'name'>

/** What somebody reported about an office; it waits for a review, so the directory stays as it is. */
export interface Correction {
  id: number
  person_id: number
  office_id: number
  change: PhoneChange[] | PlaceChange
  remark: string
  /** The ids of the files that prove it. */
  pictures: number[]
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    corrections: Guarded<Correction>
  }
}
