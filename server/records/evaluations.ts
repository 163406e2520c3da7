/** What a client says about a service once it has ended. */
export interface Evaluation {
  id: number
  client_id: number
  /** The lawyer who served him. */
  person_id: number
  /** In the catalogue. */
  service_id: number
  /** Stars. */
  level: number
  content: string
  /** Of `evaluationTags`. */
  tag_ids: number[]
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    evaluations: Evaluation[]
  }
}

/** What a client can tick beside his text. */
export const evaluationTags = ['专业可靠', '响应及时', '耐心细致', '讲解清楚', '收费合理'].map(
  (name, index) => ({
    id: 9501 + index,
    name,
  }),
)
