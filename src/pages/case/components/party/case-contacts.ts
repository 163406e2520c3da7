import type { CaseContact, ClientContactModule } from '@/api/case-parties-record'
import type { PersonLook } from '@/components/people-picker/person-look'

/** The group of those who were typed in. */
export const DEFAULT_CLIENT_NAME = '@我的客户'

export const contactLook = ({ name, mobile, is_main, user_avatar }: CaseContact): PersonLook => ({
  name,
  note: mobile,
  avatar: user_avatar,
  duty: is_main ? '主联系人' : undefined,
})

export const mobilesOf = (contacts: CaseContact[]) => contacts.map(({ mobile }) => mobile)

/** Through whom a client is reached unless somebody is chosen: the only contact, or the only main one. */
export function defaultContacts({ contact_list }: ClientContactModule): CaseContact[] {
  if (contact_list.length === 1) return contact_list
  const main = contact_list.filter(({ is_main }) => is_main)
  return main.length === 1 ? main : []
}

/** One name for each number; one from the server stands before one that was typed. */
export function contactNames(contacts: CaseContact[]): string {
  const named = new Map<string, string>()
  for (const { mobile, name, fromRequest } of contacts)
    if (fromRequest || !named.has(mobile)) named.set(mobile, name)
  return [...named.values()].join('、')
}

let lastTemporary = 0
const temporaryId = () => `temp_${++lastTemporary}_${Date.now()}`

/** Takes the place of the contact with its id, or joins those who were typed in. */
export function updateContact(groups: ClientContactModule[], contact: CaseContact): ClientContactModule[] {
  const hasIt = ({ contact_list }: ClientContactModule) => contact_list.some(({ id }) => id === contact.id)
  if (contact.id && groups.some(hasIt)) {
    return groups.map((group) => ({
      ...group,
      contact_list: group.contact_list.map((each) => (each.id === contact.id ? contact : each)),
    }))
  }
  const own = groups.find(({ client_name }) => client_name === DEFAULT_CLIENT_NAME)
  const added = { ...contact, id: temporaryId(), client_name: DEFAULT_CLIENT_NAME }
  return [
    ...groups.filter((group) => group !== own),
    { client_name: DEFAULT_CLIENT_NAME, contact_list: [...(own?.contact_list ?? []), added] },
  ]
}

/** The clients' contacts as the picker shows them, with the chosen ones ticked. */
export function pickerGroups(
  groups: ClientContactModule[],
  chosen: CaseContact[],
  /** Where nobody is chosen yet. */
  ticksDefaults: boolean,
): ClientContactModule[] {
  const chosenMobiles = new Set(mobilesOf(chosen))
  const known: ClientContactModule[] = groups.map((group) => {
    const defaults = ticksDefaults ? defaultContacts(group) : []
    const contact_list = group.contact_list.map((contact) => ({
      ...contact,
      id: contact.id ?? temporaryId(),
      client_name: group.client_name,
      fromRequest: true,
      disabled: contact.is_forbid === 1,
      isChecked: chosen.length
        ? chosenMobiles.has(contact.mobile)
        : Boolean(contact.isChecked ?? contact.is_forbid) || defaults.includes(contact),
    }))
    return { ...group, contact_list }
  })
  const knownMobiles = new Set(mobilesOf(known.flatMap(({ contact_list }) => contact_list)))
  return chosen
    .filter(({ mobile }) => !knownMobiles.has(mobile))
    .reduce((list, { id, ...contact }) => updateContact(list, { ...contact, isChecked: true }), known)
}
