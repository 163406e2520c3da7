/*
 * Gives group members their label and badge colour. `roleIn` goes through the rules of a place
 * from top to bottom and takes the first that holds, so their order decides: on the card, role 2
 * with type 3 is '组织群管' unless `is_kf` is 1.
 */
import type { GroupMemberRecord } from '@/api/chat-record'

type Member = Pick<GroupMemberRecord, 'role' | 'type' | 'is_kf'>
type Rule = [holds: (member: Member) => boolean, name: string]

const isAgent: Rule = [({ is_kf }) => is_kf === 1, '专属客服']
const isManager: Rule = [({ role }) => role === 2, '组织群管']
export const isOwner = ({ role }: { role?: Member['role'] }) => role === 1

/** What a member is called in each place, by the first rule that holds. */
const rules = {
  settings: [[isOwner, '群主'], isManager, [({ type }) => type === 3, '专属客服']],
  list: [[isOwner, '群主'], isManager, isAgent],
  card: [
    [({ is_kf, type }) => is_kf === 1 && type === 3, '专属客服'],
    isManager,
    [({ type }) => type === 3, '客服'],
    [() => true, '组织成员'],
  ],
  mention: [[isOwner, '群主']],
} satisfies Record<string, Rule[]>

/**
 * Undefined when no rule holds, as for a plain member in `mention`; `card` ends with a rule that
 * holds for everyone.
 */
export const roleIn = (place: keyof typeof rules, member: Member): string | undefined =>
  (rules[place] as Rule[]).find(([holds]) => holds(member))?.[1]

/** A badge's colour. */
export const roleColor = ({ role, is_kf }: Member) => (is_kf === 1 ? 'orange' : role === 2 ? 'green' : 'blue')
