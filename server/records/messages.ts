import type { Message } from '../../src/platform/messaging/message.ts'

/** What a sender decides about a message; the rest is the service's. */
export type SentMessage = Pick<Message, 'type' | 'payload' | 'conversationType' | 'from' | 'to'> &
  Partial<Pick<Message, 'ID' | 'random' | 'cloudCustomData'>>

declare module '../firm.ts' {
  interface Firm {
    /** Every chat message as its sender sees it, oldest first. Phones catch up by its length: nothing leaves it. */
    messages: Message[]
  }
}
