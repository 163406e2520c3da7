/*
 * Feeds group texts to `mentionsIn` and compares the accounts it finds. An account is the member's
 * index in `names`, so an expected '4' means "(组长)".
 */
import { expect, test } from 'vitest'
import type { GroupMemberRecord } from '@/api/chat-record'
import { everybody } from '@/platform/messaging'
import { mentionsIn } from './mentions'

const names = ['丁晓岚', '宋知夏', '宋知夏', '陈 默', '(组长)']
const members = names.map((nickname, index) => ({ nickname, im_uid: String(index) }) as GroupMemberRecord)

test.each<[string, string, isOwner: boolean, mentioned: string[]]>([
  ['one', '请看 @丁晓岚 谢谢', false, ['0']],
  ['several, in the order of the list', '@(组长) @丁晓岚\n', false, ['0', '4']],
  ['two of one name', '@宋知夏 ', false, ['1', '2']],
  ['nobody without a blank behind the name', '@丁晓岚', false, []],
  ['nobody whose name holds a blank', '@陈 默 ', false, []],
  ['all, by the owner', '@所有人 开会', true, [everybody]],
  ['all beside one, by the owner', '@丁晓岚 @所有人 ', true, ['0', everybody]],
  ['not all, by a member', '@所有人 开会', false, []],
])('a text mentions %s', (_, text, isOwner, mentioned) => {
  expect(mentionsIn(text, { members, isOwner })).toEqual(mentioned)
})
