import type { PersonLook } from '@/components/people-picker/person-look'
import type { TeamMemberRecord } from '@/components/people-picker/team-member'
import { $navigateTo } from '@/utils/navigator'

export const openLawyerPage = ({ id }: TeamMemberRecord) =>
  $navigateTo({ url: `/pages/contacts/contacts-detail/index?id=${id}` })

export const openProfile = (member: TeamMemberRecord) =>
  member.is_lawyer ? openLawyerPage(member) : $navigateTo({ url: `/pages/contacts/detail?id=${member.id}` })

const dutyColors = new Map([
  [1, 'orange'],
  [2, 'green'],
])

export const lookOf = ({ name, avatar, duty_name, duty_level }: TeamMemberRecord): PersonLook => ({
  name,
  avatar,
  duty: duty_name,
  dutyColor: dutyColors.get(duty_level),
})

/** For rows that do not stand in their department. */
export const lookWithDepartment = (member: TeamMemberRecord): PersonLook => ({
  ...lookOf(member),
  note: member.department_name,
})
