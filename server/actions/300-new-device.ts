/*
 * Answers in place of a trusted device for the new ones that are waiting.
 */
import type { Action } from '../console.ts'

const action: Action = {
  group: '登录',
  title: '新设备登录',
  note: '13800000002 在新设备上登录时，替可信设备作答',
  fields: { answer: { label: '答复', options: { 2: '永久授权', 1: '临时授权', '-1': '拒绝' } } },
  run({ firm }, { answer }) {
    // A refusal is -1 and thus truthy, so a refused device no longer counts as waiting.
    const waiting = firm.devices.filter((device) => device.entering && !device.auth_type)
    if (!waiting.length) return '没有等待授权的设备'
    for (const device of waiting) device.auth_type = Number(answer)
  },
}
export default action
