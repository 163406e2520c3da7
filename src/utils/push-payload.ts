/** The custom content of a push. */
export interface PushPayload {
  /** A to-do kind; it decides before `type`. */
  type_code?: string
  type?: string
  id?: number | string
  relate_id?: number | string
  /** `repeat_set` is 0 for a schedule that does not repeat. */
  meta?: { repeat_set?: number | string }
  /** Of a notice: where it is listed. */
  category?: string
  origin?: string
  ext?: Record<string, unknown>
}
