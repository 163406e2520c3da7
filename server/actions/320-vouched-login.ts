/*
 * Chooses the account for which the phone's number or WeChat vouches. A fresh random code is
 * stored with the account's mobile number and also sent to the phones, so the code can lead back
 * to the account.
 */
import { randomUUID } from 'node:crypto'
import { hideMiddle } from '../area.ts'
import type { Action } from '../console.ts'

const action: Action = {
  group: '登录',
  title: '一键登录和微信登录',
  note: '手机里的号码或微信替哪个账号作证；默认两者都不可用',
  fields: {
    service: { label: '方式', options: { operator: '本机号码', wechat: '微信' } },
    mobile: {
      label: '账号',
      options: {
        none: '不可用',
        refused: '用户拒绝',
        13800000001: '13800000001',
        13800000002: '13800000002',
        13800000003: '13800000003',
        13800000004: '13800000004',
      },
    },
  },
  run({ firm, phones }, { service, mobile }) {
    // `none` and `refused` don't start with 1 and get no code.
    const vouched = /^1/.test(mobile)
    const code = vouched ? randomUUID() : undefined
    if (code) firm.vouchers.set(code, mobile)
    // For WeChat, `refused` still means installed, while `none` doesn't; the operator's message is
    // empty for both.
    if (service === 'wechat') phones.tell(service, { installed: mobile !== 'none', code }, service)
    else phones.tell('operator', vouched ? { number: hideMiddle(mobile), token: code } : {}, service)
  },
}
export default action
