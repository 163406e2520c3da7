import type { Code } from '../../src/api/base.ts'
import type { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'

/** Somebody asks to take over a client of a colleague, or got one from him. */
export interface ClientHandover {
  id: number
  kind: 'join_in' | 'transfer'
  client_id: number
  /** Who asks, or gives the client away. */
  admin_id: number
  /** Who decides, or gets the client. */
  to_id: number
  status: Code<typeof APPROVE_STATUS_ENUM>
  time: string
}

declare module '../firm.ts' {
  interface Firm {
    clientHandovers: Guarded<ClientHandover>
  }
}
