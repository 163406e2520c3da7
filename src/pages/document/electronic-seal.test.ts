/*
 * Puts documents through the signing page against a local service, and checks the toast, the
 * document's status and whether the signing window was shown. The window outside the app is
 * replaced by a mock, while the rest of that module stays real. A refused signing must leave the
 * document as it was and show no window.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { DocItem } from '@/api/library-record'
import { answerOf } from '@/api/request'
import { mountPages } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import ElectronicSeal from './electronic-seal.vue'

const signing = { close: vi.fn(), show: vi.fn(() => true) }
// Vitest lifts this call above the imports, which is why `signing` is named only inside
// `reserveWindow`: by the time the page calls that, the constant is set.
vi.mock('@/platform/outside', async (original) => ({
  ...(await original<object>()),
  reserveWindow: () => signing,
}))

beforeEach(async () => {
  // `signing` is shared by the tests, so its calls would add up; clearing forgets them but keeps
  // `show` answering true.
  vi.clearAllMocks()
  startLocalEdition()
  await signIn()
})

/**
 * Asks the service on each call, so it also serves to read the status after a signing.
 */
const found = async (search: string): Promise<DocItem> =>
  (await answerOf($api.doc.getMyList({ search }))).rows[0]

async function openPage(name: string, more = {}) {
  const params = JSON.stringify({ id: (await found(name)).id, ...more })
  const { app } = await mountPages({ '/seal': ElectronicSeal }, `params=${encodeURIComponent(params)}`)
  // Until a button with exactly this text exists, the lookup throws, and `waitFor` tries again.
  const press = (text: string) =>
    vi.waitFor(() =>
      app
        .findAll('button')
        .find((button) => button.text() === text)!
        .trigger('click'),
    )
  return {
    press,
    fill: (place: string, text: string) => app.get(`[placeholder="${place}"]`).setValue(text),
    texts: () => app.findAll('.toast-layer').map((layer) => layer.text()),
  }
}

// The last two rows differ only in `isKnown`, so the identity check alone decides between them.
test.each([
  ['a number that is none', '2390000300', true, '请输入正确的手机号', '用印已通过'],
  ['a user whom the signing service does not know', '13900003001', false, '请先完成实名认证', '用印已通过'],
  ['all in order', '13900003001', true, '提交成功', '签署中'],
])('a person is to sign, with %s', async (_, mobile, isKnown, text, state) => {
  // Asking for this address is what makes the user known to the signing service here.
  if (isKnown) await $api.esign.getPsnAuthUrl()
  const { press, fill, texts } = await openPage('催告函')
  await press('个人')
  await fill('请输入真实姓名', '钱若芸')
  await fill('请输入手机号', mobile)
  await press('确认')
  await vi.waitFor(() => expect(texts()).toContain(text))
  expect((await found('催告函')).status_text).toBe(state)
  expect(signing.show).toHaveBeenCalledTimes(state === '签署中' ? 1 : 0)
})

// Nobody is entered here: with `continue` set, the signers come from what was begun before.
test('a signing that was begun goes on with those who were entered', async () => {
  await $api.esign.getPsnAuthUrl()
  const { press } = await openPage('顾问服务协议', { continue: true })
  await press('确认')
  await vi.waitFor(() => expect(signing.show).toHaveBeenCalledOnce())
  expect((await found('顾问服务协议')).status_text).toBe('签署中')
})
