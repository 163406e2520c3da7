/*
 * Serves the firm's place tree, and the areas of a city found by its exact name on the second
 * level; an unknown city gives an empty list.
 */
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/v1/user/api/bid/get_area_tree': (_, { firm }) => firm.places,
  '/v1/config/api/psoaddress/area_list'({ city }, { firm }) {
    const cities = firm.places.flatMap(({ children = [] }) => children)
    const areas = cities.find(({ name }) => name === city)?.children ?? []
    return areas.map(({ code, name }) => ({ code, name }))
  },
}
