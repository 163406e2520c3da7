/*
 * Puts a file's address into a chat message, both in its payload and in its custom data. A table
 * keyed by message type decides which fields change; `awaitsFile` uses it to tell whether a file
 * belongs there, and `withFile` to fill it in.
 */
import type { Message, MessageType } from '@/platform/messaging'
import { endingOf, parseJson } from '@/utils/plain'
import type { MessageCloudData } from './chat-record'
import type { FileRecord } from './upload'

interface Parts {
  payload: object
  cloud: MessageCloudData
}

/** Where each kind of message has its file. */
const places: Partial<Record<MessageType, (file: FileRecord, cloud: MessageCloudData) => Parts>> = {
  TIMImageElem: (imageData) => ({ payload: { url: imageData.fullurl }, cloud: { imageData } }),
  // Spreading keeps what was known of the recording, and a missing `audioData` adds nothing.
  TIMSoundElem: ({ fullurl: url }, { audioData }) => ({
    payload: { url },
    cloud: { audioData: { ...audioData!, tempFilePath: url } },
  }),
  TIMVideoFileElem: ({ fullurl: videoUrl }, { videoData }) => ({
    payload: { videoUrl },
    cloud: { videoData: { ...videoData, tempFilePath: videoUrl } },
  }),
  TIMFileElem: (fileData) => ({ payload: { url: fileData.url }, cloud: { fileData } }),
}

/** A file that the server has yet to get, by its local address. */
export const localRecord = ({ name, size }: File, path: string): FileRecord => ({
  id: 0,
  filename: name,
  filesize: size,
  imagetype: endingOf(name),
  url: path,
  fullurl: path,
})

/** Whether the message's file has yet to reach the server. */
export function awaitsFile({ type, payload }: Message): boolean {
  const { url, videoUrl } = payload as { url?: string; videoUrl?: string }
  // A type without an entry, such as text, never waits; an empty address counts as missing.
  return Object.hasOwn(places, type) && !(url || videoUrl)
}

/**
 * Needs a type listed in `places`, else the call throws. The message passed in stays unchanged.
 */
export function withFile(message: Message, file: FileRecord): Message {
  const known = parseJson<MessageCloudData>(message.cloudCustomData) ?? {}
  const { payload, cloud } = places[message.type]!(file, known)
  return {
    ...message,
    payload: { ...message.payload, ...payload },
    cloudCustomData: JSON.stringify({ ...known, ...cloud }),
  } as Message
}
