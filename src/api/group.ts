/*
 * Declares the calls for chat groups: their data, members, files, ownership and invitations. The
 * im service is given once to the base constructor, so the paths here are short and the request
 * interceptor puts that service's prefix before them. A group is named by group_id, but creating
 * one or joining through a share answers with a conversation_id, which is also what the file list
 * asks for.
 */
import { BaseApi, im, type Page, type Id } from './base'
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

  groupInfo = this.call<GroupInfoRecord, { group_id: Id }>()('group/info')
  groupMember = this.call<Page<GroupMemberRecord>, { group_id: Id; page_size?: number; search?: string }>()(
    'group/member',
  )
  getUserMember = this.call()('group/user_member')
  /**
   * Members are removed by their chat ids, which are strings, while inviteInside adds people by
   * numeric user ids; the two kinds aren't interchangeable.
   */
  kickOutMember = this.call<unknown, { group_id: Id; im_user_ids: (string | undefined)[] }>()(
    'group/kick_out',
  )
  /**
   * Both type lists are required, so a caller that wants no limit on one side still has to pass an
   * array.
   */
  getFileList = this.call<
    SentFiles[],
    { conversation_id: Id; include_image_type: string[]; exclude_image_type: string[] }
  >()('group/file_list')
  /**
   * Each field but the group id is optional here, so one can be saved alone; updateGroupInfo
   * always needs the name.
   */
  saveGroupInfo = this.call<
    unknown,
    { group_id: Id; name?: string; g_remark?: string; nick_in_group?: string }
  >()('group/save')
  updateGroupInfo = this.call<unknown, { group_id: Id; name: string; avatar?: string }>()('group/update')
  transfer = this.call<unknown, { group_id: Id; new_owner_account: string }>()('group/transfer')
  transferManage = this.call<unknown, { group_id: Id; new_manage_account: string }>()('group/transfer_manage')
  destroy = this.call<unknown, { group_id: Id }>()('group/destroy')
  quit = this.call<unknown, { group_id: Id }>()('group/quit')
  inviteInside = this.call<unknown, { group_id: Id; user_ids: number[] }>()('group/invite_inside')
  /** Nothing for a group that has gone. */
  getShareInfo = this.call<GroupInvitation | null, { group_id?: Id }>()('group/share_info')
  inviteShare = this.call<{ conversation_id: string }, { group_id?: Id }>()('group/invite_share')
  insideCreateGroup = this.call<{ conversation_id: string }, { name: string; user_ids: number[] }>()(
    'group/inside_create_group',
  )
}
