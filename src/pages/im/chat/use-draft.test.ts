import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { defineComponent } from 'vue'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { getMessageDrafts } from '@/utils/im-helper'
import { useDraft } from './use-draft'

beforeEach(async () => {
  storage.clear()
  storage.set('token', 'own')
  setActivePinia(createPinia())
  const chat = defineComponent(() => {
    const text = useDraft('C2C1007')
    text.value += '稍后再写'
    return () => null
  })
  await mountPages({ '/list': () => null, '/chat': chat })
  navigateTo({ url: '/chat' })
  await settle()
})

test.each([
  ['is there again after the chat', () => {}, { C2C1007: '稍后再写' }],
  ['ends with the login', () => storage.clear(), {}],
])('what is being written %s', async (_, meanwhile, drafts) => {
  meanwhile()
  navigateBack()
  await settle()
  expect(getMessageDrafts()).toEqual(drafts)
})

test('what was sent in one chat is no draft in the same one beneath', async () => {
  const texts: ReturnType<typeof useDraft>[] = []
  const chat = defineComponent(() => {
    texts.push(useDraft('C2C1009'))
    return () => null
  })
  await mountPages({ '/chat': chat })
  texts[0].value = '收到'
  navigateTo({ url: '/chat' })
  await settle()
  expect(texts[1].value).toBe('收到')
  texts[1].value = ''
  navigateBack()
  await settle()
  expect(texts[0].value).toBe('')
})
