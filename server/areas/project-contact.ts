/*
 * Keeps the contact people of a case and offers the contacts of its clients to choose from. Edits
 * and additions pass through typedContact, which checks the fields and keeps mobile numbers unique
 * within a case. Every write then goes through change, which applies it by way of amend and logs
 * an activity. Apart from the list call, access to a case's contacts is checked with openCase.
 */
import type { ClientContactModule } from '../../src/api/case-parties-record.ts'
import { amend } from '../rules/amendments.ts'
import { refuse } from '../answer.ts'
import { nextId, numbersOf, paged, records, remove, rowOf, textOf, type SentTo, type Calls } from '../area.ts'
import { clientIdsOf, isInsider, logActivity, openCase, readableCase } from '../rules/cases.ts'
import { knownClients } from '../rules/clients.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'

const contactsOf = ({ caseContacts }: Firm, id: number) =>
  caseContacts.filter(({ project_id }) => project_id === id)

/** The contacts of each client; those whom a case has already are marked. */
function groupsOf(firm: Firm, me: Person, ids: number[], taken?: Set<string>): ClientContactModule[] {
  // Names are looked up among the clients known to the caller, not among all of the firm's, and
  // the groups keep the order of the ids.
  const known = knownClients(firm, me)
  // Contacts are matched by mobile number, not by id. The is_forbid mark appears only when a set
  // was passed; an empty set still counts, and then each contact gets 0.
  return ids.map((id) => ({
    client_name: rowOf(known, id).name,
    contact_list: firm.clientContacts
      .filter(({ client_id }) => client_id === id)
      .map(({ id, name, mobile, is_main }) => ({
        id,
        name,
        mobile,
        is_main,
        ...(taken && { is_forbid: taken.has(mobile) ? 1 : 0 }),
      })),
  }))
}

/** A contact of a case whose inside the caller may see. */
function contactOf(firm: Firm, me: Person, id: unknown) {
  // The contact has to be found first because only it tells which case to check. Callers change or
  // remove the returned object, so it must be the stored record and not a copy.
  const contact = rowOf(firm.caseContacts, Number(id))
  openCase(firm, me, contact.project_id)
  return contact
}

/**
 * Builds a new object with just three fields, so nothing else in the body can reach the stored
 * contact. The own argument is the contact being edited and is left out when adding.
 */
function typedContact(
  firm: Firm,
  project_id: number,
  body: SentTo<'/v1/user/app/project_contact/edit'>,
  own?: object,
) {
  const contact = {
    name: textOf(body.name),
    mobile: textOf(body.mobile),
    is_main: Number(body.is_main) ? 1 : 0,
  }
  // The number must be a 1 followed by ten or eleven digits, so 11 or 12 digits in all.
  if (!contact.name || !/^1\d{10,11}$/.test(contact.mobile)) refuse('请填写联系人姓名和正确的手机号码')
  // The edited contact is skipped by identity, so it may keep its number while its name changes.
  // The same number may still occur in another case.
  const isTaken = contactsOf(firm, project_id).some(
    (other) => other !== own && other.mobile === contact.mobile,
  )
  return isTaken ? refuse('手机号码已存在') : contact
}

/** Changes the contacts of a case, which its records tell. */
function change(firm: Firm, me: Person, project_id: number, title: string, apply: () => void) {
  // The write is passed as a callback for amend to run, so checks belong before this call. The
  // activity is logged only once amend has returned.
  amend(firm, rowOf(firm.cases, project_id), apply)
  logActivity(firm, me, project_id, { title })
}

export const calls: Calls = {
  '/v1/user/app/project_contact/get_client_contact_list_by_client_ids': ({ client_ids }, { firm, me }) =>
    groupsOf(firm, me, numbersOf(client_ids)),
  '/v1/user/app/project_contact/get_client_contact_list'({ project_id }, { firm, me }) {
    const each = openCase(firm, me, project_id)
    const taken = new Set(contactsOf(firm, each.id).map(({ mobile }) => mobile))
    return groupsOf(firm, me, clientIdsOf(each), taken)
  },

  '/v1/user/app/project_contact/get_list'(body, { firm, me }) {
    const each = readableCase(firm, me, body.project_id)
    const page = paged(contactsOf(firm, each.id), body, (contact) => ({ ...contact, user_avatar: '' }))
    // The list uses readableCase instead of openCase, and this flag tells the page whether the
    // reader is an insider of the case.
    return { ...page, is_readonly: !isInsider(firm, each, me) }
  },
  '/v1/user/app/project_contact/detail': ({ id }, { firm, me }) => contactOf(firm, me, id),
  '/v1/user/app/project_contact/edit'(body, { firm, me }) {
    const contact = contactOf(firm, me, body.id)
    const typed = typedContact(firm, contact.project_id, body, contact)
    // The typed values were checked beforehand, so a refusal leaves the contact untouched. Its id
    // and project_id survive because typed does not contain them.
    change(firm, me, contact.project_id, '编辑了联系人', () => Object.assign(contact, typed))
  },
  '/v1/user/app/project_contact/del'({ id }, { firm, me }) {
    const contact = contactOf(firm, me, id)
    change(firm, me, contact.project_id, '删除了联系人', () => remove(firm.caseContacts, contact))
  },
  '/v1/user/app/project_contact/add'({ project_id, list }, { firm, me }) {
    const each = openCase(firm, me, project_id)
    const contacts = records(list).map((entry) => typedContact(firm, each.id, entry))
    // Each entry was compared only with stored contacts, so repeats within the list are caught
    // here: three entries with two different numbers give a set of 2, and 2 < 3 refuses. This
    // happens before the first push, so a bad list adds nothing.
    if (new Set(contacts.map(({ mobile }) => mobile)).size < contacts.length) refuse('手机号码已存在')
    change(firm, me, each.id, '添加了联系人', () => {
      for (const contact of contacts)
        firm.caseContacts.push({ id: nextId(), project_id: each.id, ...contact })
    })
  },
}
