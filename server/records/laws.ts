export interface Article {
  /** Such as "第十条". */
  name: string
  text: string
}

/** A statute or another normative document. */
export interface Law {
  id: number
  title: string
  /** Its rank, such as "法律". */
  type: string
  organ: string
  /** The document number. */
  code: string
  /** Days, such as "2021-01-01"; the second is empty where none is fixed. */
  issued_on: string
  effective_on: string
  /** A code: 1 in force, 2 amended, 3 not yet in force, 9 repealed. */
  timeliness: number
  /** What it is about, such as "劳动与社会保障". */
  category: string
  /** 0 for what only the profession may read. */
  refer: number
  /** How its text is sent: by its chapters and articles, by headings, as one text, or as the address of the first. */
  form: 'nodes' | 'sections' | 'text' | 'address'
  /** A name holds what the chapter lies in, such as "第一编 总则/第九章 诉讼时效". */
  chapters: { name: string; articles: Article[] }[]
}

declare module '../firm.ts' {
  interface Firm {
    laws: Law[]
  }
}
