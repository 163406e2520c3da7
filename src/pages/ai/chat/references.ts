import { parseJson } from '@/utils/plain'
import type { AiRow } from './rows'

interface Versioned {
  /** "v2" is read on the newer pages. */
  version?: string
}

export interface WebReference extends Versioned {
  name: string
  url: string
  siteName: string
  siteIcon: string
  datePublished: string
  snippet: string
}

export interface CitedLaw extends Versioned {
  law_id: number | string
  title: string
  category: string
  organ: string
  effective_time: string
  content: string
}

export interface CitedCase extends Versioned {
  case_id: number | string
  title: string
  case_code: string
  court: string
  result: string
  /** Stands in for an empty result. */
  content?: string
  court_deems: string
}

/** What an answer rests on, each list in the order of its marks. */
export interface AiReferences {
  h5: WebReference[]
  laws: CitedLaw[]
  cases: CitedCase[]
}

/** What a mark in the text leads to: one entry, and the number that the mark shows. */
interface CitedEntry {
  references: AiReferences
  number: number
}

const kinds = { ref: 'h5', laws: 'laws', cases: 'cases' } as const

/** The references in an answer's `netContent`; a broken text has none. Their version holds for every entry. */
export function referencesOf(netContent: string): AiReferences {
  const given = parseJson<Partial<AiReferences> & Versioned>(netContent.replace(/<\/?ref>/g, ''))
  const { version, ...lists } = Object(given) as NonNullable<typeof given>
  const listOf = <Entry extends Versioned>(entries?: Entry[]) =>
    Array.isArray(entries) ? entries.map((entry) => (version ? { ...entry, version } : entry)) : []
  return { h5: listOf(lists.h5), laws: listOf(lists.laws), cases: listOf(lists.cases) }
}

/**
 * What a mark in an answer stands for; nothing where its number has no entry. A further answer may cite what an earlier
 * one has found.
 */
export function citedBy(rows: AiRow[], answer: AiRow, type: string, ref: string): CitedEntry | undefined {
  const source = rows.slice(0, rows.indexOf(answer) + 1).findLast(({ netContent }) => netContent)
  const kind = kinds[type as keyof typeof kinds]
  const number = Number(ref)
  const entry = source && kind && referencesOf(source.netContent)[kind][number - 1]
  if (!entry) return undefined
  return { references: { h5: [], laws: [], cases: [], [kind]: [entry] }, number }
}
