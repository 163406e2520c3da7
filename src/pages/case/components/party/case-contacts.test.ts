/*
 * Checks who is ticked when the contact picker opens, how typed contacts are kept, and how names
 * are joined. Contacts count as the same person by mobile when ticked or named, and by id when
 * edited.
 */
import { expect, test } from 'vitest'
import type { CaseContact, ClientContactModule } from '@/api/case-parties-record'
import { contactNames, pickerGroups, updateContact } from './case-contacts'

/**
 * The number is made from the name, so different names never share one unless a test sets it.
 */
const contact = (name: string, fields: Partial<CaseContact> = {}): CaseContact => ({
  name,
  mobile: `139${name}`,
  is_main: 0,
  ...fields,
})
const group = (client_name: string, ...contact_list: CaseContact[]): ClientContactModule => ({
  client_name,
  contact_list,
})
const ticked = (groups: ClientContactModule[]) =>
  groups.flatMap(({ contact_list }) =>
    contact_list.filter(({ isChecked }) => isChecked).map(({ name }) => name),
  )

const clients = [
  group('甲', contact('a')),
  group('乙', contact('b', { is_main: 1 }), contact('c')),
  group('丙', contact('d', { is_main: 1 }), contact('e', { is_main: 1 })),
]

// 甲 has one contact and 乙 one main contact, so a and b are ticked; 丙 has two main ones and gets
// none. Once c and x are chosen, no default applies, and x, unknown to the clients, joins as
// typed.
test.each<[string, CaseContact[], boolean, string[]]>([
  ['the only and the only main contacts stand for their clients', [], true, ['a', 'b']],
  ['another use ticks nobody', [], false, []],
  ['a choice is shown as it was made, each person once', [contact('c'), contact('x')], true, ['c', 'x']],
])('%s', (_, chosen, ticksDefaults, expected) => {
  expect(ticked(pickerGroups(clients, chosen, ticksDefaults))).toEqual(expected)
})

test('whom a case has already is ticked for good', () => {
  const [{ contact_list }] = pickerGroups([group('甲', contact('a', { is_forbid: 1 }))], [], false)
  expect(contact_list[0]).toMatchObject({ isChecked: true, disabled: true })
})

test('a typed contact whose number is corrected stays one person', () => {
  // x has no id yet, so it is added and given a temporary one, by which the correction below finds
  // it.
  const groups = updateContact(pickerGroups(clients, [], true), contact('x', { isChecked: true }))
  const typed = groups.at(-1)!.contact_list[0]
  const corrected = updateContact(groups, { ...typed, mobile: '13811112222' })
  expect(corrected.at(-1)!.contact_list).toEqual([{ ...typed, mobile: '13811112222' }])
})

test('one name stands for a number, the one from the server first', () => {
  const same = { mobile: '13900000000' }
  const known = contact('钱若芸', { ...same, fromRequest: true })
  // The server's name replaces the typed one but keeps its first place, because a Map does not
  // move a key that is set again.
  expect(contactNames([contact('小钱', same), contact('王小明'), known])).toBe('钱若芸、王小明')
})
