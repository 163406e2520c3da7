export interface Group {
  /** Names the group to the messaging service. */
  id: string
  name: string
  avatar: string
  /** Accounts, the owner first. */
  members: string[]
  /** Who has left, and when: he still sees what was written before. */
  left: Map<string, number>
  /** Who was taken out, and comes back only when a member adds him. */
  removed: string[]
  /** The case that the group belongs to; 0 for colleagues among themselves. */
  project_id: number
  /** The member who manages the group for the client's organisation. */
  manager: string
  /** Members of the customer service, the client's own agent first. */
  agents: string[]
  /** What members call themselves here, by their account. */
  nicknames: Map<string, string>
  /** Shown as tags. */
  project_type_text: string
  user_type_text: string
}

declare module '../firm.ts' {
  interface Firm {
    groups: Group[]
  }
}
