import dayjs from 'dayjs'
import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'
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

const rows: [
  kind: ClientHandover['kind'],
  client: string,
  from: number,
  to: number,
  status: Code<typeof APPROVE_STATUS_ENUM>,
][] = [
  ['join_in', '瓯栾', 1010, 1001, 1],
  ['transfer', '越陌', 1007, 1001, 2],
]

const seed: Seed = {
  clientHandovers: ({ clients }) =>
    rows.map(([kind, client, admin_id, to_id, status], index) => ({
      id: 9701 + index,
      kind,
      client_id: clients.find(({ name }) => name.includes(client))!.id,
      admin_id,
      to_id,
      status,
      time: dayjs()
        .subtract(9 + index * 30, 'hour')
        .format('YYYY-MM-DD HH:mm'),
    })),
}
export default seed
