import type { Visitor } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Dialog, Visit } from '../records/dialogs.ts'
import type { Person } from '../records/people.ts'
import { colleaguesOf } from './organisation.ts'

/** Whether somebody serves customers. */
export const isAgent = ({ agentStates }: Firm, { id }: Pick<Person, 'id'>) => agentStates.has(id)

/** To whom customers can be handed today. */
export const agentsIn = (firm: Firm, me: Person) =>
  colleaguesOf(firm, me).filter((person) => isAgent(firm, person))

/** The visits to the online desk in one state, the first who came first. */
export const visitsIn = ({ dialogs }: Firm, state: Visit['state']) =>
  dialogs
    .filter(({ visit }) => visit?.state === state)
    .sort((one, other) => one.visit!.start - other.visit!.start)

/** Lets somebody else serve the visitor, who sees one conversation. */
export function handTo(dialog: Dialog, person_id: number) {
  dialog.account = String(person_id)
  dialog.visit!.agents.push(dialog.account)
}

/** Lets an agent know of new work, wherever he is in the app. */
export const tellAgent = (
  { messaging }: Pick<Visitor, 'messaging'>,
  id: number,
  title: string,
  content: string,
) => messaging.notify(String(id), 'system-notification', `[${title}]`, { type: 'noButton', title, content })
