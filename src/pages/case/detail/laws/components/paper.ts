import type { Sections } from '@/api/datasearch-record'

/** An entry of the drawer that leads through a text. */
export interface CatalogueEntry {
  id?: number | string
  content: string
  /** 0 at the top. */
  level: number
  expand: boolean
  child?: CatalogueEntry[]
  isShowDot?: boolean
}

/** A piece of the body: a heading of a rank, or an article's name, with the text below it. */
export interface TextBlock {
  anchor?: string
  rank?: 1 | 2 | 3
  heading?: string
  text?: string
}

/** A published text as its page shows it. */
export interface Paper {
  title: string
  facts: Record<string, string | undefined>
  /** Stands before the body, and is not searched. */
  preamble?: string
  blocks: TextBlock[]
  catalogue?: CatalogueEntry[]
  /** What the phone may do with it. */
  hasBar: boolean
  word?: string
  pdf?: string
  /** Why the body is missing. */
  failure?: string
}

/** What an element can be found by; 0 and an empty id name none. */
export const anchorOf = (id?: number | string) =>
  id ? `node-${encodeURIComponent(id).replace(/[^\w-]/g, '_')}` : undefined

/** Texts below their headings; the key "header" names none. */
export const sectionBlocks = (sections: Sections): TextBlock[] =>
  Object.entries(sections)
    .filter(([heading]) => heading !== 'header')
    .map(([heading, text]) => ({ anchor: anchorOf(heading), rank: 1, heading, text }))
