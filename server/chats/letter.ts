import type { MessageCloudData } from '../../src/api/chat-record.ts'
import type { Message, MessageType, Payloads } from '../../src/platform/messaging/message.ts'

type LetterOf<T extends MessageType> = {
  type: T
  payload: Payloads[T]
  /** Names of people and groups; other accounts as they are. */
  from: string
  to: string
  /** Minutes ago. */
  age: number
  cloud?: MessageCloudData
  /** The text of the letter that this one quotes, or its kind. */
  quotes?: string
}

/** A message that was written before the firm was started. */
export type Letter = { [Type in Message['type']]: LetterOf<Type> }[MessageType]

export const textLetter = (from: string, to: string, age: number, text: string): Letter => ({
  type: 'TIMTextElem',
  from,
  to,
  age,
  payload: { text },
})

export const customLetter = (
  from: string,
  to: string,
  age: number,
  [data, description]: [data: string, description: string],
  extension: object,
): Letter => ({
  type: 'TIMCustomElem',
  from,
  to,
  age,
  payload: { data, description, extension: JSON.stringify(extension) },
})
