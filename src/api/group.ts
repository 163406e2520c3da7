import { BaseApi, im, type Page } from './base'
import type { GroupInfoRecord, GroupMemberRecord } from './chat-record'

/** What somebody sees of a group before he joins it. */
interface GroupInvitation {
  name: string
  avatar: string
  member_total: number
}

/** What was sent in a conversation on one day. */
export interface SentFiles {
  date: string
  list: {
    file_url: string
    file_name: string
    /** Bytes. */
    file_size: number
    /** The extension. */
    file_type: string
    user: string
    atime: string
  }[]
}

export class GroupApi extends BaseApi {
  constructor() {
    super('group', im)
  }

  groupInfo = this.call<GroupInfoRecord>()('group/info')
  groupMember = this.call<Page<GroupMemberRecord>>()('group/member')
  getUserMember = this.call()('group/user_member')
  kickOutMember = this.call()('group/kick_out')
  getFileList = this.call<SentFiles[]>()('group/file_list')
  saveGroupInfo = this.call()('group/save')
  updateGroupInfo = this.call()('group/update')
  transfer = this.call()('group/transfer')
  transferManage = this.call()('group/transfer_manage')
  destroy = this.call()('group/destroy')
  quit = this.call()('group/quit')
  inviteInside = this.call()('group/invite_inside')
  /** Nothing for a group that has gone. */
  getShareInfo = this.call<GroupInvitation | null>()('group/share_info')
  inviteShare = this.call<{ conversation_id: string }>()('group/invite_share')
  insideCreateGroup = this.call<{ conversation_id: string }>()('group/inside_create_group')
}
