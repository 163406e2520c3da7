/** What can be done with a piece of one's own. */
export type ContentAction = 'edit' | 'delete' | 'cancel'

/** An article or a video of a lawyer. */
export interface ContentRecord {
  id: number
  /** 1 an article, 2 a video. */
  type: number
  title: string
  cover_url: string
  /** A video's length in seconds. */
  video_time: number
  /** 1 saved, 2 under review, 3 scheduled, 4 published, 5 rejected, 6 withdrawn. */
  status: number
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
