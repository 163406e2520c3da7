/*
 * Checks that a client is handed over only to an agent who is both chosen and still listed after a
 * search. The agents and the handover are mocked, so no service is started; the sheet is opened
 * through its ref, as a chat page would do it.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { $api } from '@/api'
import { mountPages } from '@/platform/pages/testing'
import TransferService from './transfer-service.vue'

const agents = ['俞可心', '马骏驰'].map((truename, index) => ({
  id: index + 1,
  avatar: '',
  nickname: truename,
  truename,
  online_status_text: '在线',
}))

test('a client goes only to an agent in sight', async () => {
  vi.spyOn($api.OnlineConsultation, 'getOnlineListForOption').mockResolvedValue([
    null,
    { data: { code: 1, data: agents }, result: agents },
  ] as never)
  const change = vi.spyOn($api.consult, 'change').mockResolvedValue([null, { data: { code: 1 } }] as never)
  const toast = { open: vi.fn(), close() {}, showToast() {}, closeToast() {} }
  // Filled by the ref function below when the page is mounted, hence the `!` at its uses.
  let sheet: InstanceType<typeof TransferService>
  const page = defineComponent(
    () => () => h(TransferService, { toast, ref: (own) => void (sheet = own as typeof sheet) }),
  )
  await mountPages({ '/chat': page })

  // Throws while no such button is in the popup, so `waitFor` repeats it until the sheet has been
  // drawn.
  const tap = (text: string) =>
    vi.waitFor(() => {
      const buttons = [...document.querySelectorAll<HTMLElement>('.kx-popup [role=radio], .kx-popup button')]
      buttons.find(({ textContent }) => textContent.includes(text))!.click()
    })
  const search = async (text: string) => {
    const field = document.querySelector<HTMLInputElement>('.kx-popup input')!
    field.value = text
    // Setting the value by script raises no event, so the field would not notice the text without
    // this one.
    field.dispatchEvent(new Event('input', { bubbles: true }))
    // Confirming before the list has been narrowed would still find the chosen agent in sight.
    await vi.waitFor(() => expect(document.querySelector('.transfer')!.textContent).not.toContain('马骏驰'))
  }
  sheet!.open({ id: 7 })
  await tap('马骏驰')
  await search('俞')
  await tap('确定')
  // 马骏驰 was chosen, but the search has hidden him, so confirming counts as no choice.
  expect(change).not.toHaveBeenCalled()
  expect(toast.open).toHaveBeenCalledWith({ content: '请选择客服', duration: 1 })

  // Opened again, the sheet lists him once more, and his id 2 goes out as `member_id`.
  sheet!.open({ id: 7 })
  await tap('马骏驰')
  await tap('确定')
  expect(change).toHaveBeenCalledExactlyOnceWith({ id: 7, member_id: 2 })
})
