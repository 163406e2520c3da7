/*
 * Checks the member popup within group 8402, against a local service that starts anew, with a new
 * sign-in, before each test. `openGroup` mounts the popup on a page of its own and keeps its
 * instance in `popup`, through which the tests call `mentionsIn` and `open` directly. What a
 * confirmed choice hands back arrives in `told`.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { $api } from '@/api'
import { mountPages } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import AtMemberPopup from './at-member-popup.vue'

const told = vi.fn()
let service: Service
let popup: InstanceType<typeof AtMemberPopup>

async function openGroup() {
  const props = { groupId: '8402', toast: null, onOk: told }
  const page = defineComponent(
    () => () => h(AtMemberPopup, { ...props, ref: (own) => void (popup = own as typeof popup) }),
  )
  await mountPages({ '/chat': page })
}

beforeEach(async () => {
  told.mockClear()
  service = startLocalEdition()
  await signIn()
})

test('a text mentions somebody although the list of members did not come', async () => {
  // Only one request fails; later ones reach the local service, so the account expected below has
  // to come from a new request.
  vi.spyOn($api.group, 'groupMember').mockResolvedValueOnce([{ errMsg: 'request:fail' }, undefined] as never)
  await openGroup()
  expect(await popup.mentionsIn('@丁晓岚 明早九点开庭')).toEqual(['1011'])
})

test.each([
  ['his name in the group', '小丁', '@小丁 请看'],
  ['his own, where a blank would end that one', '小丁 合伙人', '@丁晓岚 请看'],
])('a text mentions somebody by %s', async (_, nickname, text) => {
  service.firm.groups.find(({ id }) => id === '8402')!.nicknames.set('1011', nickname)
  await openGroup()
  expect(await popup.mentionsIn(text)).toEqual(['1011'])
})

test('ticks outlive a reload of the list', async () => {
  await openGroup()
  const { groupMember } = $api.group
  let reload = () => {}
  vi.spyOn($api.group, 'groupMember').mockImplementationOnce(async (body) => {
    // Holds this answer back until the test calls `reload`, so that the first tick falls before
    // the new list and the second after it.
    await new Promise<void>((resolve) => (reload = resolve))
    return groupMember(body)
  })
  popup.open()
  const tap = (text: string) =>
    vi.waitFor(() => {
      // While the button is missing, `click` throws on undefined and `waitFor` tries again.
      const buttons = [...document.querySelectorAll<HTMLElement>('.kx-popup button')]
      buttons.find(({ textContent }) => textContent.includes(text))!.click()
    })
  await tap('多选')
  await tap('丁晓岚')
  const before = document.querySelector('.at-member-list')!.textContent
  reload()
  await flushPromises()
  await tap('王思砚')
  await tap('确定')
  expect(before).toContain('王思砚')
  expect(told).toHaveBeenCalledExactlyOnceWith('丁晓岚 @王思砚 ')
})
