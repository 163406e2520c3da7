import type { ClientOption, LitigationClientRow, OppositeClientRow } from '@/api/case-parties-record'
import { MADDATOR_CLIENT_RELATION_LIST } from '@/api/case-enums'

const { Oneself } = MADDATOR_CLIENT_RELATION_LIST

export const idsOf = (parties: { id: number | null }[]) => parties.flatMap(({ id }) => id ?? [])

/** Whether a picker has answered what was chosen before, in whatever order. */
export const isSameChoice = (chosen: unknown[], former: unknown[]) =>
  chosen.length === former.length && chosen.every((each) => former.includes(each))

export const namesOf = (parties: { name: string }[]) => parties.map(({ name }) => name).join('、')

export const emptyClient = (): LitigationClientRow => ({
  id: null,
  name: '',
  id_number: '',
  mandator_id: null,
  relation: null,
  lawsuit_position: null,
  admin_id: null,
  admin_name: '',
  admin_gender: null,
})

export const emptyOpposite = (): OppositeClientRow => ({ id: null, name: '', lawsuit_position: null })

/** Only who engages the firm for himself has a relation that need not be chosen. */
export const relationOf = ({ id, mandator_id }: LitigationClientRow) =>
  id && id === mandator_id ? Oneself : null

/** Puts these mandators in the place of the former ones; whom somebody added stays after them. */
export function withMandators(
  clients: LitigationClientRow[],
  mandators: ClientOption[],
): LitigationClientRow[] {
  const own = mandators.map(
    ({ id, name, id_number, source, admin_id, admin_name, admin_gender }): LitigationClientRow => ({
      id,
      name,
      id_number,
      source,
      admin_id,
      admin_name,
      admin_gender,
      mandator_id: id,
      relation: Oneself,
      lawsuit_position: clients.find((client) => client.id === id)?.lawsuit_position ?? null,
    }),
  )
  const added = clients.filter(({ id, _isAddClient }) => id && _isAddClient && !idsOf(mandators).includes(id))
  const rows = [...own, ...added]
  return rows.length ? rows : [emptyClient()]
}
