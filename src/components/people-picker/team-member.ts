import type { TeamMemberRecord } from '@/api/common'
import { personLook } from './person-look'

export const memberLook = (member: TeamMemberRecord) => personLook(member, { 1: 'orange', 2: 'green' })
