import type { Firm, Seed } from '../firm.ts'

/** Where the clients of customer service come from. */
export interface Platform {
  id: number
  name: string
}

/** Those who share the work of one platform. */
export interface AgentGroup {
  id: number
  platform_id: number
  name: string
  members: number[]
}

export interface AgentState {
  /** 2 online, 1 offline. */
  online_status: number
  /** 2 takes calls, 1 does not. */
  call_status: number
}

declare module '../firm.ts' {
  interface Firm {
    platforms: Platform[]
    agentGroups: AgentGroup[]
    /** Of everybody who serves customers. */
    agentStates: Map<number, AgentState>
  }
}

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
  agentGroups: ({ people }: Firm) =>
    groups.map(([platform_id, name, members], index) => ({
      id: 8701 + index,
      platform_id,
      name,
      members: members.split(' ').map((member) => people.find((person) => person.name === member)!.id),
    })),
  agentStates: ({ agentGroups }) =>
    new Map(
      [...new Set(agentGroups.flatMap(({ members }) => members))].map((id, index) => [
        id,
        { online_status: index === 3 ? 1 : 2, call_status: 1 },
      ]),
    ),
}
export default seed
