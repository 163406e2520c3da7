/*
 * Keeps the rows of a case team and, apart from them, the contractor, and holds the two in step.
 * Changes to a row go through follow or remove, a contractor chosen elsewhere comes in through
 * appoint or setContractor, and appoint is where the role moves between rows. Whether a contractor
 * is shown and fixed depends on the host's clients and bid type, and is worked out only when
 * handleVisibleContractor is called; fault and follow rely on its last result. The section object
 * is what a host uses to fill, read and reset the team.
 */
import { nextTick, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import type { TeamMemberData, TeamSectionData } from '@/api/case-form-record'
import type { ClientOption } from '@/api/case-parties-record'
import { CLIENT_SOURCE, PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'
import { answerOf } from '@/api/request'
import { holds, type TeamMember } from '../kx-project-add-members/team-member'
import type { ParentCaseForm } from './parent-case-form'

const { LeadLawyer, Contractor } = PROJECT_ROLE_TYPE_ENUM
const contractorRole = { code: Contractor, name: '承揽人' }

/**
 * A function, so that every empty row gets an object and a role list of its own.
 */
const emptyRow = (): TeamMember => ({ admin_name: '', avatar: '', project_role_list: [] })

/**
 * The role list is the record's own array, not a copy, so roles must be changed by replacing the
 * list.
 */
const rowOf = (data: TeamMemberData): TeamMember => ({
  admin_id: data.admin_id,
  admin_name: data.admin_name,
  avatar: data.avatar,
  project_role_list: data.role_data ?? [],
  mandate_code: data.mandate ?? undefined,
  mandate_name: data.mandate_text,
})

export type Mandators = Pick<ClientOption, 'source'>[]

/** Who works on a case, and who brought it in: the contractor, who need not belong to the team. */
export function useTeam(
  host: ParentCaseForm,
  /** The mandators that a host without sections for the parties gives itself. */
  ownMandators: () => Mandators | undefined,
) {
  const rows = ref([emptyRow()])
  const contractor = ref<{ id?: number; name?: string }>({})
  const visible = shallowRef(false)
  /** Clients of the operations channel have a contractor that nobody can change. */
  const locked = shallowRef(false)

  /** Tells whether the contractor is shown. */
  function handleVisibleContractor(): boolean {
    const { nonLitigationForm, litigationForm, form } = host
    const mandators: Mandators =
      ownMandators() ?? (nonLitigationForm ?? litigationForm)?.form.mandator_client_list ?? []
    const { QUDAO_1, SHANGMEN, YUNYING } = CLIENT_SOURCE
    const isOpen =
      !(Number(form?.bid_type) > 1) &&
      !mandators.some(({ source }) => source === QUDAO_1 || source === SHANGMEN)
    // An empty client list must not lock, though every would be true for it. While the contractor
    // is hidden, the lock keeps its last value.
    if (isOpen) locked.value = mandators.length > 0 && mandators.every(({ source }) => source === YUNYING)
    return (visible.value = isOpen)
  }

  /** Takes the role from whoever had it; a member without any role left makes way. */
  function appoint(next: { id?: number; name?: string }) {
    contractor.value = { ...next }
    for (const row of rows.value) {
      // Without an id nobody is next; otherwise a row without a member would match, since both ids
      // are undefined.
      const isNext = next.id !== undefined && row.admin_id === next.id
      // Rows that are already right stay untouched, so only a row that has just lost the role can
      // be emptied below.
      if (holds(row, Contractor) === isNext) continue
      row.project_role_list = isNext
        ? [...row.project_role_list, contractorRole]
        : row.project_role_list.filter(({ code }) => code !== Contractor)
      if (!row.project_role_list.length) {
        // The row keeps its place and identity. An empty row lacks these three keys, so they have
        // to be cleared by name.
        Object.assign(row, emptyRow(), {
          admin_id: undefined,
          mandate_code: undefined,
          mandate_name: undefined,
        })
      }
    }
  }

  /** A member was chosen or got other roles. */
  function follow(row: TeamMember) {
    // Three cases follow. If contractor 1 is fixed and the row now names member 2, the role is
    // taken off the row; if nothing is fixed, member 2 becomes contractor; if the contractor's own
    // row no longer has the role, there is no contractor any more.
    const isContractor = row.admin_id === contractor.value.id
    // The row of a fixed contractor may have gone to somebody else.
    if (holds(row, Contractor) && !isContractor && locked.value) appoint(contractor.value)
    else if (holds(row, Contractor)) appoint({ id: row.admin_id, name: row.admin_name })
    else if (isContractor) appoint({})
  }

  // Rows are compared by identity, so the caller has to pass one taken from rows. A contractor
  // without a row is not affected.
  function remove(row: TeamMember) {
    rows.value = rows.value.filter((each) => each !== row)
    if (holds(row, Contractor)) contractor.value = {}
  }

  // A client without a colleague's id leaves the present contractor in place.
  function setContractor(client?: Partial<Pick<ClientOption, 'admin_id' | 'admin_name'>>) {
    if (client?.admin_id) appoint({ id: client.admin_id, name: client.admin_name })
  }

  function getFormData(): TeamSectionData {
    const { id } = contractor.value
    const admin_list: TeamMemberData[] = rows.value.flatMap((row) => {
      if (!row.admin_id) return []
      // A record can name a member as contractor whose row lacks the role. The role is added for
      // sending, so [LeadLawyer] becomes [LeadLawyer, Contractor]; the set keeps it from appearing
      // twice.
      const roles = row.project_role_list.map(({ code }) => code)
      return {
        admin_id: row.admin_id,
        mandate: row.mandate_code,
        avatar: row.avatar,
        project_role_ids: row.admin_id === id ? [...new Set([...roles, Contractor])] : roles,
        role_data: [...row.project_role_list],
        mandate_text: row.mandate_name,
        admin_name: row.admin_name,
      }
    })
    const isMissing = id && !admin_list.some(({ admin_id }) => admin_id === id)
    // A contractor outside the team gets an entry of their own, but only while shown and only if
    // the host does not supply the mandators itself. The call also refreshes visible and locked.
    if (isMissing && handleVisibleContractor() && !ownMandators()) {
      admin_list.push({ admin_id: id, project_role_ids: [Contractor] })
    }
    return { admin_list, contractor: id ?? null }
  }

  /** A record names nobody but the members of the team. */
  async function nameContractor(id: number) {
    // A failed request merely leaves the name open.
    const colleagues = await answerOf($api.common.getAdminList()).catch(() => null)
    // Somebody else may have been appointed while the list was loading, and must not get this
    // name.
    if (contractor.value.id !== id) return
    contractor.value.name ??= colleagues?.find((colleague) => colleague.id === id)?.name
  }

  function setFormData({ admin_list = [], contractor: id }: Partial<TeamSectionData>) {
    const name = admin_list.find(({ admin_id }) => admin_id === id)?.admin_name ?? contractor.value.name
    // An empty team still offers one row to fill in.
    rows.value = admin_list.length ? admin_list.map(rowOf) : [emptyRow()]
    contractor.value = id ? { id, name } : {}
    if (id && !name) void nameContractor(id)
    // Waits a tick, so that clients which the host fills in during the same run are counted.
    void nextTick(handleVisibleContractor)
  }

  function resetForm() {
    rows.value = [emptyRow()]
    contractor.value = {}
  }

  /** Who can be named as a lawyer of the case; "所营" is the firm's own account. */
  function getAdminIdsSelect() {
    const { id, name } = contractor.value
    // Once a row holds the role, the contractor is already among the rows. If there is no
    // contractor, the entry made here has no id and is dropped below.
    const outsider = rows.value.some((row) => holds(row, Contractor))
      ? []
      : [{ admin_id: id, admin_name: name, project_role_list: [] }]
    return [...rows.value, ...outsider].flatMap(({ admin_id, admin_name = '', project_role_list }) =>
      admin_id && admin_name !== '所营' ? { code: admin_id, name: admin_name, project_role_list } : [],
    )
  }

  // Returns the first problem as a message for the user, or undefined when the team is complete.
  function fault() {
    if (!rows.value.some(({ admin_id }) => admin_id)) return '律师不能为空'
    if (!rows.value.some((row) => holds(row, LeadLawyer))) return '主办律师不能为空'
    if (visible.value && !contractor.value.id) return '承揽人不能为空'
  }

  return {
    rows,
    contractor,
    visible,
    locked,
    add: () => void rows.value.push(emptyRow()),
    appoint,
    follow,
    remove,
    fault,
    section: {
      getFormData,
      setFormData,
      resetForm,
      handleVisibleContractor,
      setContractor,
      getAdminIdsSelect,
    },
  }
}
