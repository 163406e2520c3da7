import { randomInt } from 'node:crypto'
import dayjs from 'dayjs'
import type { Signatory } from '../../src/api/esign.ts'
import { rowOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { entryFor } from '../rules/library-rows.ts'
import type { OpenedEntry } from '../rules/library.ts'
import { onPaper } from '../rules/seals.ts'

/** The clients of a case sign its files; nobody is known who would sign another. */
const partiesOf = ({ clients, clientContacts }: Firm, { owner }: OpenedEntry) =>
  clients
    .filter(({ id }) => owner?.client_ids.includes(id))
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
    entryFor(firm, me, id, 'show_password').entry.seal!.used_by = me.id
    const valid_hour = 2
    return {
      password: String(randomInt(100_000, 1_000_000)),
      valid_hour,
      end_time_text: dayjs().add(valid_hour, 'hour').format('YYYY-MM-DD HH:mm'),
    }
  },
  /** Back to the seal on paper, from which it came. */
  '/api/doc/cancel_electronic'({ id }, { firm, me }) {
    entryFor(firm, me, id, 'cancel_electronic').entry.seal!.stamp_type = onPaper
  },
  '/api/doc/get_electronic_seal_info'({ id }, { firm, me }) {
    const opened = entryFor(firm, me, id, 'download')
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
