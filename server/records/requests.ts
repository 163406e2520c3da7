export interface Request {
  id: number
  /** The client who asks. */
  client_id: number
  /** Seconds. */
  createtime: number
  /** The lawyer who took it; 0 while it waits for one. */
  taker_id: number
}

/** A question that the service matched to a lawyer. */
export interface Consultation extends Request {
  /** `LAWSERVICE` is directed at one lawyer. */
  kind: 'SERVICE' | 'LAWSERVICE'
  category: string
  question: string
  is_over: boolean
}

/** Somebody looks for a lawyer. */
export interface Demand extends Request {
  /** In seconds; afterwards it waits nowhere. */
  deadline: number
  is_over: boolean
  /** The lawyers who do not want it. */
  refusers: Set<number>
  no: string
  category: string
  remark: string
  city: string
  area: string
}

declare module '../firm.ts' {
  interface Firm {
    consultations: Guarded<Consultation>
    demands: Guarded<Demand>
  }
}
