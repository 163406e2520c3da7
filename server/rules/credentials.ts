import dayjs from 'dayjs'
import type { TradePasswordCheck } from '../../src/api/financial.ts'
import { refuse } from '../answer.ts'
import { nextId, rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Account, Device, Session } from '../records/accounts.ts'

/** The text message is always the same. */
export function checkCode(captcha: unknown) {
  if (captcha !== '1234') refuse('验证码错误')
}

export const accountOf = ({ accounts }: Firm, mobile: unknown) =>
  accounts.find((account) => account.mobile === mobile) ?? refuse('该手机号尚未注册')

/** Signs the account out of all its devices and law firms. */
export const endLogins = (firm: Firm, mobile: string) =>
  endSessions(firm, ({ person_id }) => rowOf(firm.people, person_id).mobile === mobile)

const triesAllowed = 5

/** Too many wrong tries lock the account's trades until it gets a new trade password. */
export function checkTradePassword(account: Account, given: unknown): TradePasswordCheck {
  const isLocked = () => account.wrong_trade_tries >= triesAllowed
  if (!isLocked()) {
    if (account.transaction_password && given === account.transaction_password) {
      account.wrong_trade_tries = 0
      return { check: true }
    }
    account.wrong_trade_tries++
  }
  if (isLocked()) {
    return {
      check: false,
      title: '您的账号已锁定',
      msg: `交易密码连续输错${triesAllowed}次，请重新设置后再试`,
    }
  }
  const left = triesAllowed - account.wrong_trade_tries
  return { check: false, title: '交易密码错误', msg: `您还可以输入${left}次` }
}

/** A phone that nobody has seen before. */
export function addDevice({ devices }: Firm, given: Pick<Device, 'mobile' | 'client_id' | 'name'>): Device {
  const device: Device = {
    ...given,
    id: nextId(),
    type: 'APP',
    place: '浙江杭州',
    auth_type: 0,
    entering: true,
    asked_at: dayjs().unix(),
  }
  devices.push(device)
  return device
}

/** The next call of such a session learns that its login is over. */
export function endSessions({ sessions }: Firm, isOver: (session: Session) => boolean) {
  for (const [token, session] of sessions) if (isOver(session)) sessions.delete(token)
}
