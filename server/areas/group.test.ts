/*
 * Runs the group calls through the real client API against a local service, and looks into
 * service.firm where the answers do not tell enough. Every test gets a new service and starts
 * signed in as 1001; signing in with another number changes who makes the calls that follow. The
 * tests follow a group from founding to its end, then the passing on of roles, the refusals, and
 * the ways of joining or coming back.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
// Starting afresh lets a test remove members or end groups without disturbing the next one.
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The default sign-in is 1001. The other accounts sign in with numbers that end like their ids,
 * such as 13800000007 for 1007.
 */
const [me, partner, colleague, assistant] = [1001, 1007, 1009, 1011]
/**
 * The first is a group among colleagues, the second belongs to a case; the two follow different
 * rules on who may join, and only the first kind can be ended.
 */
const [inside, ofCase] = ['8401', '8404']
const manager = '3001'

const namesOf = async (group_id: string) =>
  (await answerOf($api.group.groupMember({ group_id }))).rows.map(({ nickname }) => nickname)
/**
 * The large page keeps a conversation from being missed merely because it stands on a later page.
 */
const conversations = async () =>
  (await answerOf($api.dialog.get_dialog_list({ page_size: 100 }))).rows.map(
    ({ conversation_id }) => conversation_id,
  )

test('colleagues share a group until its owner ends it', async () => {
  const body = { name: '周末羽毛球', user_ids: [partner, colleague] }
  const { conversation_id } = await answerOf($api.group.insideCreateGroup(body))
  const group_id = conversation_id.replace('GROUP', '')
  const letter = { type: 'TIMTextElem', payload: { text: '周六见' }, from: String(me), to: group_id } as const
  // Posts straight to the messaging service, without an API call, so the sender is whoever the
  // letter names.
  service.messaging.post({ ...letter, conversationType: 'GROUP' })

  await signIn('13800000007')
  expect(await conversations()).toContain(conversation_id)
  await answerOf($api.group.saveGroupInfo({ group_id, nick_in_group: '老贺' }))
  const answer = { ...letter, from: String(partner), conversationType: 'GROUP' } as const
  // The name saved for this group, not the person's own, goes out with the message.
  expect(service.messaging.post(answer).nick).toBe('老贺')
  await answerOf($api.group.inviteInside({ group_id, user_ids: [assistant] }))

  await signIn()
  // The founder comes first, and whoever was invited later comes last.
  expect(await namesOf(group_id)).toEqual(['沈亦舟', '贺云庭', '宋知夏', '丁晓岚'])
  await answerOf($api.group.destroy({ group_id }))
  // Ending the group sends one notice to each remaining member but the owner, three here, and
  // these must be the last messages of all.
  const notices = service.firm.messages.slice(-3).map(({ to, payload }) => [to, payload])
  expect(notices).toEqual(
    [partner, colleague, assistant]
      .map(String)
      .map((to) => [to, { operationType: 4, groupProfile: { groupID: group_id, to } }]),
  )
  await signIn('13800000007')
  expect(await conversations()).not.toContain(conversation_id)
  // Once the group is gone, its share info is null and not an error.
  expect(await answerOf($api.group.getShareInfo({ group_id }))).toBeNull()
})

test('whoever has left a group reads what was written before, and no more', async () => {
  const { groups, messages } = service.firm
  // Relies on the sample data holding a group that 1001 has already left.
  const { id: to, members } = groups.find(({ left }) => left.has(String(me)))!
  const { id } = await answerOf($api.dialog.getInfo({ conversation_id: `GROUP${to}` }))
  const read = async () =>
    (await answerOf($api.chats.getChatMessageList({ id, page: 1, page_size: 30 }))).rows.length
  const before = await read()
  const [from] = members
  service.messaging.post({
    type: 'TIMTextElem',
    payload: { text: '散会' },
    from,
    to,
    conversationType: 'GROUP',
  })
  // Shows that the new message did arrive, so an unchanged count means it was withheld from the
  // reader.
  expect(messages.at(-1)).toMatchObject({ to })
  // The check for more than zero keeps two empty readings from passing.
  expect([await read(), before > 0]).toEqual([before, true])
})

