import type { MessageType } from '@/platform/messaging'
import type { Id } from './base'
import type { FileRecord } from './upload'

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

/** What the server allows in a conversation; an absent flag is off. */
export type ChatButton =
  | 'show_input'
  | 'end'
  | 'verdict'
  | 'show_create_group'
  | 'photo'
  | 'image'
  | 'file'
  | 'contacts'
  | 'location'
  | 'send_order'
  | 'send_service'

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
  } | null
  button_options?: Partial<Record<ChatButton, boolean>>
  entrance_id?: number
  lawfirm_id?: number
}

/** The content of a message of any kind, in snake case. Other clients leave fields out. */
export interface MessagePayload {
  text?: string
  /** Of a custom message: its kind, a line for lists, and a JSON text with the kind's own fields. */
  data?: string
  description?: string
  extension?: string
  url?: string
  file_name?: string
  file_size?: number
  second?: number
  video_url?: string
  snapshot_url?: string
  snapshot_width?: number
  snapshot_height?: number
  longitude?: number | string
  latitude?: number | string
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
  payload: MessagePayload
  /** A JSON text: `MessageCloudData`. */
  cloud_custom_data: string
  is_revoked: boolean
  is_read?: boolean
  /** What became of the item that a notice names. */
  relate_status?: number
  /** Empty while a file is still being uploaded. */
  status: '' | 'unSend' | 'success' | 'fail'
  kx_audio_unread?: boolean
  /** While it makes room. */
  isDeleting?: boolean
  /** Of a file on its way to the server: percent, and what stops it. */
  _progress?: number
  _uploadTask?: { abort(): void }
}

/** Who writes where, in most of the app's own messages. */
export interface SenderData {
  dialog_id: number
  from_lawyer: 1
  type: ConversationRecord['type']
  avatar: string | null
  nickname: string | null
  nick: string | null
}

/** What the app hangs on a message beside its payload; the elements read their files from here. */
export interface MessageCloudData extends Partial<SenderData> {
  quote_message?: MessageRecord
  imageData?: FileRecord
  /** The length in milliseconds; the address is that of the stored file. */
  audioData?: { duration: number; tempFilePath: string; fileSize: number }
  coverUrl?: string
  videoData?: { tempFilePath: string; duration?: number }
  /** Of a place. */
  name?: string
  address?: string
  fileData?: FileRecord
  messageSource?: 'im_consult'
}

/** The extension of the kind "personal". */
export interface PersonalCard {
  id: number
  avatar: string
  nickname: string
  mobile: string
  province_city: string
  lawfirm_name: string
  expertise_names?: string[]
  practice_year: number
}

/** The extension of the kind "schedule". */
export interface ScheduleCard {
  id: number
  type_text: string
  title: string
  start_end_time: [start: string, end: string]
  relate_name: string
  is_court: boolean
}

/** The extension of the kind "share-group". */
export interface GroupCard {
  group_id: string
  group_name: string
  /** Who invites. */
  user: string
}

/** An order that comes back from its form. */
export interface OrderCard {
  order_id: number | string
  image_url: string
  title: string
  price: string | number
  status: number
}

/** What the chat page is opened with; it looks the conversation up by what it finds here. */
export interface ChatPageParams extends Partial<ConversationRecord> {
  from?: string
  data?: { consultId?: Id; to_user_id?: number; type?: 1 | 2 }
  createConversationData?: { to_user_id: number; type: 1 | 2 }
  /** A service dialog that waits, is in service, or has ended. */
  acceptType?: 'acceptType' | 'servicing' | 'overService'
  dialog_id?: number
  start_time_int?: number
  end_time_int?: number
  afterEditeOrderData?: OrderCard & { _conversation_id: number | string; _to_user_id: number; _type: number }
  afterIsInitiateGroup?: boolean
}

/** The conversation that is looked up, by whatever is known of it. */
export interface ConversationQuery {
  id?: Id
  conversation_id?: Id
  to_user_id?: Id
  type?: number | string
  entrance_id?: Id
}

export interface HistoryQuery {
  /** The dialog. */
  id: number
  page: number
  page_size: number
  search?: string
  /** 0 for unread messages only. */
  is_read: '' | 0
  /** Both for service dialogs. */
  source?: 'manage'
  start_end_time?: [start?: number, end?: number]
}

export interface HistoryAnswer {
  /** The newest first. */
  rows: MessageRecord[]
  total: number
  unread_count: number
}

/** A group as its members see it. */
export interface GroupInfoRecord {
  /** The dialog. */
  id: number
  group_id: string
  conversation_id: string
  name: string
  avatar: string
  is_pinned: 0 | 1
  /** The reader's own name for the group, and his name in it. */
  g_remark: string
  nick_in_group: string
  member_total: number
  /** The case that the group belongs to; 0 for colleagues among themselves. */
  project_id: number
  /** Above 0 when somebody manages the group for the client's organisation. */
  organization_id: number
  organization: { true_name: string } | null
  owner?: { nick: string } | null
  /** Whether the reader may add and remove members; an absent flag is off. */
  button_option?: { add?: boolean; reduce?: boolean }
}

/** A group's member as the mention picker and the group's pages list one. */
export interface GroupMemberRecord {
  uid: number
  user_id: number
  im_uid: string
  avatar: string
  nickname: string
  nick_in_group: string
  true_name: string
  /** 1 of the client's organisation, 2 of a law firm, 3 customer service. */
  type: 1 | 2 | 3
  is_lawyer: boolean
  /** 1 owns the group, 2 manages it for the organisation. */
  role: 0 | 1 | 2
  /** The client's own agent of the customer service. */
  is_kf: 0 | 1
}

/** Somebody of the online desk who can take a service dialog over. */
export interface OnlineAgent {
  id: number
  avatar: string
  nickname: string
  truename: string
  online_status_text: string
}
