import { defineStore } from 'pinia'
import { reactive, shallowReactive, shallowRef } from 'vue'
import type { $api } from '@/api'
import type { MessageCloudData, MessageRecord } from '@/api/chat-record'
import { awaitsFile, localRecord, withFile } from '@/api/message-file'
import { uploadEntry } from '@/api/upload'
import { on } from '@/platform/bus'
import { fileAddress, fileAt, releaseFile } from '@/platform/files'
import { messaging, type Message } from '@/platform/messaging'
import { ownKey, storage } from '@/platform/storage'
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

export const rowOf = (message: Message): MessageRecord => reactive(camelToUnderline<MessageRecord>(message))

const fill = (row: MessageRecord, { payload, cloudCustomData }: Message) =>
  Object.assign(row, camelToUnderline<MessageRecord>({ payload, cloudCustomData }))

/** Keeps what was written until the service has it, whatever ends before: the chat, the app or the login. */
export const useImStore = defineStore('im', () => {
  /** By conversation, which may be left and opened anew before the answer. */
  const inCheck = shallowReactive(new Map<string | number, CheckedText>())
  /** What is being written, by conversation. A text in check still stands at its beginning. */
  const drafts = shallowRef<Record<string, string>>({})
  const unsent = shallowRef<Letter[]>([])
  /** How the keys begin under which the phone keeps both, also while the pages of an ended login still stand. */
  let keyStart = ''

  // Each change begins with what is stored, since another window may have added some.
  const stored = <T>(name: 'drafts' | 'unsent') => storage.get<Record<string, T>>(keyStart + name) ?? {}

  const readDrafts = () => void (drafts.value = stored('drafts'))

  function load() {
    keyStart = ownKey('typed-')
    readDrafts()
    unsent.value = Object.values(stored<Message>('unsent')).map((message) => ({
      message,
      row: rowOf({ ...message, status: 'fail' }),
    }))
    for (const letter of unsent.value) if (awaitsFile(letter.message)) letter.filing = findFile(letter)
  }
  load()
  on('login-begun', load)

  function keepDraft(conversation: string | number, text: string) {
    drafts.value = { ...stored('drafts'), [conversation]: text }
    storage.set(`${keyStart}drafts`, drafts.value)
  }

  /** Without a message, its place is left empty. */
  const keep = (id: string, message?: Message) =>
    storage.set(`${keyStart}unsent`, { ...stored('unsent'), [id]: message })

  const letterOf = (row: MessageRecord) => unsent.value.find((letter) => letter.row.id === row.id)

  function forget(row: MessageRecord) {
    const letter = letterOf(row)
    if (!letter) return
    dropFile(letter)
    unsent.value = unsent.value.filter((each) => each !== letter)
    keep(letter.message.ID)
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
    keep(message.ID, letter.message)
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
    unsent.value = [...unsent.value, letter]
    keep(message.ID, message)
  }

  /** The drafts stay in sight until the next login, since a chat may still stand for a moment. */
  function resetUserData() {
    inCheck.clear()
    unsent.value = []
  }

  /** Removes all that the user has typed, for one who leaves the phone or the service himself. */
  function discard() {
    for (const id of Object.keys(stored('unsent'))) void dropUnsentFile(id)
    storage.removeAll(keyStart)
    drafts.value = {}
    resetUserData()
  }

  return { inCheck, drafts, readDrafts, keepDraft, unsent, write, deliver, forget, resetUserData, discard }
})
