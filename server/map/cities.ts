import type { Area } from '../seed/catalogues.ts'
import { roadAt } from './roads.ts'

/** In degrees, as Chinese maps draw them. */
export interface Point {
  longitude: number
  latitude: number
}

/** The cities that the map knows. */
const centres: Record<string, [longitude: number, latitude: number, areaCode: string]> = {
  北京市: [116.407, 39.904, '010'],
  天津市: [117.2, 39.085, '022'],
  上海市: [121.474, 31.23, '021'],
  重庆市: [106.551, 29.563, '023'],
  杭州市: [120.155, 30.274, '0571'],
  宁波市: [121.55, 29.875, '0574'],
  温州市: [120.7, 28.0, '0577'],
  嘉兴市: [120.756, 30.746, '0573'],
  湖州市: [120.087, 30.894, '0572'],
  绍兴市: [120.58, 30.03, '0575'],
  金华市: [119.65, 29.08, '0579'],
  衢州市: [118.87, 28.94, '0570'],
  舟山市: [122.207, 29.985, '0580'],
  台州市: [121.42, 28.656, '0576'],
  丽水市: [119.92, 28.45, '0578'],
  南京市: [118.797, 32.06, '025'],
  无锡市: [120.312, 31.49, '0510'],
  苏州市: [120.585, 31.3, '0512'],
  合肥市: [117.227, 31.82, '0551'],
  福州市: [119.296, 26.075, '0591'],
  厦门市: [118.089, 24.48, '0592'],
  南昌市: [115.858, 28.683, '0791'],
  济南市: [117.12, 36.65, '0531'],
  青岛市: [120.383, 36.067, '0532'],
  郑州市: [113.625, 34.746, '0371'],
  武汉市: [114.305, 30.593, '027'],
  长沙市: [112.939, 28.228, '0731'],
  广州市: [113.264, 23.129, '020'],
  深圳市: [114.058, 22.543, '0755'],
  成都市: [104.066, 30.573, '028'],
  西安市: [108.94, 34.341, '029'],
}

/** What phone numbers in a city begin with. */
export const areaCodeOf = (city: string) => centres[city][2]

export interface District extends Point {
  province: string
  city: string
  name: string
}

/** The districts lie around their city's centre, the first in its middle. */
export const districtsOf = (provinces: Area[]): District[] =>
  provinces.flatMap((province) =>
    (province.children ?? [])
      .filter(({ name }) => name in centres)
      .flatMap((city) =>
        (city.children ?? []).map(({ name }, index) => {
          const [longitude, latitude] = centres[city.name]
          const turn = index * 2.4
          const distance = 0.04 * Math.sqrt(index)
          return {
            province: province.name,
            city: city.name,
            name,
            longitude: longitude + distance * Math.cos(turn),
            latitude: latitude + distance * Math.sin(turn),
          }
        }),
      ),
  )

/** The first district of each city, which lies in its middle. */
export const cityCentres = (districts: District[]) =>
  districts.filter(({ city }, index) => city !== districts[index - 1]?.city)

export const distance = (one: Point, other: Point) => {
  const east = (one.longitude - other.longitude) * Math.cos((one.latitude * Math.PI) / 180)
  return Math.hypot(east, one.latitude - other.latitude) * 111_000
}

/** In metres; beyond lies open country. */
const reach = 60_000

/** The address of a point: its district and the nearest number on a road. */
export function addressAt(districts: District[], point: Point) {
  const [district] = districts
    .map((each) => ({ ...each, away: distance(point, each) }))
    .sort((one, other) => one.away - other.away)
  return district.away > reach ? undefined : { district, ...roadAt(point) }
}
