import type { DeviceMessages } from '../src/platform/device-link.ts'
import type { Send } from './sockets.ts'

export type Phones = ReturnType<typeof createPhones>

/** As long as the control page says nothing else, nobody vouches for a user. */
const byDefault: Partial<DeviceMessages> = { operator: {}, wechat: { installed: false } }

/** The phones at the device sockets, which carry what reaches a phone from outside. */
export function createPhones() {
  const linked = new Set<Send>()
  const lasting = new Map(
    Object.entries(byDefault).map(([kind, content]) => [kind, JSON.stringify({ kind, content })]),
  )
  return {
    count: () => linked.size,
    /** Gives the function that ends the link. */
    link(send: Send) {
      linked.add(send)
      lasting.forEach((message) => send(message))
      return () => void linked.delete(send)
    },
    /** What is told under a topic is told again to phones that link later, until the topic's next message. */
    tell<Kind extends keyof DeviceMessages>(kind: Kind, content: DeviceMessages[Kind], topic?: string) {
      const message = JSON.stringify({ kind, content })
      if (topic) lasting.set(topic, message)
      linked.forEach((send) => send(message))
    },
  }
}
