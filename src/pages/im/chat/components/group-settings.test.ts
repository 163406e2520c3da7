/*
 * Shows a group's settings when the service names no owner, and checks that the page is still
 * drawn to its end.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { $api } from '@/api'
import { mountPages } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import GroupSettings from './group-settings.vue'

test('a group without an owner has all its settings, and shows its members', async () => {
  startLocalEdition()
  await signIn()
  // Taken before the spy, so that the mock can pass on the real answer with two fields changed.
  const { groupInfo } = $api.group
  vi.spyOn($api.group, 'groupInfo').mockImplementation(async (body) => {
    const [failure, response] = await groupInfo(body)
    // `button_option` is replaced as a whole, so `add` is the only option left in it.
    Object.assign(response!.data.data, { owner: null, button_option: { add: true } })
    return [failure, response] as never
  })
  const { top } = await mountPages({
    '/settings': defineComponent(() => () => h(GroupSettings, { groupId: '8404', toast: null })),
  })
  await vi.waitFor(() => expect(top().text()).toContain('投诉'))
  for (const text of ['宋知夏', '添加', '群主']) expect(top().text()).toContain(text)
})
