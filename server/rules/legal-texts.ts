/*
 * Turns stored laws and judgments into the answers that show them, each in a current and an old
 * shape. A law's `form` decides whether its chapters become a tree, named sections, plain text or
 * just an address; `lawNodes` builds the tree for both shapes. Judgments are first split into
 * sections, which the old shape joins into one text.
 */
import type {
  CaseDetail,
  LawDetail,
  LawNode,
  LawOutlineNode,
  OldCaseDetail,
  OldLawDetail,
  Sections,
} from '../../src/api/datasearch-record.ts'
import { host } from '../answer.ts'
import type { Judgment } from '../records/judgments.ts'
import type { Law } from '../records/laws.ts'

export const timelinessNames: Record<number, string> = {
  1: '现行有效',
  2: '已被修改',
  3: '尚未生效',
  9: '失效/废止',
}

/** Where the files of a published text are served. */
const addressOf = (kind: 'laws' | 'judgments', { id, title }: Law | Judgment, extension: string) =>
  `${host}/files/${kind}/${id}/${encodeURIComponent(title)}.${extension}`

const filesOf = (kind: 'laws' | 'judgments', record: Law | Judgment) => ({
  word: addressOf(kind, record, 'docx'),
  pdf: addressOf(kind, record, 'pdf'),
})

/** The chapter that stands for none. */
const body = '正文'

/** A statute's headings and articles as a tree. */
export function lawNodes({ chapters }: Law): LawNode[] {
  // One counter runs through the whole law, headings and articles alike, in reading order: a first
  // chapter with two articles takes 1, 2 and 3.
  let id = 0
  const top: LawNode[] = []
  for (const { name, articles } of chapters) {
    let level = top
    // A chapter's name is a path of headings, and each one leads a level down. The chapter that
    // stands for none has no headings, so its articles stay at the top.
    for (const heading of name === body ? [] : name.split('/')) {
      // Chapters repeat the headings above them, so a known one is reused; otherwise a part with
      // two chapters would appear twice.
      const known = level.find((node) => `${node.name} ${node.content}`.trim() === heading)
      const node = known ?? { id: ++id, ...headingOf(heading), children: [] }
      if (!known) level.push(node)
      level = node.children!
    }
    for (const article of articles)
      level.push({ id: ++id, name: article.name, level: '条', content: article.text, children: [] })
  }
  return top
}

function headingOf(heading: string) {
  // "第一章 总则" gives the name 第一章, the level 章 and the content 总则. A heading of another pattern
  // becomes the name as a whole, with level 章 and no content.
  const [, name = heading, level = '章', content = ''] = /^(第.+?([编章节])) (.+)$/.exec(heading) ?? []
  return { name, level, content }
}

const lawSections = ({ chapters }: Law): Sections =>
  Object.fromEntries(
    chapters.map(({ name, articles }) => [name, articles.map(({ text }) => text).join('\n')]),
  )

/**
 * Joins headings and articles line by line. Slashes between headings become spaces, and bold tags
 * are dropped.
 */
export const lawText = ({ chapters }: Law) =>
  chapters
    .flatMap(({ name, articles }) => [
      ...(name === body ? [] : [name.replaceAll('/', ' ')]),
      ...articles.map((article) => `${article.name} ${article.text}`.trim()),
    ])
    .join('\n')
    .replace(/<\/?b>/g, '')

/**
 * Being keyed by `Law['form']`, this does not compile until a new form has its entry.
 */
const contentOf: Record<Law['form'], (law: Law) => Pick<LawDetail, 'content' | 'fullText'>> = {
  nodes: (law) => ({ content: lawNodes(law) }),
  sections: (law) => ({ content: lawSections(law) }),
  text: (law) => ({ content: '', fullText: lawText(law) }),
  address: (law) => ({ content: addressOf('laws', law, 'json') }),
}

export const lawDetail = (law: Law): LawDetail => ({
  title: law.title,
  lawType: law.type,
  organ: [law.organ],
  lawCode: law.code,
  timelinessStr: timelinessNames[law.timeliness],
  issuingTime: law.issued_on,
  effectiveTime: law.effective_on,
  refer: law.refer,
  ...contentOf[law.form](law),
  ...filesOf('laws', law),
})

/** A heading with what lies below it; an outline has no articles. */
const outlined =
  (withArticles: boolean) =>
  ({ id, name, content, children = [] }: LawNode): LawOutlineNode => ({
    id: id!,
    name,
    content: `${name} ${content}`.trim(),
    child: children.filter(({ level }) => level !== '条').map(outlined(withArticles)),
    articles: withArticles ? articlesOf(children) : [],
  })

/**
 * Takes the articles directly among these nodes, not those below deeper headings.
 */
const articlesOf = (nodes: LawNode[]) =>
  nodes.filter(({ level }) => level === '条').map(({ name, content = '' }) => ({ name, content }))

function oldContent(law: Law): Pick<OldLawDetail, 'flag' | 'content' | 'outline' | 'fullText'> {
  if (law.form === 'sections' || law.form === 'text') return { flag: 3, fullText: lawText(law) }
  const nodes = lawNodes(law)
  // The first node decides, so there must be at least one. If it is an article, the law counts as
  // having no headings and is sent as a flat list; otherwise the tree goes out twice, with and
  // without articles.
  if (nodes[0].level === '条') return { flag: 2, content: articlesOf(nodes) }
  return { flag: 1, content: nodes.map(outlined(true)), outline: nodes.map(outlined(false)) }
}

export const oldLawDetail = (law: Law): OldLawDetail => ({
  title: law.title,
  category: law.type,
  organ: law.organ,
  lawCode: law.code,
  timelinessName: timelinessNames[law.timeliness],
  issuingTime: law.issued_on,
  effectiveTime: law.effective_on,
  ...oldContent(law),
  ...filesOf('laws', law),
})

/**
 * The order of the keys matters, since `judgmentText` prints the sections as they come. An empty
 * `court_deems` leaves its section out altogether.
 */
const judgmentSections = (judgment: Judgment): Sections => ({
  header: `${judgment.court}\n民事${judgment.document}\n${judgment.code}`,
  本院查明: judgment.facts,
  ...(judgment.court_deems && { 本院认为: judgment.court_deems }),
  裁判结果: judgment.result,
})

export const judgmentText = (judgment: Judgment) => {
  // The header is taken out so that its key is not printed. Flattening the other entries puts each
  // section's name on the line before its text.
  const { header, ...sections } = judgmentSections(judgment)
  return [header, ...Object.entries(sections).flat()].join('\n')
}

const judgmentHead = ({ title, type, code, court, judged_on }: Judgment) => ({
  title,
  caseType: type,
  caseCode: code,
  court,
  judgmentTime: judged_on,
})

export const caseDetail = (judgment: Judgment): CaseDetail => ({
  ...judgmentHead(judgment),
  refer: judgment.refer,
  content: judgmentSections(judgment),
  ...filesOf('judgments', judgment),
})

export const oldCaseDetail = (judgment: Judgment): OldCaseDetail => ({
  ...judgmentHead(judgment),
  content: judgmentText(judgment),
  ...filesOf('judgments', judgment),
})
