/*
 * Colours duty level 1 orange and 2 green.
 */
import type { PickedMember } from '@/api/common'
import { personLook } from './person-look'

export const memberLook = (member: PickedMember) => personLook(member, { 1: 'orange', 2: 'green' })
