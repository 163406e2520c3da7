import type { Visitor } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { AgentGroup } from '../records/agents.ts'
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

/** Whom the leaver serves waits again, and his work orders go back to their group, since closed ones can begin anew. */
export function leaveDesk(firm: Firm, me: Person) {
  if (!isAgent(firm, me)) return
  const { id } = me
  for (const dialog of visitsIn(firm, 'serving')) {
    if (dialog.account !== String(id)) continue
    dialog.account = ''
    dialog.visit!.state = 'waiting'
  }
  for (const order of firm.workOrders.filter(({ member_id }) => member_id === id)) {
    const isOwn = ({ platform_id, members }: AgentGroup) =>
      platform_id === order.platform_id && members.includes(id)
    order.member_id = firm.agentGroups.find(isOwn)!.id
    if (order.status === 2) order.status = 1
  }
  // A group that nobody is left in has the rest of the desk.
  const staying = agentsIn(firm, me).map((agent) => agent.id)
  for (const group of firm.agentGroups)
    if (!group.members.some((member) => staying.includes(member))) group.members = staying
}

/** Lets an agent know of new work, wherever he is in the app. */
export const tellAgent = (
  { messaging }: Pick<Visitor, 'messaging'>,
  id: number,
  title: string,
  content: string,
) => messaging.notify(String(id), 'system-notification', `[${title}]`, { type: 'noButton', title, content })
