/*
 * Turns a court judgment into the common shape of a published text. Content split into sections
 * gives headed blocks and a catalogue; otherwise the full text becomes a single block.
 */
import type { CaseDetail, OldCaseDetail, Sections } from '@/api/datasearch-record'
import { sectionBlocks, type CatalogueEntry, type Paper } from './paper'

function catalogueOf(sections: Sections): CatalogueEntry[] | undefined {
  const headings = Object.keys(sections).filter((heading) => heading !== 'header')
  // The id is the heading, from which sectionBlocks also makes the block's anchor.
  const entries = headings.map((heading) => ({
    id: heading,
    content: heading,
    level: 0,
    expand: false,
    isShowDot: true,
  }))
  return entries.length ? entries : undefined
}

export function casePaper(judgment: CaseDetail): Paper {
  const { content, fullText } = judgment
  // A string or a list does not count as sections; the full text is used then.
  const sections = content && typeof content === 'object' && !Array.isArray(content) ? content : undefined
  const text = sections ? sections.header : fullText
  return {
    title: judgment.title,
    facts: {
      类型: judgment.caseType,
      案号: judgment.caseCode,
      审理法院: judgment.court,
      审结日期: judgment.judgmentTime,
    },
    blocks: [...(text ? [{ text }] : []), ...sectionBlocks(sections ?? {})],
    catalogue: sections && catalogueOf(sections),
    hasBar: judgment.refer !== 0,
    word: judgment.word,
    pdf: judgment.pdf,
  }
}

/**
 * Older judgments hold their whole text in `content`, so it moves to `fullText`.
 */
export const oldCasePaper = ({ content, ...judgment }: OldCaseDetail) =>
  casePaper({ ...judgment, fullText: content })
