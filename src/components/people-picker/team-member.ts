import { personLook } from './person-look'

/** A colleague as the firm's departments list one. */
export interface TeamMemberRecord {
  id: number
  name: string
  avatar: string
  department_id: number
  department_name: string
  is_lawyer: boolean
  duty_name: string
  duty_level: number
  /** Set on what a picker answers. */
  _checked?: boolean
}

export const memberLook = (member: TeamMemberRecord) => personLook(member, { 1: 'orange', 2: 'green' })
