import type { MessageType } from '@/platform/messaging'

export interface PeerProfile {
  /** The user in the app's own tables. */
  user_id: number
  im_user_id?: string
  nick: string
  avatar: string
  mobile?: string
  source?: string
  /** A system account, which has no settings page. */
  sys?: boolean
  order_count?: number
}

export interface GroupProfile {
  group_id: string
  name: string
  avatar: string
  group_member_num: number
  nick_in_group?: string
  project_type_text?: string
  user_type_text?: string
}

/** A conversation as the messaging server describes it. */
export interface ConversationRecord {
  /** The dialog on the messaging server. */
  id: number
  /** "C2C" or "GROUP" with the peer's or the group's id; a service dialog has neither prefix. */
  conversation_id: string | number
  type: 'C2C' | 'GROUP' | 'CUSTOMER_SERVICE' | 'CUSTOMER_VIP' | '@TIM#SYSTEM'
  chat_type?: string
  remark?: string
  user_profile?: PeerProfile | null
  group_profile?: GroupProfile | null
  is_pinned: 0 | 1
  unread_count: number
  /** 1 when the user has left the group. */
  is_quit?: 0 | 1
  last_message?: {
    nick: string
    message_for_show: string
    last_time: number
    at_user_list?: { at_all_flag: 0 | 1 }
  }
  /** What the server allows here. */
  button_options?: Record<string, boolean>
  entrance_id?: number
  lawfirm_id?: number
  _draftText?: string
}

/** A chat message, from the server's history or, through `camelToUnderline`, from the messaging client. */
export interface MessageRecord {
  id: number | string
  /** Only rows of the history have it. */
  message_id?: string
  sequence: number
  random: number
  /** Seconds. */
  time: number
  /** `sequence`, `random` and `time` joined by "_", in rows of the history. */
  message_key?: string
  flow: 'in' | 'out'
  from: string
  nick: string
  avatar: string
  conversation_id: string
  conversation_type: string
  type: MessageType
  /** The content of the message's kind, in snake case. */
  payload: Record<string, unknown>
  /** A JSON text. */
  cloud_custom_data: string
  is_revoked: boolean
  is_read?: boolean
  relate_status?: number
  /** Empty while a file is still being uploaded. */
  status: '' | 'unSend' | 'success' | 'fail'
  kx_audio_unread?: boolean
}

/** What the chat page is opened with; it looks the conversation up by what it finds here. */
export interface ChatPageParams extends Partial<ConversationRecord> {
  from?: string
  data?: object
  createConversationData?: { to_user_id: number; type: 1 | 2 }
  /** A service dialog that waits, is in service, or has ended. */
  acceptType?: 'acceptType' | 'servicing' | 'overService'
  dialog_id?: number
  start_time_int?: number
  end_time_int?: number
  afterEditeOrderData?: object
  afterIsInitiateGroup?: boolean
}
