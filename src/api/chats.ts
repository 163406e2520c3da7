/*
 * Declares the requests about chat messages, with `im` as the host for the whole class: reading
 * the history, marking messages as read, revoking and deleting them.
 */
import { BaseApi, im, type Id, type PageQuery } from './base'
import type { HistoryAnswer } from './chat-record'

export class ChatsApi extends BaseApi {
  constructor() {
    super('chats', im)
  }

  getChatMessageList = this.call<
    HistoryAnswer,
    Partial<PageQuery> & {
      filter_msg_type?: string[]
      id: Id
      source?: string
      search?: string
      start_end_time?: [start?: number, end?: number]
      just_entrance?: number
      entrance_id?: Id
      /**
       * 0 asks for unread messages only, the empty string does not; both are falsy, so a
       * truthiness test can't tell them apart.
       */
      is_read?: 0 | ''
    }
  >()('chats/list')
  delMessage = this.call<unknown, { message_ids: (string | number | undefined)[]; type: string }>()(
    'chats/del',
  )
  revokeMessage = this.call<
    unknown,
    { message_id: Id; type: '@TIM#SYSTEM' | 'C2C' | 'GROUP' | 'CUSTOMER_SERVICE' | 'CUSTOMER_VIP' }
  >()('chats/revoke')
  setAudioRead = this.call<unknown, { message_id: Id; type: string }>()('chats/audio_read')
  setRead = this.call<unknown, { message_id: Id }>()('chats/set_read')
  /**
   * Answers rows without `total` or `unread_count`, so a caller can't take those counts from here.
   */
  getUpDownList = this.call<
    Pick<HistoryAnswer, 'rows'>,
    Partial<PageQuery> & { id: Id; msg_id: Id; view_type: string }
  >()('chats/up_down_list')
  systemReply = this.call<unknown, { id: Id; type: string }>()('chats/system_reply')
}
