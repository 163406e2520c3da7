/*
 * Follows a menu panel whose choices fail to load at first. The page owns the source and hands it
 * to the menu, which shows the reason for the failure and starts the later loads itself.
 */
import { defineComponent, h, shallowRef } from 'vue'
import { expect, test } from 'vitest'
import { CallFailure } from '@/api/request'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import { useLoaded } from '@/utils/mixins/use-loaded'
import CascaderMenu from './cascader-menu.vue'

test('a panel without its choices says why, and asks again by a tap and when it opens', async () => {
  let asked = 0
  let answers = false
  const shown = shallowRef(true)
  const page = defineComponent(() => {
    const source = useLoaded(async () => {
      asked++
      if (!answers) throw new CallFailure('服务器繁忙', null)
      return ['合同']
    })
    // The first load is the page's own; the tap makes the second and the reopening the third.
    void source.load()
    return () => h(CascaderMenu, { show: shown.value, source }, () => source.loaded.value?.join())
  })
  const { top } = await mountPages({ '/list': page })
  const text = () => top().find('.cascader-menu-panel').text()
  expect(text()).toContain('服务器繁忙')
  expect(text()).not.toContain('确定')
  await tap('重新加载')
  expect(asked).toBe(2)

  answers = true
  // Only a change from hidden to shown counts as opening, so the panel is closed first.
  shown.value = false
  await settle()
  shown.value = true
  await settle()
  expect(asked).toBe(3)
  expect(text()).toContain('合同')
})
