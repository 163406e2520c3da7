import type { Code, Id, PageQuery } from './base'

/** Narrows and orders a list; the empty text stands for all. */
export interface ContentFilter {
  status_code: number | string
  column_id: number | number[] | ''
  sort: number | string
}

export interface ContentQuery extends Partial<PageQuery>, Partial<ContentFilter> {
  /** 1 articles, 2 videos. */
  type?: Id
  search?: string
}

export const ContentStatus = {
  Saved: 1,
  UnderReview: 2,
  Scheduled: 3,
  Published: 4,
  Rejected: 5,
  Withdrawn: 6,
} as const

/** What can be done with a piece of one's own. */
export type ContentAction = 'edit' | 'delete' | 'cancel'

/** An article or a video of a lawyer. */
export interface ContentRecord {
  id: number
  /** 1 an article, 2 a video. */
  type: number
  title: string
  cover_url: string
  /** A video's length in seconds; 0 where nobody knows it. */
  video_time: number
  status: Code<typeof ContentStatus>
  status_text: string
  plan_publish_time_text: string
  real_publish_time_text: string
  update_time_text: string
  /** Why it was rejected. */
  approve_comment: string
  read: number
  share: number
  comment: number
  button_option: Record<ContentAction, boolean>
}

/** With all that its own page shows. */
export interface ContentDetail extends ContentRecord {
  /** HTML; videos have none. */
  content: string
  video_url: string
  intro: string
  like: number
  tuck: number
  /** 2 is a reprint. */
  source: number
  source_text: string
  /** Of a reprint: where it comes from. */
  source_from: string
  tag_names: string[]
  column_names: string[]
  /** Where everybody can read it. */
  h5_url: string
  author: {
    id: number
    name: string
    avatar: string
    gender: number
    is_lawyer: boolean
    last_ip_dependency: string
  }
  last_ip_dependency: string
}
