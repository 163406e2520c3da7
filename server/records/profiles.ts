/** What people tell about themselves. */
export interface Profile {
  /** The person's. */
  id: number
  email: string
  lawyer_introduce: string
  /** Only lawyers have one. */
  practice_number: string
  education_text: string
  /** Minutes until a client is answered, on average. */
  response_time: number
  team_pics: string[]
}

declare module '../firm.ts' {
  interface Firm {
    profiles: Profile[]
  }
}
