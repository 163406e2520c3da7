/*
 * Opens the page of a member by id, and chooses between the lawyer's page and the plain one by
 * is_lawyer.
 */
import type { TeamMemberRecord } from '@/components/people-picker/team-member'
import { $navigateTo } from '@/utils/navigator'

/**
 * Does not look at is_lawyer itself.
 */
export const openLawyerPage = ({ id }: TeamMemberRecord) =>
  $navigateTo({ url: `/pages/contacts/contacts-detail/index?id=${id}` })

export const openProfile = (member: TeamMemberRecord) =>
  member.is_lawyer ? openLawyerPage(member) : $navigateTo({ url: `/pages/contacts/detail?id=${member.id}` })
