/** What a client says about a lawyer's service. */
export interface EvaluationRecord {
  id: number
  user_info: { avatar: string; name: string }
  create_time: string
  /** 0 to 5 stars. */
  level: number
  service_name?: string
  content: string
  evaluate_tag_list?: string[]
}

/** How often clients chose a tag. */
export interface EvaluationTag {
  id: number
  code: string
  name: string
  count: number
}
