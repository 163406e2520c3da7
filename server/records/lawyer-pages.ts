/** A city from which a lawyer takes business. */
export interface ServiceDistrict {
  id: number
  person_id: number
  city_id: number
  is_default: boolean
}

declare module '../firm.ts' {
  interface Firm {
    serviceDistricts: ServiceDistrict[]
    /** The blocks that lawyers keep off their home pages, by the person's id. */
    hiddenBlocks: Map<number, Set<string>>
  }
}
