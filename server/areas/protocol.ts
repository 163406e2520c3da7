import { refuse } from '../answer.ts'
import type { OpenCalls } from '../area.ts'

/** The login page shows them to everybody. */
export const open: OpenCalls = {
  '/v1/user/app/protocol/info': ({ code }, { firm }) =>
    firm.protocols.find((protocol) => protocol.code === code) ?? refuse('该协议不存在'),
}
