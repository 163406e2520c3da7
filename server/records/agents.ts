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
