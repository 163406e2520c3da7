import { im, BaseApi } from './base'

export class ChatsApi extends BaseApi {
  constructor() {
    super('chats', im)
  }

  getChatMessageList = this.call('chats/list')
  delMessage = this.call('chats/del')
  revokeMessage = this.call('chats/revoke')
  setAudioRead = this.call('chats/audio_read')
  setRead = this.call('chats/set_read')
  getUpDownList = this.call('chats/up_down_list')
  systemReply = this.call('chats/system_reply')
}
