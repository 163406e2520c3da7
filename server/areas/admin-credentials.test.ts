/*
 * Runs the credential calls through the app's own API against a local edition that starts anew for
 * each test. It covers inputs that must be refused, a change of number that has to reach
 * everything tied to the old one, and password changes that must end the logins of one account
 * alone.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { storage } from '@/platform/storage'
import { signIn, startLocalEdition } from '../testing.ts'

beforeEach(() => void startLocalEdition())

const captcha = '1234'

test.each([
  [
    'a wrong old password',
    () => $api.admin.changePassword({ old_password: 'firm2027', new_password: 'Quill2028' }),
  ],
  ['a wrong code', () => $api.admin.setNewPassword({ captcha: '4321', password: 'Quill2028' })],
  [
    'a wrong code of somebody signed out',
    () => $api.admin.findPassword({ mobile: '13800000005', captcha: '4321', password: 'Quill2028' }),
  ],
  ['a number in use', () => $api.admin.changeMobile({ captcha, mobile: '13800000005' })],
  [
    'a trade password of seven digits',
    () => $api.admin.setTransactionPassword({ captcha, transaction_password: '2027010' }),
  ],
  [
    'a wrong old trade password',
    () =>
      $api.admin.changeTransactionPassword({
        old_transaction_password: '20270102',
        transaction_password: '20280101',
      }),
  ],
])('refuses %s with a text', async (_, change) => {
  // Signed in for each case, even for the call that needs no login.
  await signIn()
  const [, response] = await change()
  // The pattern asks for a text of at least one character.
  expect(response!.data).toEqual({ code: 0, msg: expect.stringMatching(/./), data: null })
})

test('a new number signs in to both law firms of its owner and stands on his cards, the former one to none', async () => {
  const { firm } = startLocalEdition()
  // The same person's cards in his two law firms. These are the live objects, so they show the
  // change later on.
  const cards = firm.businessCards.filter(({ id }) => id === 1003 || id === 2003)
  const enter = (mobile: string) => answerOf($api.admin.codeLogin({ mobile, captcha }))
  const { device_id } = await enter('13800000003')
  // With two law firms the code alone gives no token; it comes with the choice of one, and the
  // calls below need it.
  storage.set('token', (await answerOf($api.admin.selectOri({ device_id, admin_id: 1003 }))).token)
  const proof = { mobile: '13800000003', event: 'change_mobile' }
  await expect(answerOf($api.sms.check({ ...proof, captcha: '4321' }))).rejects.toThrow('验证码错误')
  await answerOf($api.sms.check({ ...proof, captcha }))
  // This card now differs from the login number, so the change must leave it alone while the other
  // card follows.
  cards[1].phone = '0512-62880288'
  await answerOf($api.admin.changeMobile({ captcha, mobile: '13900000003' }))
  expect(cards.map(({ phone }) => phone)).toEqual(['13900000003', '0512-62880288'])
  expect((await enter('13900000003')).lawfirm_list).toHaveLength(2)
  await expect(enter('13800000003')).rejects.toThrow('该手机号尚未注册')
})

test.each([
  ['changed', () => $api.admin.changePassword({ old_password: 'Firm2027', new_password: 'Quill2028' })],
  ['reset', () => $api.admin.setNewPassword({ captcha, password: 'Quill2028' })],
  ['forgotten', () => $api.admin.findPassword({ mobile: '13800000005', captcha, password: 'Quill2028' })],
])('a %s password signs out every phone of its account, and no other', async (_, change) => {
  // `other` belongs to a different account. `lost` comes from an earlier login of the account
  // whose password changes, and the last login is the one that makes the change.
  const { token: other } = await signIn()
  const { token: lost } = await signIn('13800000005')
  await signIn('13800000005')
  await answerOf(change())
  // Calls take their token from the storage, so this asks as whoever holds the given one.
  const profileWith = (token: string) => {
    storage.set('token', token)
    return answerOf($api.admin.getUserInfo())
  }
  await expect(profileWith(lost)).rejects.toThrow()
  await expect(profileWith(other)).resolves.toMatchObject({ id: expect.anything() })
})
