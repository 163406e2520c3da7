import type { GroupMemberRecord } from '@/api/chat-record'
import { pageUrl } from '@/platform/pages'
import { $navigateTo } from '@/utils/navigator'
import { openColleague } from '@/utils/open-colleague'

/** Colleagues have pages of their own, everybody else in a group a card. */
export const openMember = (member: GroupMemberRecord) =>
  member.type === 2
    ? openColleague({ id: member.user_id, is_lawyer: member.is_lawyer })
    : $navigateTo({ url: pageUrl('/pages/im/chat/group-member-info', member) })
