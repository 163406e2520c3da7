/*
 * Changes the login password, the trade password and the mobile number of an account. Each change
 * first asks for a code or the old password; a refusal throws, so it ends the call before anything
 * is written. The mobile number links accounts, devices and people, which is why changing it
 * touches all three.
 */
import { refuse } from '../answer.ts'
import { rowOf, type Calls, type OpenCalls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { accountOf, checkCode, endLogins } from '../rules/credentials.ts'
import type { Account } from '../records/accounts.ts'

/** Whoever holds a lost phone is signed out, too. */
function setPassword(firm: Firm, mobile: unknown, given: unknown) {
  // A missing password becomes an empty text and fails the length check; 6 and 18 characters both
  // pass.
  const password = String(given ?? '')
  if (password.length < 6 || password.length > 18) refuse('登录密码需为6至18位')
  const account = accountOf(firm, mobile)
  account.password = password
  endLogins(firm, account.mobile)
}

function setTradePassword(account: Account, given: unknown) {
  const password = String(given ?? '')
  // Tested as text, so leading zeros count: "00123456" passes, "2027010" does not.
  if (!/^\d{8}$/.test(password)) refuse('交易密码需为8位数字')
  Object.assign(account, { transaction_password: password, wrong_trade_tries: 0 })
}

export const open: OpenCalls = {
  '/api/admin/find_password'(body, { firm }) {
    checkCode(body.captcha)
    setPassword(firm, body.mobile, body.password)
  },
}

export const calls: Calls = {
  '/api/admin/change_password'({ old_password, new_password }, { firm, me }) {
    // Compared without conversion, so a missing field or a number does not match.
    if (old_password !== accountOf(firm, me.mobile).password) refuse('旧密码错误')
    setPassword(firm, me.mobile, new_password)
  },
  '/api/admin/set_new_password'(body, { firm, me }) {
    checkCode(body.captcha)
    setPassword(firm, me.mobile, body.password)
  },
  /** The number is the name of the account, and of every person that it signs in. A card may name another one. */
  '/api/admin/change_mobile'(body, { firm, me }) {
    checkCode(body.captcha)
    const former = me.mobile
    const mobile = String(body.mobile)
    if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式不正确')
    // The caller's own number is in this list as well, so changing to the same number is refused.
    if (firm.accounts.some((account) => account.mobile === mobile)) refuse('该手机号已绑定其他账号')
    // Has to run before the loop below, since it compares with the owner's former number, which
    // that loop replaces. A card that shows an office line keeps it.
    for (const card of firm.businessCards) {
      if (card.phone === former && rowOf(firm.people, card.id).mobile === former) card.phone = mobile
    }
    for (const owner of [...firm.accounts, ...firm.devices, ...firm.people]) {
      if (owner.mobile === former) owner.mobile = mobile
    }
  },
  '/api/admin/get_transaction_password_info': (_, { firm, me }) => ({
    is_set: accountOf(firm, me.mobile).transaction_password !== '',
  }),
  '/api/admin/get_login_info': (_, { firm, me }) => ({
    has_transaction_password: accountOf(firm, me.mobile).transaction_password !== '',
  }),
  '/api/admin/set_transaction_password'(body, { firm, me }) {
    checkCode(body.captcha)
    setTradePassword(accountOf(firm, me.mobile), body.transaction_password)
  },
  '/api/admin/change_transaction_password'(body, { firm, me }) {
    const account = accountOf(firm, me.mobile)
    if (body.old_transaction_password !== account.transaction_password) refuse('旧交易密码错误')
    setTradePassword(account, body.transaction_password)
  },
}
