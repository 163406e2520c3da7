/*
 * Lays out districts, public offices and landmarks around the known cities. Districts come from
 * the tree of places and are spread around their city's coordinates; offices and landmarks are
 * then spread around those districts in smaller steps and moved onto a road, which gives them an
 * address. Both read the districts of the firm, so these must be seeded first.
 */
import type { Seed } from '../firm.ts'
import { cities } from '../map/cities.ts'
import { roadAt, type Point } from '../map/roads.ts'
import { type District } from '../records/offices.ts'
import { cityCentres } from '../rules/offices.ts'

const landmarks = [
  '火车站',
  '市民中心',
  '图书馆',
  '会展中心',
  '第一人民医院',
  '仲裁委员会',
  '律师协会',
  '市人民政府',
]

const kinds = [
  { type: 1, office: '公安局', branch: '派出所', phones: ['值班电话', '户籍窗口', '报案电话'] },
  { type: 2, office: '人民检察院', phones: ['案件管理中心', '控告申诉'] },
  { type: 3, office: '人民法院', branch: '人民法庭', phones: ['诉讼服务中心', '立案庭', '执行局'] },
]
const sides = ['城东', '城北', '城西', '城南']

/** Places wind around their centre, each a bit farther out. */
function around({ longitude, latitude }: Point, index: number, step: number): Point {
  // The root makes the distance grow more slowly as the index rises: index 0 lies on the centre
  // itself, and index 4 with a step of 0.04 lies 0.08 degrees away.
  const distance = step * Math.sqrt(index)
  return {
    longitude: longitude + distance * Math.cos(index * 2.4),
    latitude: latitude + distance * Math.sin(index * 2.4),
  }
}

/** A place in a district, on the nearest road. */
function placeIn(district: District, index: number) {
  // The rest in point is spread after the district, so the coordinates found on the road replace
  // those of the district's centre.
  const { street, number, ...point } = roadAt(around(district, index, 0.006))
  return { ...district, ...point, address: district.area + street + number }
}

function cityOffice({ province, city }: District, office: string) {
  if (office !== '人民法院') return city + office
  // A city that bears its province's name gets the 高级 court; otherwise it is the 中级 one, as in
  // 杭州市中级人民法院.
  return city + (city === province ? '高级' : '中级') + office
}

/** Counties and smaller cities have offices of their own, a city's districts have parts of the city's. */
function districtOffice({ city, area }: District, office: string) {
  if (!area.endsWith('区')) return area + office
  // For 云畈区 in 杭州市 the police become 杭州市公安局云畈区分局, and the court 杭州市云畈区人民法院.
  return office === '公安局' ? `${city}${office}${area}分局` : city + area + office
}

/** The offices of a district, and first the city's own when it lies in the middle. */
const officesIn = (district: District, isCentre: boolean) =>
  kinds.flatMap(({ type, office, branch, phones }) => {
    const own = districtOffice(district, office)
    // A district gets 5 + 1 + 5 = 11 names over the three kinds, as only two of them have branches
    // on the four sides; a centre gets 14.
    const names = [
      ...(isCentre ? [cityOffice(district, office)] : []),
      own,
      ...(branch ? sides.map((side) => own + side + branch) : []),
    ]
    return names.map((name) => ({ type, name, phones }))
  })

const seed: Seed = {
  districts: ({ places }) =>
    places.flatMap((province) =>
      (province.children ?? [])
        .filter(({ name }) => name in cities)
        .flatMap((city) => {
          // The filter above keeps only cities with an entry in the table, which this
          // destructuring and the phone numbers rely on.
          const [longitude, latitude] = cities[city.name]
          // map makes a new array, so the push below does not alter the tree of places.
          const areas = (city.children ?? []).map(({ name }) => name)
          // The sample cases are heard in a district that no map knows.
          if (city.name === '杭州市') areas.push('云畈区')
          return areas.map((area, index) => ({
            province: province.name,
            city: city.name,
            area,
            ...around({ longitude, latitude }, index, 0.04),
          }))
        }),
    ),
  offices({ districts }) {
    const centres = cityCentres(districts)
    const offices = districts.flatMap((district) =>
      officesIn(district, centres.includes(district)).map((office, index) => ({
        ...office,
        ...placeIn(district, index),
      })),
    )
    return offices.map(({ phones, ...office }, index) => ({
      id: 100_001 + index,
      ...office,
      contact: phones.map((name, line) => ({
        id: line + 1,
        name,
        phone: `${cities[office.city][2]}-${55_500_000 + index * 10 + line}`,
      })),
    }))
  },
  // Starting at 20 keeps landmarks off the spots of the offices, whose index ends at 13 in a
  // centre. The slice drops the last character of the city, so 杭州市 gives 杭州火车站.
  landmarks: ({ districts }) =>
    cityCentres(districts)
      .flatMap((centre) =>
        landmarks.map((name, index) => ({
          ...placeIn(centre, 20 + index),
          name: centre.city.slice(0, -1) + name,
        })),
      )
      .map((place, index) => ({ id: 900_001 + index, ...place })),
  directoryCities: () => new Map(),
}
export default seed
