/*
 * Sets how the server treats requests from now on. The choice is written into the shared
 * disturbance state, from which `chosen` reads it back for the form.
 */
import type { Action } from '../console.ts'
import type { Mode } from '../disturbance.ts'

/**
 * The Record type demands a label for each Mode.
 */
const options: Record<Mode, string> = {
  normal: '正常',
  slow: '缓慢',
  failing: '报错',
  dropped: '断线',
  unheard: '照办，但收不到回复',
  refusing: '拒绝',
  nonsense: '乱码',
}

const action: Action = {
  group: '服务器',
  title: '服务器状态',
  note: '对之后的每次请求生效，直到改回正常',
  fields: { mode: { label: '状态', options, chosen: ({ disturbance }) => disturbance.mode } },
  run({ disturbance }, { mode }) {
    disturbance.mode = mode as Mode
  },
}
export default action
