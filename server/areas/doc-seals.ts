/*
 * Handles a file's seal once it is granted: dropping it, handing out the code for the machine,
 * returning from electronic signing to paper, and telling who could sign. Each call goes through
 * entryFor with the action it needs before it touches the seal on the entry, which is the state
 * they all share.
 */
import { randomInt } from 'node:crypto'
import dayjs from 'dayjs'
import type { Signatory } from '../../src/api/esign.ts'
import { rowOf, timeText, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { clientIdsOf } from '../rules/cases.ts'
import { entryFor } from '../rules/library-rows.ts'
import type { OpenedEntry } from '../rules/library.ts'
import { onPaper } from '../rules/seals.ts'

/** So long does a code open the machine that holds the seals. */
const valid_hour = 2

/** The clients of a case sign its files; nobody is known who would sign another. */
const partiesOf = ({ clients, clientContacts }: Firm, { owner }: OpenedEntry) =>
  clients
    .filter(({ id }) => owner && clientIdsOf(owner).includes(id))
    .map(({ id, type, name }) => ({
      id,
      type,
      name,
      contact_list: clientContacts
        .filter(({ client_id }) => client_id === id)
        .map(({ name, mobile }) => ({ name, mobile })),
    }))

export const calls: Calls = {
  '/api/doc/cancel_stamp'({ id }, { firm, me }) {
    entryFor(firm, me, id, 'cancel_stamp').entry.seal = undefined
  },
  '/api/doc/stamp_password'({ id }, { firm, me }) {
    // Relies on entryFor to let through only an entry that has a seal.
    const seal = entryFor(firm, me, id, 'show_password').entry.seal!
    const now = dayjs().unix()
    // Asking again within the two hours gives the same code and the same end; at the very second
    // of until it has run out. The upper bound of randomInt is exclusive, so the code has six
    // digits, from 100000 to 999999.
    if (!seal.code || seal.code.until <= now)
      seal.code = { password: String(randomInt(100_000, 1_000_000)), until: now + valid_hour * 3600 }
    seal.used_by = me.id
    return { password: seal.code.password, valid_hour, end_time_text: timeText(seal.code.until) }
  },
  /** Back to the seal on paper, from which it came. */
  '/api/doc/cancel_electronic'({ id }, { firm, me }) {
    // Just the type changes; the rest of the seal stays.
    entryFor(firm, me, id, 'cancel_electronic').entry.seal!.stamp_type = onPaper
  },
  '/api/doc/get_electronic_seal_info'({ id }, { firm, me }) {
    const opened = entryFor(firm, me, id, 'download')
    // Without a seal the answer has an empty file_id and no signatories.
    const { file_id = '', signatories = [] } = opened.entry.seal ?? {}
    const branch = rowOf(firm.lawfirms, me.lawfirm_id)
    return {
      branch_id: branch.id,
      branch_name: branch.name,
      file_id,
      list: signatories as Signatory[],
      option_list: partiesOf(firm, opened),
    }
  },
}
