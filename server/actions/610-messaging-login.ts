/*
 * Raises the chosen event on the messaging service for each account it reports online, or answers
 * with a text when there is none.
 */
import type { Action } from '../console.ts'

const action: Action = {
  group: '聊天',
  title: '聊天登录',
  note: '消息服务对每个已登录的账号报告',
  fields: {
    event: {
      label: '事件',
      options: {
        notReady: '未就绪',
        kickedOut: '被踢下线',
        2024: '未登录 2024',
        20002: '已过期 20002',
        70001: '签名过期 70001',
      },
    },
  },
  run({ messaging }, { event }) {
    const accounts = messaging.online()
    if (!accounts.length) return '没有已登录的账号'
    // Names such as `kickedOut` become NaN, which is falsy, and go out as events of their own;
    // "70001" becomes the number 70001 and goes out as the code of an `error`.
    const code = Number(event)
    for (const account of accounts) {
      if (code) messaging.tell(account, 'error', { code, message: '由控制台触发' })
      else messaging.tell(account, event)
    }
  },
}
export default action
