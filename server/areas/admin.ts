/*
 * Signs devices in to accounts and keeps the sessions that follow. Each way to sign in finds an
 * account and hands it to enter, which notes on the device record that it is entering and whether
 * it still has to be approved. goOn then picks the next step from that record, and finish ends the
 * entry by opening a session. Calls that wait for approval or choose a law firm come back through
 * enteringDevice, so the device record carries the state between them. Signed-in callers can
 * switch law firm, log out or cancel the account.
 */
import { randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import type { LoginResult, VersionAnswer } from '../../src/api/admin.ts'
import { refuse } from '../answer.ts'
import { remove, rowOf, type SentTo, type Calls, type OpenCalls, type Visitor } from '../area.ts'
import { accountOf, addDevice, checkCode, endLogins, endSessions } from '../rules/credentials.ts'
import type { Firm } from '../firm.ts'
import { checkSuccessor, leaveForGood } from '../rules/leaving.ts'
import { branchOf, colleague } from '../rules/organisation.ts'
import type { Account, Device } from '../records/accounts.ts'
import type { Person } from '../records/people.ts'

const identitiesOf = ({ people }: Firm, mobile: string) => people.filter((person) => person.mobile === mobile)

/** Lets an account's device begin to sign in. */
function enter(
  { firm, messaging }: Visitor,
  account: Account | undefined,
  {
    clientId,
    client_name,
  }: SentTo<
    '/api/admin/account_login' | '/api/admin/code_login' | '/api/admin/login_first' | '/api/admin/wx_login'
  >,
) {
  // An unknown account and a wrong password both arrive here as undefined, so they get the same
  // answer.
  if (!account) return refuse('手机号或密码错误')
  if (account.closed) return refuse('该账号已停用，请联系律所管理员')
  const { mobile, guarded } = account
  const client_id = String(clientId)
  // A device is known by mobile and client_id together, so one client used with two accounts has
  // two records.
  const device =
    firm.devices.find((known) => known.mobile === mobile && known.client_id === client_id) ??
    addDevice(firm, { mobile, client_id, name: String(client_name) })
  // Approval once given (2) stays. Any other value is set anew at each attempt: 0 for a guarded
  // account, which has to wait, or 2 for an unguarded one.
  if (device.auth_type !== 2) device.auth_type = guarded ? 0 : 2
  device.entering = true
  device.asked_at = dayjs().unix()
  // Only 0 gets here, as the line above leaves either 0 or 2. Everyone in people with this mobile
  // is asked, whichever law firm he belongs to.
  if (!device.auth_type) {
    for (const { id } of identitiesOf(firm, mobile)) messaging.askForDevice(String(id), device.id)
  }
  return goOn(firm, device)
}

/** The next step of a device that signs in: it waits to be trusted, chooses a law firm, or gets its token. */
function goOn(firm: Firm, device: Device) {
  // A waiting device has 0 but is told 1; a negative value is passed on as it is.
  if (device.auth_type < 1) return { is_auth: device.auth_type || 1, device_id: device.id } as LoginResult
  const identities = identitiesOf(firm, device.mobile)
  // With one identity there is nothing to choose. With several, or none, the list goes out and the
  // session waits for select_ori.
  if (identities.length === 1) return finish(firm, device, identities[0])
  return {
    is_auth: 3,
    device_id: device.id,
    lawfirm_list: identities.map((person) => lawfirmRow(firm, person)),
  } as LoginResult
}

function finish(firm: Firm, device: Device, person: Person) {
  // Once this is false, enteringDevice refuses the device until it signs in again.
  device.entering = false
  device.entered_at = dayjs().unix()
  // Earlier sessions of the device end before the new one opens; the other way round, the new one
  // would end with them.
  endSessions(firm, ({ device_id }) => device_id === device.id)
  return { is_auth: 2, ...openSession(firm, person, device.id) }
}

function openSession({ sessions }: Firm, { id, avatar }: Person, device_id: number) {
  // The token is the key of the session, which belongs to one person and one device.
  const [token, im_user_sig] = [randomUUID(), randomUUID()]
  sessions.set(token, { person_id: id, device_id, im_user_sig })
  return { device_id, token, day: 7, im_user_id: String(id), im_user_sig, avatar }
}

/** The device that proved a moment ago whose account it wants. */
function enteringDevice(
  { devices }: Firm,
  { device_id, clientId }: SentTo<'/api/admin/device_auth_check' | '/api/admin/select_ori'>,
) {
  const device = rowOf(devices, Number(device_id))
  // The client_id has to match as well, so knowing a device_id alone isn't enough to go on.
  if (device.entering && device.client_id === String(clientId)) return device
  return refuse('登录请求已失效，请重新登录')
}

/**
 * The admin_id sent here is the person's id, which select_ori and change_lawfirm expect back.
 */
function lawfirmRow({ lawfirms }: Firm, { id, lawfirm_id, name }: Person) {
  const lawfirm = rowOf(lawfirms, lawfirm_id)
  return { admin_id: id, lawfirm_name: lawfirm.name, lawfirm_logo: lawfirm.logo, nickname: name }
}

/** The account that a phone's operator or WeChat vouches for. */
const vouchedAccount = ({ accounts, vouchers }: Firm, code: unknown) =>
  accounts.find(({ mobile }) => mobile === vouchers.get(String(code))) ??
  refuse('该账号尚未绑定，请用其他方式登录')

export const open: OpenCalls = {
  '/api/admin/newest_version': (_, { firm }) =>
    ({ is_update: firm.releases.length > 0, ...firm.releases.at(-1) }) as VersionAnswer,
  '/api/admin/get_code': () => null,
  '/api/admin/account_login'(body, visitor) {
    const account = visitor.firm.accounts.find(({ mobile }) => mobile === body.account)
    return enter(visitor, account?.password === body.password ? account : undefined, body)
  },
  '/api/admin/code_login'(body, visitor) {
    checkCode(body.captcha)
    return enter(visitor, accountOf(visitor.firm, body.mobile), body)
  },
  '/api/admin/login_first': ({ access_token, ...body }, visitor) =>
    enter(visitor, vouchedAccount(visitor.firm, access_token), body),
  '/api/admin/wx_login': ({ code, ...body }, visitor) =>
    enter(visitor, vouchedAccount(visitor.firm, code), body),
  '/api/admin/device_auth_check': (body, { firm }) => goOn(firm, enteringDevice(firm, body)),
  '/api/admin/select_ori'(body, { firm }) {
    const device = enteringDevice(firm, body)
    // An entering device may still be waiting for approval, and choosing a law firm must not skip
    // that.
    if (device.auth_type < 1) refuse('该设备尚未获得授权')
    // Only identities with the device's own mobile are searched.
    return finish(firm, device, rowOf(identitiesOf(firm, device.mobile), body.admin_id))
  },
}

export const calls: Calls = {
  '/api/admin/mine': (_, { firm, me }) => ({
    ...colleague(firm, me),
    branch_id: branchOf(firm, me.department_id).id,
    auth_type: '2',
  }),
  '/api/admin/set_clientId': () => null,
  '/api/admin/logout'(_, { firm, session }) {
    // Goes by device, not by token, so sessions opened through change_lawfirm on the same device
    // end too.
    endSessions(firm, ({ device_id }) => device_id === session.device_id)
  },
  '/api/admin/cancel_account'({ mobile }, caller) {
    const { firm, me } = caller
    const account = accountOf(firm, me.mobile)
    if (mobile !== account.mobile) refuse('手机号与当前账号不一致')
    const identities = identitiesOf(firm, account.mobile)
    // All identities are checked before anything is removed, so a refusal for the second one
    // leaves the first untouched.
    for (const person of identities) checkSuccessor(firm, person)
    remove(firm.accounts, account)
    // Each identity leaves as the caller in its own name, hence the replaced me.
    for (const person of identities) leaveForGood({ ...caller, me: person })
    endLogins(firm, account.mobile)
  },
  '/api/admin/get_user_lawfirm': (_, { firm, me }) =>
    identitiesOf(firm, me.mobile).map((person) => ({
      ...lawfirmRow(firm, person),
      is_login: person === me ? 1 : 0,
    })),
  '/api/admin/change_lawfirm': ({ admin_id }, { firm, me, session }) =>
    openSession(firm, rowOf(identitiesOf(firm, me.mobile), admin_id), session.device_id),
}
