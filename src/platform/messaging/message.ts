/** The sender and the conversation of the service's own notices. */
export const systemAccount = '@TIM#SYSTEM'

/** What each kind of message holds. Addresses are those of files that were uploaded before. */
export interface Payloads {
  TIMTextElem: { text: string; atUserList?: string[] }
  TIMImageElem: { url: string }
  TIMSoundElem: { url: string; second: number; size?: number }
  TIMVideoFileElem: {
    videoUrl: string
    second?: number
    snapshotUrl?: string
    snapshotWidth?: number
    snapshotHeight?: number
  }
  TIMFileElem: { url: string; fileName: string; fileSize: number }
  TIMLocationElem: { latitude: number; longitude: number; description: string }
  /** `extension` is a JSON text. */
  TIMCustomElem: { data: string; description: string; extension: string }
  TIMGroupSystemNoticeElem: { operationType: number; groupProfile: { groupID: string; to: string } }
}

export type MessageType = keyof Payloads
export type ConversationType = 'C2C' | 'GROUP' | typeof systemAccount

interface MessageOf<T extends MessageType> {
  ID: string
  type: T
  payload: Payloads[T]
  conversationID: string
  conversationType: ConversationType
  from: string
  to: string
  flow: 'in' | 'out'
  nick: string
  avatar: string
  /** Seconds. */
  time: number
  /** Its place in the conversation; with `random` and `time` it tells a message from all others. */
  sequence: number
  random: number
  status: 'unSend' | 'success' | 'fail'
  /** A JSON text that the service hands on unread. */
  cloudCustomData: string
  isRevoked: boolean
}

export type Message<T extends MessageType = MessageType> = { [Type in T]: MessageOf<Type> }[T]

export interface Profile {
  nick: string
  avatar: string
}

export interface Draft<T extends MessageType> {
  type: T
  /** An account or a group. */
  to: string
  conversationType: ConversationType
  payload: Payloads[T]
  cloudCustomData?: string
}

/** Stands in `atUserList` for all members of a group. */
export const everybody = '@ALL'
