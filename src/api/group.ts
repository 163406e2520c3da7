import { BaseApi, im, type Page } from './base'
import type { GroupMemberRecord } from './chat-record'

export class GroupApi extends BaseApi {
  constructor() {
    super('group', im)
  }

  groupInfo = this.call('group/info')
  groupMember = this.call<Page<GroupMemberRecord>>('group/member')
  getUserMember = this.call('group/user_member')
  kickOutMember = this.call('group/kick_out')
  getFileList = this.call('group/file_list')
  saveGroupInfo = this.call('group/save')
  updateGroupInfo = this.call('group/update')
  transfer = this.call('group/transfer')
  transferManage = this.call('group/transfer_manage')
  destroy = this.call('group/destroy')
  quit = this.call('group/quit')
  inviteInside = this.call('group/invite_inside')
  getShareInfo = this.call('group/share_info')
  inviteShare = this.call('group/invite_share')
  insideCreateGroup = this.call('group/inside_create_group')
}
