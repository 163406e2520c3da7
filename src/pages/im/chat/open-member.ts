import type { GroupMemberRecord } from '@/api/chat-record'
import { pageUrl } from '@/platform/pages'
import { $navigateTo } from '@/utils/navigator'
import { openLawyerPage } from '@/utils/open-colleague'

/** A lawyer has a page of his own, everybody else in a group a card. */
export const openMember = (member: GroupMemberRecord) =>
  member.type === 2
    ? openLawyerPage({ id: member.user_id })
    : $navigateTo({ url: pageUrl('/pages/im/chat/group-member-info', member) })
