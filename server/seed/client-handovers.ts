/*
 * Seeds two requests to join in on or hand over a client, each pointing at a client already in the
 * firm. The first is nine hours old and the second thirty-nine.
 */
import type { Code } from '../../src/api/base.ts'
import type { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { ClientHandover } from '../records/client-handovers.ts'

/**
 * A fragment that fits no client name throws when its id is read.
 */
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
      time: ago(9 + index * 30, 'hour').format('YYYY-MM-DD HH:mm'),
    })),
}
export default seed
