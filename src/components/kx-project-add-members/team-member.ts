import { PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'

export interface Option {
  code: number
  name: string
}

/** A row of a case team. */
export interface TeamMember {
  admin_id?: number
  admin_name?: string
  avatar?: string
  project_role_list: Option[]
  mandate_code?: number
  mandate_name?: string
}

const { LeadLawyer, CoCounseL, Contractor } = PROJECT_ROLE_TYPE_ENUM

export const holds = ({ project_role_list }: TeamMember, role: number) =>
  project_role_list.some(({ code }) => code === role)

/** Who acts for the client needs a mandate. */
export const isMandated = (member: TeamMember) => holds(member, LeadLawyer) || holds(member, CoCounseL)

export const roleNames = ({ project_role_list }: TeamMember) =>
  project_role_list.map(({ name }) => name).join('、')

/** Nothing until the row is filled in. */
export function memberLabel(member: TeamMember) {
  const roles = roleNames(member)
  const parts = [
    member.admin_name,
    roles && `-${roles} `,
    ...(isMandated(member) ? [member.mandate_name] : []),
  ]
  return parts.every(Boolean) ? parts.join('') : ''
}

export const isComplete = (member: TeamMember) =>
  Boolean(member.admin_id && member.project_role_list.length && (!isMandated(member) || member.mandate_code))

/** The roles that a member may have beside the others: one leads the case, one brought it in, nobody assists oneself. */
export function openRoles(roles: Option[], member: TeamMember, team: TeamMember[]) {
  const isFree = (role: number) => holds(member, role) || !team.some((other) => holds(other, role))
  const rules: Record<number, () => boolean> = {
    [LeadLawyer]: () => isFree(LeadLawyer) && !holds(member, CoCounseL),
    [CoCounseL]: () => !holds(member, LeadLawyer),
    [Contractor]: () => isFree(Contractor),
  }
  return roles.filter(({ code }) => rules[code]?.() ?? true)
}
