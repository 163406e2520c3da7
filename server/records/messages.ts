import type { Message } from '../../src/platform/messaging/message.ts'

declare module '../firm.ts' {
  interface Firm {
    /** Every chat message as its sender sees it, oldest first. Phones catch up by its length: nothing leaves it. */
    messages: Message[]
  }
}
