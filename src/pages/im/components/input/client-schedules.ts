import { $api } from '@/api'
import type { ScheduleCard } from '@/api/chat-record'
import { answerOf } from '@/api/request'

/** The server's first page is all that is asked for. */
const most = 100

async function clientsIn(group_id: string): Promise<number[]> {
  const { rows } = await answerOf($api.group.groupMember({ group_id, page_size: most }))
  return rows.filter(({ type }) => type === 1).map(({ user_id }) => user_id)
}

/** The user's schedules that concern a client, or the clients of a group. */
export async function loadClientSchedules(clientId?: number, groupId?: string) {
  const clients = clientId ? [clientId] : groupId ? await clientsIn(groupId) : []
  const schedules: ScheduleCard[] = clients.length
    ? await answerOf($api.schedule.getProjectScheduleList({ ids: clients }))
    : []
  return { clients, schedules }
}
