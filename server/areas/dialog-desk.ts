/*
 * Lists and counts the visits at the online desk. Both calls take the visits of one state from
 * visitsIn and keep those of the caller's account; only the number of waiting visitors covers the
 * whole firm, and it is 0 for whoever is no agent.
 */
import { paged, type Calls } from '../area.ts'
import { visitRecord } from '../chats/visits.ts'
import type { Firm } from '../firm.ts'
import { isAgent, visitsIn } from '../rules/desk.ts'
import type { Visit } from '../records/dialogs.ts'
import type { Person } from '../records/people.ts'

/**
 * Any other status, or none, falls back to 'serving' in the list.
 */
const states: Record<number, Visit['state'] | undefined> = { 3: 'serving', 4: 'over' }

const ownVisits = (firm: Firm, { id }: Person, state: Visit['state']) =>
  visitsIn(firm, state).filter(({ account }) => account === String(id))

export const calls: Calls = {
  /** The clients whom the caller serves or has served at the online desk, whoever wrote last first. */
  '/v1/im/api/dialog/service_consult_list'({ status, ...body }, { firm, me }) {
    // A visit without a message counts as time 0 and sorts last.
    const rows = ownVisits(firm, me, states[Number(status)] ?? 'serving')
      .map((dialog) => visitRecord(firm, dialog))
      .sort((one, other) => (other.message?.last_time ?? 0) - (one.message?.last_time ?? 0))
    return paged(rows, body)
  },
  '/v1/im/api/dialog/service_consult_total': (_, { firm, me }) => ({
    ing: ownVisits(firm, me, 'serving').length,
    finish: ownVisits(firm, me, 'over').length,
    wait: isAgent(firm, me) ? visitsIn(firm, 'waiting').length : 0,
  }),
}
