/** When orders may reach a lawyer. */
export interface OrderTime {
  id: number
  person_id: number
  /** Start and end, such as "09:00". */
  start_end_time: string[]
  repeat_rule: number
  switch: number
}

declare module '../firm.ts' {
  interface Firm {
    orderTimes: Guarded<OrderTime>
    /** When consultations may. */
    consultTimes: Guarded<OrderTime>
    repeatRules: { id: number; name: string }[]
    /** The ids of the people to whom orders are assigned without being asked. */
    autoReceivers: Set<number>
  }
}
