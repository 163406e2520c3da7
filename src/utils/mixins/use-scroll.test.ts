/*
 * Checks that an element mounted inside a hidden `KeepAlive` tab still hears its page scroll after
 * the tab is shown.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, KeepAlive, shallowRef, useTemplateRef } from 'vue'
import { mountPages, settle } from '@/platform/pages/testing'
import { useScroll } from './use-scroll'

test('what appears on a tab out of sight follows the page once the tab is shown', async () => {
  const isLoaded = shallowRef(false)
  const isShown = shallowRef(true)
  const followed: number[] = []
  const Mark = defineComponent(() => {
    useScroll(useTemplateRef<HTMLElement>('mark'), ({ scrollTop }) => followed.push(scrollTop))
    return () => h('i', { ref: 'mark' })
  })
  const Tab = defineComponent(() => () => h('div', isLoaded.value ? [h(Mark)] : []))
  const Page = defineComponent(() => () => h(KeepAlive, () => (isShown.value ? h(Tab) : h('p'))))
  const { top } = await mountPages({ '/tabs': Page })

  // The tab must be hidden before `Mark` is mounted: its element then stands outside the document,
  // where `closest` finds no `.page-scroll`, and only the activation can attach the listener.
  isShown.value = false
  await settle()
  isLoaded.value = true
  await settle()
  isShown.value = true
  await settle()
  const scroller = top().get('.page-scroll').element
  scroller.scrollTop = 50
  scroller.dispatchEvent(new Event('scroll'))
  expect(followed).toEqual([50])
})
