import type { Firm, Seed } from '../firm.ts'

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
  desk?: 'waiting' | 'serving' | 'over'
}

declare module '../firm.ts' {
  interface Firm {
    /** Begins with the first look at a conversation. */
    dialogs: Dialog[]
    /** What accounts did to single messages, each as "account:sequence". */
    messageMarks: Record<'deleted' | 'read' | 'heard', Set<string>>
  }
}

export const newDialog = (
  id: number,
  dialog: Pick<Dialog, 'account' | 'type' | 'peer' | 'desk'>,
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

const desk: [client: string, account: string, state: Dialog['desk']][] = [
  ['何其瑞', '1001', 'serving'],
  ['谢以南', '', 'waiting'],
  ['梁启衡', '1001', 'over'],
]

const seed: Seed = {
  dialogs: ({ clients }: Firm) =>
    desk.map(([client, account, state], index) => {
      const peer = String(clients.find(({ name }) => name === client)!.id)
      return newDialog(8201 + index, { account, type: 'C2C', peer, desk: state })
    }),
  messageMarks: () => ({ deleted: new Set(), read: new Set(), heard: new Set() }),
}
export default seed
