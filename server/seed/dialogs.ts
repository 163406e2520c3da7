/*
 * Turns a short table of visits into the dialogs the firm starts with. Each row names its client,
 * whose id becomes the dialog's peer, so the firm's clients must exist before the dialogs are
 * made. A row without an agent gets an empty `agents` list, and an end of 0 stays 0 instead of
 * becoming a time.
 */
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Visit } from '../records/dialogs.ts'
import { newDialog, visitorMobile } from '../rules/dialogs.ts'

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
      // The `!` only quiets the compiler: a name that no client has throws here.
      const { id } = clients.find(({ name }) => name === client)!
      const peer = String(id)
      const visit = {
        state,
        start: ago(start, 'minute').unix(),
        end: end && ago(end, 'minute').unix(),
        agents: account ? [account] : [],
        source,
        // Who only passes by leaves no number.
        mobile: index === 5 ? '' : visitorMobile(id),
        used,
      }
      // Ids follow the row order, 8201 to 8207, so a row put in between shifts the later ones, and
      // `index === 5` above would then mean another visitor.
      const dialog = newDialog(8201 + index, { account, type: 'C2C', peer, visit })
      // No finite number exceeds Infinity, so nothing in an ended visit can compare as later than
      // the point read.
      return state === 'over' ? { ...dialog, read: Infinity } : dialog
    }),
  messageMarks: () => ({ deleted: new Set(), read: new Set(), heard: new Set() }),
}
export default seed
