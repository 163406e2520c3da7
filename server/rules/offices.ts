import type { District } from '../records/offices.ts'

/** The first district of each city, which lies in its middle. */
export const cityCentres = (districts: District[]) =>
  districts.filter(({ city }, index) => city !== districts[index - 1]?.city)
