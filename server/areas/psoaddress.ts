/*
 * Serves a directory of public offices: the kinds and cities to choose from, a filtered and paged
 * list, and single offices with their distance from the phone. The cities that a person picked are
 * kept per person in `directoryCities`, and the latest one becomes the default.
 */
import { host, refuse } from '../answer.ts'
import { paged, rowOf, searched, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { distance } from '../map/roads.ts'
import { cityCentres } from '../rules/offices.ts'
import type { Office } from '../records/offices.ts'

const kinds = [
  { code: 1, name: '公安局', image: `${host}/mini/static/directory/police.png` },
  { code: 2, name: '检察院', image: `${host}/mini/static/directory/procuratorate.png` },
  { code: 3, name: '法院', image: `${host}/mini/static/directory/court.png` },
]

/**
 * The ids are positions counted from 1, so they change when the order of the cities does.
 */
const citiesOf = ({ districts }: Firm) =>
  cityCentres(districts).map(({ city }, index) => ({ id: index + 1, name: city }))

/** How far an office lies from a phone, which may not know where it is. */
function distanceText(
  office: Office,
  { longitude, latitude }: SentTo<'/v1/config/api/psoaddress/list' | '/v1/config/api/psoaddress/info'>,
) {
  if (!longitude || !latitude) return '未知'
  const metres = distance(office, { longitude: Number(longitude), latitude: Number(latitude) })
  // Below a kilometre the distance is in whole metres, so 640.4 gives 640m; 1530 gives 1.5km.
  return metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(1)}km`
}

export const calls: Calls = {
  '/v1/config/api/psoaddress/option_list': (_, { firm, me }) => ({
    list: kinds,
    default_city: firm.directoryCities.get(me.id)?.[0] ?? '',
  }),
  '/v1/config/api/psoaddress/city_list': ({ search }, { firm }) =>
    searched(citiesOf(firm), search, ({ name }) => [name]),
  '/v1/config/api/psoaddress/history_city_list': (_, { firm, me }) => firm.directoryCities.get(me.id) ?? [],
  '/v1/config/api/psoaddress/exchange_city'({ city }, { firm, me }) {
    const chosen = citiesOf(firm).find(({ name }) => name === city) ?? refuse('该城市暂未开通')
    const others = (firm.directoryCities.get(me.id) ?? []).filter((name) => name !== chosen.name)
    // The chosen city moves to the front without appearing twice, and at most six are kept:
    // choosing C from A, B, C gives C, A, B.
    firm.directoryCities.set(me.id, [chosen.name, ...others].slice(0, 6))
  },
  '/v1/config/api/psoaddress/area_list'({ city }, { firm }) {
    // Cities are the second level of the places and areas the third. An unknown city gives an
    // empty list.
    const cities = firm.places.flatMap(({ children = [] }) => children)
    const areas = cities.find(({ name }) => name === city)?.children ?? []
    return areas.map(({ code, name }) => ({ code, name }))
  },
  '/v1/config/api/psoaddress/list'(body, { firm }) {
    const { type, city, area, search } = body
    // The kind must match, while an empty city or area sets no limit.
    const wanted = firm.offices.filter(
      (office) =>
        office.type === Number(type) && (!city || office.city === city) && (!area || office.area === area),
    )
    // Paging comes before the distances, so they are worked out only for the rows shown and do not
    // affect the order.
    const { rows, total } = paged(
      searched(wanted, search, ({ name, address }) => [name, address]),
      body,
    )
    return { rows: rows.map((office) => ({ ...office, distance: distanceText(office, body) })), total }
  },
  '/v1/config/api/psoaddress/info'(body, { firm }) {
    const office = rowOf(firm.offices, body.id)
    return { ...office, distance: distanceText(office, body) }
  },
}
