import type { RemindRecord } from '../../src/api/remind.ts'

/** What somebody was told, newest last. */
export type Notification = RemindRecord & { person_id: number }

declare module '../firm.ts' {
  interface Firm {
    notifications: Guarded<Notification>
  }
}
