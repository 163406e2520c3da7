export interface Judgment {
  id: number
  title: string
  /** Such as "民事一审". */
  type: string
  /** The case number. */
  code: string
  /** A name of the directory. */
  court: string
  /** One of the catalogue. */
  cause: string
  /** The day, such as "2025-03-18". */
  judged_on: string
  /** What the court wrote, such as "判决书". */
  document: string
  /** 0 not public, 1 ordinary, 2 guiding, 3 for reference. */
  refer: number
  facts: string
  /** What the court held; empty in a short judgment. */
  court_deems: string
  result: string
}

declare module '../firm.ts' {
  interface Firm {
    judgments: Judgment[]
  }
}
