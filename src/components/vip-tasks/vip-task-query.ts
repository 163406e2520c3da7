/** What a list of membership tasks shows; an empty code shows all. */
export interface VipTaskQuery {
  start_end_time: string[]
  status: number | ''
  type: number | ''
}