test('a role passes to a member of the right kind', async () => {
  const group_id = ofCase
  // The client's role has to pass first: after the next call 1001 is no longer the owner and would
  // be refused.
  await answerOf($api.group.transferManage({ group_id, new_manage_account: '3033' }))
  await answerOf($api.group.transfer({ group_id, new_owner_account: String(colleague) }))
  const { rows } = await answerOf($api.group.groupMember({ group_id }))
  // Members without a role are dropped, which leaves the new owner with 1 and the client's speaker
  // with 2.
  const roles = rows.filter(({ role }) => role).map(({ user_id, role }) => [user_id, role])
  expect(roles).toEqual([
    [colleague, 1],
    [3033, 2],
  ])
})

const { group } = $api
// Each row names a forbidden act, part of the message expected, and the call. All are made as
// 1001, so the group decides whether he acts as owner or as a plain member.
test.each<[what: string, reason: string, call: () => Promise<ApiCallResult>]>([
  ['remove others', '只有群主', () => group.kickOutMember({ group_id: inside, im_user_ids: ['1009'] })],
  ['rename it', '只有群主', () => group.updateGroupInfo({ group_id: inside, name: '我的群' })],
  ['leave it as its owner', '群主不能退出', () => group.quit({ group_id: ofCase })],
  ['end that of a case', '不能解散', () => group.destroy({ group_id: ofCase })],
  [
    'bring an assistant to a case',
    '只能添加律师',
    () => group.inviteInside({ group_id: ofCase, user_ids: [assistant] }),
  ],
  ['bring in a stranger', '本所的同事', () => group.inviteInside({ group_id: inside, user_ids: [2001] })],
  [
    'make a client its owner',
    '只能转给律师',
    () => group.transfer({ group_id: ofCase, new_owner_account: manager }),
  ],
  [
    'let a lawyer speak for the client',
    '只能转给组织成员',
    () => group.transferManage({ group_id: ofCase, new_manage_account: '1009' }),
  ],
  ['found one for two', '至少要3人', () => group.insideCreateGroup({ name: '两人', user_ids: [1009] })],
])('nobody can %s', async (_, reason, call) => {
  // Compared as text, the groups must also keep the order of their members, on which ownership
  // depends.
  const before = JSON.stringify(service.firm.groups)
  await expect(answerOf(call())).rejects.toThrow(reason)
  expect(JSON.stringify(service.firm.groups)).toBe(before)
})

test('an invitation opens a group to colleagues only', async () => {
  await signIn('13800000006')
  const { conversation_id } = await answerOf(group.inviteShare({ group_id: inside }))
  expect(await conversations()).toContain(conversation_id)
  // What was written before joining does not count as unread.
  expect(await answerOf($api.dialog.getInfo({ conversation_id }))).toMatchObject({ unread_count: 0 })
  await expect(answerOf(group.inviteShare({ group_id: ofCase }))).rejects.toThrow('仅限组织内部成员')
  // The last person in the sample data has to belong to another firm for this to hold.
  const stranger = service.firm.people.at(-1)!
  await signIn(stranger.mobile)
  await expect(answerOf(group.inviteShare({ group_id: inside }))).rejects.toThrow('仅限组织内部成员')
})

test('who was taken out comes back when a member adds him, not by an old invitation', async () => {
  await signIn('13800000007')
  await answerOf(group.kickOutMember({ group_id: inside, im_user_ids: [String(me)] }))
  await signIn()
  await expect(answerOf(group.inviteShare({ group_id: inside }))).rejects.toThrow('已被移出')
  await signIn('13800000009')
  await answerOf(group.inviteInside({ group_id: inside, user_ids: [me] }))
  await signIn()
  // Passes only because being added by a member lifted the ban that stopped the same call above.
  await answerOf(group.inviteShare({ group_id: inside }))
  expect(await namesOf(inside)).toContain('沈亦舟')
})

test('a lawyer of another firm joins the group of a case', async () => {
  // For a case, being a lawyer is enough; a group among colleagues would turn this person away.
  const { id, name } = service.firm.people.find((each) => each.lawfirm_id !== 1 && each.is_lawyer)!
  await answerOf(group.inviteInside({ group_id: ofCase, user_ids: [id] }))
  expect(await namesOf(ofCase)).toContain(name)
})
