/*
 * Checks that drafts belong to one login and are read again whenever a chat opens. Storage is
 * emptied before the store is made and user 1001 logs in, so each test starts without drafts.
 */
import { beforeEach, expect, test } from 'vitest'
import { createApp } from 'vue'
import { createStore } from '@/store'
import { useImStore } from '@/store/modules/im'
import { endLogin, setLoginToken } from '@/utils/login'
import { useDraft } from './use-draft'

const start = () => createApp({}).use(createStore())
const begin = (im_user_id: number) => setLoginToken({ token: `token of ${im_user_id}`, day: 7, im_user_id })

beforeEach(() => {
  localStorage.clear()
  start()
  begin(1001)
})

/** As another window or the next start finds it. */
const openAnew = () => {
  start()
  return useDraft('C2C1007')
}

test('a chat opens without what another window has sent', () => {
  useDraft('C2C1007').value = '已经发出'
  // Written past the store, as another window would; the key must name the user who is logged in.
  localStorage.setItem('quillmora:own-1001-typed-drafts', JSON.stringify({ C2C1007: '' }))
  expect(useDraft('C2C1007').value).toBe('')
})

test('a text waits for its writer alone, also what he typed after the end of his login', () => {
  const text = useDraft('C2C1007')
  text.value = '稍后'
  endLogin({ stay: true })
  // Nobody is logged in here, yet the addition still goes to 1001's draft.
  text.value += '再写'
  begin(1002)
  expect(text.value).toBe('')
  begin(1001)
  expect(text.value).toBe('稍后再写')
  expect(openAnew().value).toBe('稍后再写')

  const im = useImStore()
  endLogin({ stay: true })
  // Discarding after the logout removes the kept text as well, so the same user's return brings
  // nothing back.
  im.discard()
  begin(1001)
  expect([text.value, openAnew().value]).toEqual(['', ''])
})
