/*
 * Opens the pages for a new client and a new opposite party the way a picker does, fills them in
 * by their labels and checks both the request and the answer. The helper open returns the actions
 * for the page on top, so a test reads as a series of user steps. Saving is tried with a fault
 * first, then again once it is corrected. The requests still reach the local service, which is why
 * an answer can carry a real id.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { $api } from '@/api'
import type { NewClient } from '@/api/case-parties-record'
import KxFixedBottomButton from '@/components/kx-fixed-bottom-button/kx-fixed-bottom-button.vue'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import { signIn, startLocalEdition } from '../../../../server/testing'
import CounterParty from './counter-party/counter-party.vue'
import CreateCusto from './create-custo/create-custo.vue'

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

/**
 * Both spies let the call through and are shared by the tests of this file.
 */
const addClient = vi.spyOn($api.client, 'add')
const addOpposite = vi.spyOn($api.client, 'addOpposite')

type PartyPage =
  '/pages/case/pages/create-custo/create-custo' | '/pages/case/pages/counter-party/counter-party'

/**
 * Puts an empty page at the bottom and has pick open the tested page on top of it, so there is a
 * page to return to. The promise of pick is not awaited, because it settles only when the party is
 * handed over; answer records that moment.
 */
async function open(page: Component, path: PartyPage, event: string) {
  const { app, top } = await mountPages({ '/picker': () => null, [path]: page })
  const answer = vi.fn<(party?: NewClient) => void>()
  void pick(path, event).then(answer)
  // The save button shows that the page is there; before that, top() could not be filled in.
  await vi.waitFor(() => expect(top().text()).toContain('保存'))
  // A button takes the second of two quick taps for a slip.
  const save = () => app.findComponent(KxFixedBottomButton).vm.$emit('click')
  return {
    answer,
    save,
    text: () => document.body.textContent,
    choose: (name: string) =>
      top()
        .findAll('[role=radio]')
        .find((option) => option.text() === name)!
        .trigger('click'),
    // Finds a field as a user does: by its label without the asterisk of required fields, then
    // through the label's for attribute. The id is escaped, since it may hold characters with a
    // meaning in selectors.
    fill: async (fields: Record<string, string>) => {
      for (const [prop, value] of Object.entries(fields)) {
        const title = top()
          .findAll('label')
          .find((each) => each.text().replace('*', '') === prop)!
        await top()
          .find(`#${CSS.escape(title.attributes('for')!)}`)
          .setValue(value)
      }
    },
  }
}
const openClient = () =>
  open(CreateCusto, '/pages/case/pages/create-custo/create-custo', 'Get_New_Client_Data')
const openOpposite = () =>
  open(CounterParty, '/pages/case/pages/counter-party/counter-party', 'Get_New_Opposite_Client_Data')

// With neither phone nor document the anyOf rules refuse. The phone alone is enough then, and
// id_number is sent empty.
test('a person needs a document or a phone, and is handed to the picker', async () => {
  const { answer, save, text, choose, fill } = await openClient()
  await choose('上门咨询')
  await fill({ 客户姓名: '周语堂' })
  save()
  await vi.waitFor(() => expect(text()).toContain('证件号与手机号至少填写一个'))
  await fill({ 手机号码: '13812345678' })
  save()
  await vi.waitFor(() => expect(answer).toHaveBeenCalled())
  expect(addClient).toHaveBeenCalledExactlyOnceWith({
    type: 1,
    source: 3,
    name: '周语堂',
    gender: 1,
    common_phone: '13812345678',
    id_number_type: 1,
    id_number: '',
    client_status: 3,
  })
  // The id comes from the service: the picker gets the stored client, not just the typed form.
  expect(answer.mock.lastCall![0]).toMatchObject({ id: expect.any(Number), name: '周语堂', id_number: '' })
  // The page has closed itself, and the empty one below is left.
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(1))
})

test('an organisation has a credit code, whatever was chosen for a person', async () => {
  const { save, text, choose, fill } = await openClient()
  // Chosen while the form is still that of a person. It sets id_number_type to 2, which clientOf
  // has to replace with 1 for the organisation.
  await choose('护照')
  await choose('单位客户')
  await choose('上门咨询')
  await fill({ 客户姓名: '杭州临栖家居有限公司', 联系人: '周语堂', 联系电话: '0571-8888' })
  document.querySelector<HTMLElement>('.kx-select-label')!.click()
  // choose throws as long as the option is not in the page, which makes waitFor try again until
  // the list has opened.
  await vi.waitFor(() => choose('企业'))
  save()
  await vi.waitFor(() => expect(text()).toContain('社会统一信用代码不能为空'))
  await fill({ 社会统一信用代码: '91330106MA2H3K5L7X' })
  save()
  await vi.waitFor(() =>
    expect(addClient).toHaveBeenLastCalledWith(
      expect.objectContaining({
        type: 2,
        organization_type: 1,
        id_number_type: 1,
        id_number: '91330106MA2H3K5L7X',
        common_phone: '',
        contact_list: [{ name: '周语堂', mobile: '0571-8888', privacy_id: 0 }],
      }),
    ),
  )
})

test('an opposite party’s agent has a phone and an address', async () => {
  const { answer, save, text, fill } = await openOpposite()
  // The address field appears only after an agent is named, so the agent is filled in by a call of
  // its own before the address.
  expect(text()).not.toContain('联系地址')
  await fill({ 相对方姓名: '郑澜生', 代理人: '周语堂' })
  await fill({ 联系地址: '文三路' })
  save()
  // The address typed first has three characters, too few for the limit of six.
  await vi.waitFor(() => expect(text()).toContain('地址至少6个字符'))
  await fill({ 联系地址: '杭州市文三路 8 号' })
  save()
  await vi.waitFor(() => expect(answer).toHaveBeenCalled())
  // The complete request: a person's name and number under the common keys, and no party_type.
  expect(addOpposite).toHaveBeenCalledExactlyOnceWith({
    type: 1,
    gender: 1,
    name: '郑澜生',
    id_number: '',
    agent_name: '周语堂',
    agent_phone: '',
    agent_address: '杭州市文三路 8 号',
  })
})
