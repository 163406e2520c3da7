import type { Point } from '@/platform/position'
import { pick } from './picker'

export interface NamedPoint extends Point {
  name: string
  address: string
}

/** The place that the user moved the map to; the areas are known only when he did move it. */
export interface MapCentrePoint extends NamedPoint {
  /** The point that he chose; the place itself lies at its nearest street number. */
  pin: Point
  province?: string
  city?: string
  district?: string
}

/** Lets the user choose a place on the map; nothing when he leaves without one. */
export const chooseLocation = (place: NamedPoint) =>
  pick('/pages/common/choose-location/choose-location', 'Get_Choose_Localtion', place)
