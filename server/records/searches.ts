/** A text that somebody has looked for. */
export interface Search {
  id: number
  person_id: number
  /** 1 judgments, 2 statutes, 3 contract templates. */
  type: number
  keyword: string
}

declare module '../firm.ts' {
  interface Firm {
    /** The newest first. */
    searches: Guarded<Search>
  }
}
