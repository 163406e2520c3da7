import { fakeSleep } from '@/utils/plain'
import { keepSocket } from './socket'

/** What reaches this phone from outside. */
export interface DeviceMessages {
  /** `event` is "click" once the user has tapped the notification. */
  push: { event: 'receive' | 'click'; message: { payload: object } }
  permission: { kind: string; granted: boolean }
  /** The number in the phone, partly hidden, as far as its operator vouches for it. */
  operator: { number?: string; token?: string }
  /** Without a code the user has refused. */
  wechat: { installed: boolean; code?: string }
  /** The stored files that the user picked there. */
  companion: { callbackFileListOnWxMessage: object[] }
}

type Kind = keyof DeviceMessages

const listeners: { kind: Kind; take: (content: never) => void }[] = []
const latest = new Map<Kind, unknown>()

export function onDeviceMessage<K extends Kind>(kind: K, take: (content: DeviceMessages[K]) => void) {
  listeners.push({ kind, take })
}

/** What the phone last reported of a kind. Just after the start, that may still be on its way. */
export async function deviceReport<K extends Kind>(kind: K) {
  if (!latest.has(kind))
    await Promise.race([new Promise<unknown>((resolve) => onDeviceMessage(kind, resolve)), fakeSleep(5000)])
  return latest.get(kind) as DeviceMessages[K] | undefined
}

export function linkDevice() {
  keepSocket(`${location.origin}/device`, {
    received({ kind, content }: { kind: Kind; content: unknown }) {
      latest.set(kind, content)
      listeners.filter((each) => each.kind === kind).forEach(({ take }) => take(content as never))
    },
  })
}
