/*
 * Provides two platforms, their agent groups and a state for each distinct member. The states are
 * derived from the finished groups, and the groups from people, so both must be seeded in that
 * order.
 */
import type { Firm, Seed } from '../firm.ts'

const groups: [platform: number, name: string, members: string][] = [
  [1, '咨询接待组', '沈亦舟 江语桐'],
  [1, '订单售后组', '宋知夏 罗景行'],
  [2, '援助受理组', '江语桐 罗景行'],
  [2, '投诉处理组', '沈亦舟 宋知夏'],
]

const seed: Seed = {
  platforms: () => [
    { id: 1, name: '栖岚法律服务' },
    { id: 2, name: '云畈法律援助' },
  ],
  // Members are matched by exact name, so a name that nobody has throws here.
  agentGroups: ({ people }: Firm) =>
    groups.map(([platform_id, name, members], index) => ({
      id: 8701 + index,
      platform_id,
      name,
      members: members.split(' ').map((member) => people.find((person) => person.name === member)!.id),
    })),
  // The Set removes people who sit in two groups, and the fourth distinct id gets online_status 1.
  agentStates: ({ agentGroups }) =>
    new Map(
      [...new Set(agentGroups.flatMap(({ members }) => members))].map((id, index) => [
        id,
        { online_status: index === 3 ? 1 : 2, call_status: 1 },
      ]),
    ),
}
export default seed
