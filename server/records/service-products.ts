export type PriceRange = [min: number, max: number]

/** Parts the groups of specs in their heading, and a variant's choices in its name. */
export const specSeparator = '，'

/** One variant of a service. */
export interface Spec {
  id: number
  name: string
  range: PriceRange
  price: number
}

/** What the platform lets lawyers sell: at one price, or at one for each spec. */
export interface CatalogueService {
  id: number
  name: string
  list_pic: string
  unit: string
  /** What kind of case it leads to. */
  category_id: number
  range?: PriceRange
  specs_names: string
  specs: Spec[]
}

export interface ServiceProduct {
  id: number
  person_id: number
  service_id: number
  no_specs_price: string
  specs_prices: { id: number; price: string; status: number }[]
  /** The platform has closed it. */
  is_forbid: boolean
  /** On the shelf. */
  switch: number
}

declare module '../firm.ts' {
  interface Firm {
    serviceCatalogue: CatalogueService[]
    serviceProducts: Guarded<ServiceProduct>
  }
}
