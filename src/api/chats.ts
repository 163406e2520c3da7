import { BaseApi, im } from './base'
import type { HistoryAnswer } from './chat-record'

export class ChatsApi extends BaseApi {
  constructor() {
    super('chats', im)
  }

  getChatMessageList = this.call<HistoryAnswer>()('chats/list')
  delMessage = this.call()('chats/del')
  revokeMessage = this.call()('chats/revoke')
  setAudioRead = this.call()('chats/audio_read')
  setRead = this.call()('chats/set_read')
  getUpDownList = this.call<Pick<HistoryAnswer, 'rows'>>()('chats/up_down_list')
  systemReply = this.call()('chats/system_reply')
}
