import type {
  Asset,
  CostPurpose,
  GoodsGroup,
  PurchasePlanItem,
  SavedPayee,
} from '../../src/api/application-record.ts'
import type { Option } from './options.ts'

/** What a claim has taken of an advance. */
export interface WriteOff {
  claim_id: number
  advance_id: number
  used: number
}

declare module '../firm.ts' {
  interface Firm {
    costPurposes: CostPurpose[]
    /** Consumables first, then what is kept for years. */
    goods: GoodsGroup[]
    units: Option[]
    assets: (Asset & { lawfirm_id: number; isScrapped?: boolean })[]
    /** By the law firm. */
    storagePlaces: Record<number, Option[]>
    purchasePlans: (PurchasePlanItem & { lawfirm_id: number })[]
    writeOffs: WriteOff[]
    /** Whom somebody has had paid before. */
    payees: (SavedPayee & { person_id: number })[]
  }
}
