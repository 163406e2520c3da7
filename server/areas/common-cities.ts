/*
 * Offers provinces with their cities, built from the firm's places with their codes turned into
 * numbers. Entries whose names begin with 省, 自治区 or 县 are left out of the cities.
 */
import { searched, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'

/** Some provinces also hold a collection of counties, which is no city. */
export const provincesOf = ({ places }: Firm) =>
  places.map(({ code, name, children = [] }) => ({
    id: Number(code),
    name,
    children: children
      .filter((city) => !/^(省|自治区|县)/.test(city.name))
      .map((city) => ({ id: Number(city.code), name: city.name })),
  }))

export const calls: Calls = {
  '/v1/user/app/common/get_province_city_option'({ search }, { firm }) {
    const provinces = provincesOf(firm)
    // The answer has two shapes: the tree of provinces without a search, and a flat list of
    // matching cities with one.
    if (!search) return provinces
    return searched(
      provinces.flatMap(({ children }) => children),
      search,
      ({ name }) => [name],
    )
  },
}
