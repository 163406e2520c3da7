import dayjs from 'dayjs'
import type { Guarded } from '../area.ts'
import type { Firm, Seed } from '../firm.ts'

/** A client's visit to the online desk. */
export interface Visit {
  state: 'waiting' | 'serving' | 'over'
  /** Seconds; the end is 0 until then. */
  start: number
  end: number
  /** The accounts of those who served him. */
  agents: string[]
  /** Where he came from, and his number there, if he gave one. */
  source: string
  mobile: string
  /** The service that he used before; others came to ask. */
  used: string
  /** How the agent sums it up. */
  result?: { type: string; solve_status: number; remark: string }
}

/** What one account makes of a conversation. */
export interface Dialog {
  id: number
  /** Whose it is; empty while a dialog of the online desk waits for an agent. */
  account: string
  type: 'C2C' | 'GROUP'
  /** The other account, or the group. */
  peer: string
  remark: string
  pinned: boolean
  /** Each the sequence of a message: what stands up to it was read, marked read one by one, hidden or deleted. */
  read: number
  marked: number
  hidden: number
  deleted: number
  /** Of the online desk only. */
  visit?: Visit
}

declare module '../firm.ts' {
  interface Firm {
    /** Begins with the first look at a conversation. */
    dialogs: Guarded<Dialog>
    /** What accounts did to single messages, each as "account:sequence". */
    messageMarks: Record<'deleted' | 'read' | 'heard', Set<string>>
  }
}

export const newDialog = (
  id: number,
  dialog: Pick<Dialog, 'account' | 'type' | 'peer' | 'visit'>,
): Dialog => ({
  id,
  remark: '',
  pinned: false,
  read: 0,
  marked: 0,
  hidden: 0,
  deleted: 0,
  ...dialog,
})

export const visitorMobile = (client_id: number) => `1370000${client_id}`

/** Begin and end are minutes ago. */
const visits: [
  client: string,
  agent: string,
  state: Visit['state'],
  start: number,
  end: number,
  source: string,
  used?: string,
][] = [
  ['何其瑞', '1001', 'serving', 66, 0, '小程序', '合同审查'],
  ['谢以南', '', 'waiting', 18, 0, '小程序'],
  ['梁启衡', '1001', 'over', 4420, 4390, '官网'],
  ['何其瑞', '1009', 'over', 12_300, 12_280, '小程序'],
  ['何其瑞', '1001', 'over', 40_600, 40_570, '官网', '电话咨询'],
  ['董长庚', '', 'waiting', 11, 0, '官网'],
  ['张若溪', '', 'waiting', 5, 0, '小程序', '律师函'],
]

const seed: Seed = {
  dialogs: ({ clients }: Firm) =>
    visits.map(([client, account, state, start, end, source, used = ''], index) => {
      const { id } = clients.find(({ name }) => name === client)!
      const peer = String(id)
      const ago = (minutes: number) => dayjs().subtract(minutes, 'minute').unix()
      const visit = {
        state,
        start: ago(start),
        end: end && ago(end),
        agents: account ? [account] : [],
        source,
        // Who only passes by leaves no number.
        mobile: index === 5 ? '' : visitorMobile(id),
        used,
      }
      const dialog = newDialog(8201 + index, { account, type: 'C2C', peer, visit })
      return state === 'over' ? { ...dialog, read: Infinity } : dialog
    }),
  messageMarks: () => ({ deleted: new Set(), read: new Set(), heard: new Set() }),
}
export default seed
