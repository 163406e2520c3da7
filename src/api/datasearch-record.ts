import type { Option, PageQuery } from './base'

/** One page of a full-text search. */
export interface FoundPage<Row> {
  rows: Row[]
  total: number
  /** Leads to the next page; only the server reads it. */
  searchAfter: unknown[]
}

interface FoundPageQuery extends Partial<PageQuery> {
  /** What the page before has answered. */
  searchAfter?: unknown[]
}

/** What a full-text search looks for, and which page of that. */
export type TextSearch<Wanted> = Wanted & FoundPageQuery

type Direction = 'asc' | 'desc'

/** What judgments are looked for; a search names one of the texts. */
export interface CaseSearch {
  fullText?: string[]
  title?: string[]
  caseCode?: string
  docType?: number[]
  trial?: number[]
  courtLevel?: number[]
  refer?: number[]
  isOpen?: number[]
  courtId?: string[]
  causeId?: string[]
  caseTypeId?: string[]
  /** Two days. */
  JudgmentTime?: string[]
  sortCaseCode?: Direction
  sortJudgmentTime?: Direction
}

/** Likewise statutes. */
export interface LawSearch {
  fullText?: string[]
  title?: string[]
  lawCode?: string[]
  timeliness?: number[]
  region?: string[]
  organ?: string[]
  lawTypeIds?: string[]
  organIds?: string[]
  categoryIds?: string[]
  /** Two days, or none. */
  IssuingTime?: (string | null)[]
  EffectiveTime?: (string | null)[]
  sortRelate?: Direction
  sortIssuingTime?: Direction
  sortEffectiveTime?: Direction
}

export interface SearchHistoryEntry {
  id: number
  keyword: string
}

/** A node of the trees that filter the searches. */
export interface FilterNode {
  id: number | string
  name: string
  /** The ids from the root down to the node, joined by "/". */
  idPath: string
  children?: FilterNode[]
  /** Stands on children that come later. */
  pid?: number | string
}

export type TreeChoice = Pick<FilterNode, 'idPath' | 'name'>

/** A found judgment; in its texts the words that were looked for stand between marks. */
export interface JudicialCaseRow {
  caseId: number
  title: string
  caseType: string
  court: string
  caseCode: string
  judgmentTime: string
  keywordStats: { keyword: string; keywordFreq: number }[]
  fullText: string
}

export interface CaseSearchConditions {
  documentTypes: Option[]
  trialProcedures: Option[]
}

/** A found statute; in its title the words that were looked for stand between marks. */
export interface LawRow {
  lawId: number
  title: string
  timeliness: number | string
  timelinessStr: string
  lawType: string
  organ: string[] | string
  lawCode: string
  effectiveTime: string
}

export interface TimelinessType {
  code: number
  description: string
}

export interface LawTimes {
  timeliness: TimelinessType[]
  publishingYears: number[]
}

/** A part of a statute, down to its articles. */
export interface LawNode {
  id?: number | string
  name: string
  /** Such as "章" or "条". */
  level?: string
  content?: string
  children?: LawNode[]
}

/** Texts by their headings. */
export type Sections = Record<string, string>

interface PublishedText<Content> {
  title: string
  /** 0 for what is not public. */
  refer?: number
  /** A text that begins with "http" is the address of the content. */
  content?: Content | string
  fullText?: string
  word?: string
  pdf?: string
}

export interface LawDetail extends PublishedText<LawNode[] | Sections> {
  lawType?: string
  organ?: string[] | string
  lawCode?: string
  timelinessStr?: string
  issuingTime?: string
  effectiveTime?: string
  /** Stands before the content. */
  header?: string
}

export interface CaseDetail extends PublishedText<Sections> {
  caseType?: string
  caseCode?: string
  court?: string
  judgmentTime?: string
}

export interface RelatedCase {
  caseId: number
  title: string
  caseCode: string
  court: string
}

export interface OldArticle {
  name: string
  content: string
}

export interface LawOutlineNode {
  id: number | string
  name: string
  /** The heading. */
  content: string
  child?: LawOutlineNode[]
  articles?: OldArticle[]
}

/** A statute as older answers of the assistant cite it. */
export interface OldLawDetail {
  title: string
  category?: string
  organ?: string
  lawCode?: string
  timelinessName?: string
  issuingTime?: string
  effectiveTime?: string
  /** What the body is: 1 an outline, 2 bare articles, 3 the full text. */
  flag: number
  content?: LawOutlineNode[] | OldArticle[]
  outline?: LawOutlineNode[]
  fullText?: string
  word?: string
  pdf?: string
}

/** Likewise a judgment. */
export interface OldCaseDetail extends Pick<
  CaseDetail,
  'title' | 'caseType' | 'caseCode' | 'court' | 'judgmentTime' | 'word' | 'pdf'
> {
  content?: string
}

/** A contract template as its searches find it. */
export interface ContractTemplateRow extends ContractTemplateDetail {
  templateId: number
  /** An excerpt, with marks around the words that were found. */
  content: string
  download_num: number
  /** In characters. */
  size: number
}

export interface ContractTemplateDetail {
  title: string
  /** Addresses of the files. */
  word: string
  pdf: string
}
