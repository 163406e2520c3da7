/*
 * Turns statutes, newer and older, into the common shape of a published text. Newer ones arrive as
 * a tree of nodes, as sections or as plain text. Older ones are first brought into the newer tree,
 * so that lawBlocks can flatten both. Blocks and catalogue entries are made separately and meet
 * through the node ids.
 */
import type { LawDetail, LawNode, LawOutlineNode, OldArticle, OldLawDetail } from '@/api/datasearch-record'
import { anchorOf, sectionBlocks, type CatalogueEntry, type Paper, type TextBlock } from './paper'

/**
 * A level missing here has no rank, and its node is shown as a name with text.
 */
const ranks: Record<string, TextBlock['rank']> = { 编: 1, 篇: 1, 章: 2, 节: 3 }

const article = '条'

/** A statute's parts in the order in which they are read. */
export function lawBlocks(nodes: LawNode[], isNested = false): TextBlock[] {
  return nodes.flatMap(({ id, name, level = '', content = '', children = [] }) => {
    const rank = ranks[level]
    // A ranked node puts its content into the heading: 第一章 with " 总则 " gives 第一章 总则. Without a
    // name the heading stays empty.
    const own = rank
      ? { rank, heading: name && `${name} ${content.trim()}`.trim() }
      : { heading: name, text: content.trim() && content }
    // An article inside another node hides its children; one at the top shows them.
    const below = level === article && isNested ? [] : lawBlocks(children ?? [], true)
    return [{ anchor: anchorOf(id), ...own }, ...below]
  })
}

/** Only statutes that begin with parts, chapters or sections have a catalogue. */
export function lawCatalogue(nodes: LawNode[]): CatalogueEntry[] | undefined {
  const levels = nodes.map(({ level }) => level).filter(Boolean)
  // A single article at the top level is enough to leave out the catalogue, and so is a tree
  // without levels.
  return levels.length && !levels.includes(article) ? entriesOf(nodes) : undefined
}

/**
 * Articles are left out, so a chapter that holds nothing else gets an empty child list.
 */
const entriesOf = (nodes: LawNode[], level = 0): CatalogueEntry[] =>
  nodes
    .filter((node) => node.level && node.level !== article)
    .map(({ id, name, content, children }) => ({
      id,
      content: content ? `${name} ${content}` : name,
      level,
      expand: false,
      child: children?.length ? entriesOf(children, level + 1) : undefined,
    }))

/**
 * The depth in the outline picks the level; the length of this list ends the descent.
 */
const outlineLevels = ['编', '章', '节']

/** An older statute's parts as newer ones have them: those below the third level are not shown. */
const outlineNodes = (outline: LawOutlineNode[], depth = 0): LawNode[] =>
  depth === outlineLevels.length
    ? []
    : outline.map(({ id, content, child, articles = [] }) => ({
        id,
        name: content,
        level: outlineLevels[depth],
        children: [
          ...outlineNodes(child ?? [], depth + 1),
          ...(articles ?? []).map((each) => ({ ...each, level: article })),
        ],
      }))

/** Opens with its first level unfolded. */
const outlineCatalogue = (outline: LawOutlineNode[], level = 0): CatalogueEntry[] =>
  outline.map(({ id, content, child }) => ({
    id,
    content,
    level,
    expand: !level,
    child: outlineCatalogue(child ?? [], level + 1),
  }))

/**
 * A list is a tree of nodes and an object holds sections; for anything else, a string included,
 * the full text counts.
 */
function contentBlocks({ content, fullText }: LawDetail): TextBlock[] {
  if (Array.isArray(content)) return lawBlocks(content)
  if (content && typeof content === 'object') return sectionBlocks(content)
  return fullText ? [{ text: fullText }] : []
}

/**
 * One organ or several: a list of 甲 and 乙 becomes 甲、乙, and null an empty text.
 */
const textOf = (organ: LawDetail['organ'] = '') => [organ ?? ''].flat().join('、')

export const lawPaper = (law: LawDetail): Paper => ({
  title: law.title,
  facts: {
    效力位阶: law.lawType,
    制定机关: textOf(law.organ),
    发文字号: law.lawCode,
    时效性: law.timelinessStr,
    公布日期: law.issuingTime,
    施行日期: law.effectiveTime,
  },
  preamble: law.header,
  blocks: contentBlocks(law),
  catalogue: Array.isArray(law.content) ? lawCatalogue(law.content) : undefined,
  hasBar: law.refer !== 0,
  word: law.word,
  pdf: law.pdf,
})

/**
 * The flag tells the form of an older text: 1 a tree of parts, 2 a flat list of articles, 3 one
 * full text. Another flag leaves the body empty.
 */
const oldContent: Record<number, (law: OldLawDetail) => TextBlock[]> = {
  1: ({ content }) => lawBlocks(outlineNodes((content ?? []) as LawOutlineNode[])),
  2: ({ content }) =>
    ((content ?? []) as OldArticle[]).map(({ name, content }) => ({ heading: name, text: content })),
  3: ({ fullText }) => [{ text: fullText }],
}

/**
 * The older content is withheld from lawPaper, which would read it as newer nodes. Blocks and
 * catalogue come after the spread so that they replace the ones made there.
 */
export const oldLawPaper = (law: OldLawDetail): Paper => ({
  ...lawPaper({
    ...law,
    content: undefined,
    lawType: law.category,
    timelinessStr: law.timelinessName,
  }),
  blocks: oldContent[law.flag]?.(law) ?? [],
  catalogue: law.outline && outlineCatalogue(law.outline),
})
