/*
 * Checks the helpers for plain data at their edges: null against 0, copying against filling in
 * place, and names that break the usual pattern.
 */
import { expect, test } from 'vitest'
import { $clone, $isEmpty, $mapperObj, camelToUnderline, endingOf } from './plain'

test('fills only the fields that the source really has', () => {
  const target = { a: 1, b: 2 }
  // The null keeps 1, the 0 counts as a value and replaces 2, and `c` is no field of the target.
  expect($mapperObj(target, { a: null, b: 0, c: 3 })).toEqual({ a: 1, b: 0 })
  expect(target).toEqual({ a: 1, b: 2 })
  expect($mapperObj(target, { b: '' }, false)).toBe(target)
  expect(target).toEqual({ a: 1, b: '' })
})

test('copies through JSON', () => {
  const date = new Date(0)
  expect($clone({ date, gone: undefined, list: [{ a: 1 }] })).toEqual({
    date: date.toISOString(),
    list: [{ a: 1 }],
  })
})

test('a number is never empty', () => {
  expect([undefined, null, '', [], 0, false, {}, [0]].map($isEmpty)).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
    false,
  ])
})

test('turns a message of the client into a record', () => {
  const message = {
    ID: '7',
    conversationID: 'C2C9',
    isRevoked: false,
    payload: { fileName: 'a.pdf', atUserList: [null] },
  }
  // `ID` and `conversationID` are renamed by a table; letter by letter they would become `_i_d`
  // and `conversation_i_d`.
  expect(camelToUnderline(message)).toEqual({
    id: '7',
    conversation_id: 'C2C9',
    is_revoked: false,
    payload: { file_name: 'a.pdf', at_user_list: [null] },
  })
})

// An ending holds only word characters, so "18会议纪要" is none, and its dot must follow something
// other than a slash.
test.each([
  ['合同（修订稿）.PDF', 'pdf'],
  ['/files/1.2/证据.tar.gz', 'gz'],
  ['3.18会议纪要', ''],
  ['/files/.docx', ''],
])('"%s" ends in "%s"', (path, ending) => expect(endingOf(path)).toBe(ending))
