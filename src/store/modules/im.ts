import { defineStore } from 'pinia'
import { markRaw, reactive, shallowRef, type ShallowRef } from 'vue'
import type { $api } from '@/api'
import type { MessageCloudData, MessageRecord } from '@/api/chat-record'
import { awaitsFile, localRecord, withFile } from '@/api/message-file'
import { uploadEntry } from '@/api/upload'
import { fileAddress, fileAt, releaseFile } from '@/platform/files'
import { messaging, type Message } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import { dropUnsentFile, keepUnsentFile, unsentFile } from '@/platform/unsent-files'
import { camelToUnderline } from '@/utils/plain'

/** A message that the service has not taken yet, and its row in the chat. */
interface Letter {
  message: Message
  row: MessageRecord
  /** The local address of the file that has to reach the server first. */
  path?: string
  /** Until the phone keeps the file, or has found it after a restart. */
  filing?: Promise<unknown>
}

/** A text that goes out when its words have passed the check. */
interface CheckedText {
  text: string
  /** The accounts that it names. */
  mentions: Promise<string[]>
  cloud: MessageCloudData
  verdict: ReturnType<typeof $api.common.validWord>
}

const key = 'KX_IM_UNSENT'

export const rowOf = (message: Message): MessageRecord => reactive(camelToUnderline<MessageRecord>(message))

const fill = (row: MessageRecord, { payload, cloudCustomData }: Message) =>
  Object.assign(row, camelToUnderline<MessageRecord>({ payload, cloudCustomData }))

/** Keeps what was written until the service has it, also when the chat or the app closes before. */
export const useImStore = defineStore('im', () => {
  /** By conversation, which may be left and opened anew before the answer. */
  const inCheck = markRaw(new Map<string | number, CheckedText>())
  /** By conversation: what is being written, also where its chat stands open twice. */
  const drafts = markRaw(new Map<string | number, ShallowRef<string>>())
  const unsent = shallowRef<Letter[]>(
    (storage.get<Message[]>(key) ?? []).map((message) => ({
      message,
      row: rowOf({ ...message, status: 'fail' }),
    })),
  )
  for (const letter of unsent.value) if (awaitsFile(letter.message)) letter.filing = findFile(letter)

  function keep(letters: Letter[]) {
    unsent.value = letters
    storage.set(
      key,
      letters.map(({ message }) => message),
    )
  }

  const letterOf = (row: MessageRecord) => unsent.value.find((letter) => letter.row.id === row.id)

  function forget(row: MessageRecord) {
    const letter = letterOf(row)
    if (!letter) return
    dropFile(letter)
    keep(unsent.value.filter((each) => each !== letter))
  }

  /** The row shows a file from the start. */
  function attach(letter: Letter, path: string) {
    letter.path = path
    fill(letter.row, withFile(letter.message, localRecord(fileAt(path)!, path)))
  }

  /** After a restart. */
  async function findFile(letter: Letter) {
    const file = await unsentFile(letter.message.ID)
    if (file && unsent.value.includes(letter)) attach(letter, fileAddress(file))
  }

  function dropFile(letter: Letter) {
    if (!letter.path) return
    releaseFile(letter.path)
    letter.path = undefined
    void dropUnsentFile(letter.message.ID)
  }

  async function upload(letter: Letter) {
    const { row, message, path = '' } = letter
    const file = fileAt(path)
    if (!file) throw new Error('文件已不存在')
    // A document shows by itself how far it is.
    if (message.type === 'TIMFileElem') row.status = ''
    const { outcome, abort } = uploadEntry(
      { url: path, filename: file.name },
      ({ progress }) => (row._progress = progress),
    )
    Object.assign(row, { _progress: 0, _uploadTask: { abort } })
    const { file: stored, reason } = await outcome
    row._uploadTask = undefined
    if (!stored) throw new Error(reason || '网络异常，请稍后再试')
    letter.message = withFile(message, stored)
    fill(row, letter.message)
    row.status = 'unSend'
    keep(unsent.value)
    dropFile(letter)
  }

  /** Sends a row's message, known by its id, so that it arrives once however often it is tried. */
  async function deliver(row: MessageRecord) {
    await letterOf(row)?.filing
    const letter = letterOf(row)
    if (!letter || row._uploadTask) return
    row.status = 'unSend'
    try {
      if (awaitsFile(letter.message)) await upload(letter)
      const { status, sequence, time } = await messaging.sendMessage(letter.message)
      Object.assign(row, { status, sequence, time })
      forget(row)
    } catch (error) {
      // Whoever has cancelled it need not hear of it.
      if (!unsent.value.includes(letter)) return
      row.status = 'fail'
      throw error
    }
  }

  /** Takes a message that `deliver` will send, with the local address of its file. */
  function write(message: Message, row: MessageRecord, path?: string) {
    const letter: Letter = { message, row }
    if (path) {
      attach(letter, path)
      letter.filing = keepUnsentFile(message.ID, fileAt(path)!)
    }
    keep([...unsent.value, letter])
  }

  function resetUserData() {
    inCheck.clear()
    drafts.clear()
    unsent.value = []
  }

  return { inCheck, drafts, unsent, write, deliver, forget, resetUserData }
})
