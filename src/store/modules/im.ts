import { defineStore } from 'pinia'
import { markRaw, reactive, shallowRef } from 'vue'
import type { $api } from '@/api'
import type { MessageCloudData, MessageRecord } from '@/api/chat-record'
import { messaging, type Message, type Payloads } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import { camelToUnderline } from '@/utils/plain'

/** A message that the service has not taken yet, and its row in the chat. */
interface Letter {
  message: Message
  row: MessageRecord
}

/** A text that goes out when its words have passed the check. */
interface CheckedText {
  payload: Payloads['TIMTextElem']
  cloud: MessageCloudData
  verdict: ReturnType<typeof $api.common.validWord>
}

const key = 'KX_IM_UNSENT'

export const rowOf = (message: Message): MessageRecord => reactive(camelToUnderline<MessageRecord>(message))

/** Keeps what was written until the service has it, also when the chat or the app closes before. */
export const useImStore = defineStore('im', () => {
  /** By conversation, which may be left and opened anew before the answer. */
  const inCheck = markRaw(new Map<string | number, CheckedText>())
  const unsent = shallowRef<Letter[]>(
    (storage.get<Message[]>(key) ?? []).map((message) => ({
      message,
      row: rowOf({ ...message, status: 'fail' }),
    })),
  )

  function keep(letters: Letter[]) {
    unsent.value = letters
    storage.set(
      key,
      letters.map(({ message }) => message),
    )
  }

  const forget = (row: MessageRecord) => keep(unsent.value.filter((letter) => letter.row.id !== row.id))

  /** Sends a row's message, known by its id, so that it arrives once however often it is tried. */
  async function deliver(row: MessageRecord) {
    const letter = unsent.value.find((each) => each.row.id === row.id)
    if (!letter) return
    row.status = 'unSend'
    try {
      const { status, sequence, time } = await messaging.sendMessage(letter.message)
      Object.assign(row, { status, sequence, time })
      forget(row)
    } catch (error) {
      row.status = 'fail'
      throw error
    }
  }

  /** Takes a message that `deliver` will send. */
  const write = (message: Message, row: MessageRecord) => keep([...unsent.value, { message, row }])

  function resetUserData() {
    inCheck.clear()
    unsent.value = []
  }

  return { inCheck, unsent, write, deliver, forget, resetUserData }
})
