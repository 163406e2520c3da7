/** What publications are filed under. Those of the first level only group others. */
export interface ColumnNode {
  id: number
  name: string
  children?: ColumnNode[]
}

export interface ContentTag {
  id: number
  name: string
  update_time_text?: string
}

/** A choice of a filter; the empty code stands for all. */
export interface ContentChoice {
  code: number | string
  name: string
}

export interface ContentOptionLists {
  status_code: ContentChoice[]
  sort_type: ContentChoice[]
  source_from: { code: number; name: string }[]
}

/** An article or a video as its author hands it in. */
export interface ContentSaveRequest {
  relate_type: '2'
  /** 1 an article, 2 a video. */
  type: number
  /** HTML; videos have none. */
  content: string
  video_url: string
  title: string
  /** "1" when the cover is one of the service's. */
  is_auto_create_cover: string
  cover_url: string
  intro: string
  column_ids: number[]
  tag_list: ContentTag[]
  plan_publish_time_text: string
  submit: 'save' | 'publish'
  source?: number
  /** Of a reprint: where it comes from. */
  source_from?: string
  /** Of a piece that is changed. */
  id?: number | string
}

export interface StoredContent extends Omit<Required<ContentSaveRequest>, 'submit'> {
  tag_ids: number[]
}
