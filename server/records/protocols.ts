/** A legal text of the service. */
export interface Protocol {
  code: string
  name: string
  content: string
}

declare module '../firm.ts' {
  interface Firm {
    protocols: Protocol[]
  }
}
