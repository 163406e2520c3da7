import type { Code } from '../../src/api/base.ts'
import type { ContentStatus } from '../../src/api/content-record.ts'

/** An article or a video that a lawyer has written or recorded. */
export interface Creation {
  id: number
  person_id: number
  /** 1 an article, 2 a video. */
  type: number
  title: string
  intro: string
  /** HTML; videos have none. */
  content: string
  cover_url: string
  /** Seconds. */
  video_time: number
  status: Code<typeof ContentStatus>
  approve_comment: string
  read: number
  /** The colleagues who have opened it; their number is part of `read`. */
  reader_ids: number[]
  share: number
  like: number
  tuck: number
  video_url: string
  column_ids: number[]
  tag_ids: number[]
  /** 2 is a reprint. */
  source: number
  /** Of a reprint: where it comes from. */
  source_from: string
  /** "1" when the cover is one of the service's. */
  is_auto_create_cover: string
  /** When its review ends. Seconds, as all times here. */
  review_end?: number
  plan_publish_time?: number
  real_publish_time?: number
  update_time: number
}

declare module '../firm.ts' {
  interface Firm {
    creations: Guarded<Creation>
    /** What the control page asks of the reviewers. */
    creationReview: { nextFails: boolean }
  }
}
