import type { Seed } from '../firm.ts'
import { areaCodeOf, cityCentres, districtsOf, type District, type Point } from '../map/cities.ts'
import { roadAt } from '../map/roads.ts'

/** Somewhere on the map. */
export interface Place extends Point {
  id: number
  name: string
  address: string
  province: string
  city: string
  area: string
}

/** A public office of the directory. */
export interface Office extends Place {
  /** 1 police, 2 procuratorate, 3 court. */
  type: number
  contact: { id: number; name: string; phone: string }[]
}

declare module '../firm.ts' {
  interface Firm {
    districts: District[]
    offices: Office[]
    landmarks: Place[]
    /** The cities that somebody chose for the directory, the newest first, by person. */
    directoryCities: Map<number, string[]>
  }
}

const kinds = [
  { type: 1, office: '公安局', branches: '派出所', phones: ['值班电话', '户籍窗口', '刑侦大队'] },
  { type: 2, office: '人民检察院', branches: '', phones: ['案件管理中心', '控告申诉'] },
  { type: 3, office: '人民法院', branches: '人民法庭', phones: ['诉讼服务中心', '立案庭', '执行局'] },
]
/** The branches lie around a district's head office, a quarter turn apart. */
const sides = ['城东', '城北', '城西', '城南']

const landmarkNames = ['火车站', '市民中心', '图书馆', '会展中心', '第一人民医院', '仲裁委员会', '律师协会']

/** A place some hundred metres from its district's centre, on the nearest road. */
function placeIn({ province, city, name: area, longitude, latitude }: District, turn: number) {
  const beside = {
    longitude: longitude + 0.013 * Math.cos(turn),
    latitude: latitude + 0.013 * Math.sin(turn),
  }
  const { street, number, ...point } = roadAt(beside)
  return { province, city, area, address: `${area}${street}${number}`, ...point }
}

/** Counties and smaller cities have offices of their own, a city's districts have parts of the city's. */
function officeName({ city, name: area }: District, office: string) {
  if (!area.endsWith('区')) return `${area}${office}`
  return office === '公安局' ? `${city}${office}${area.slice(0, -1)}分局` : `${city}${area}${office}`
}

function districtOffices(district: District) {
  return kinds.flatMap(({ type, office, branches, phones }) => {
    const head = officeName(district, office)
    const around = branches ? sides : []
    return [
      { type, name: head, phones, ...placeIn(district, type * 2) },
      ...around.map((side, index) => ({
        type,
        name: head + side + branches,
        phones: phones.slice(0, 1),
        ...placeIn(district, type * 0.2 + (index * Math.PI) / 2),
      })),
    ]
  })
}

/** They are in the middle of the city. */
function cityOffices(centre: District) {
  const { city, province } = centre
  const court = city === province ? '高级' : '中级'
  return kinds.map(({ type, office, phones }) => ({
    type,
    name: `${city}${type === 3 ? court : ''}${office}`,
    phones,
    ...placeIn(centre, type * 2 + 1),
  }))
}

const numbered = <Row>(rows: Row[], first: number) =>
  rows.map((row, index) => ({ id: first + index, ...row }))

const seed: Seed = {
  districts: ({ places }) => districtsOf(places),
  offices({ districts }) {
    const offices = [...cityCentres(districts).flatMap(cityOffices), ...districts.flatMap(districtOffices)]
    return numbered(offices, 100_001).map(({ phones, ...office }, index) => ({
      ...office,
      contact: phones.map((name, line) => ({
        id: line + 1,
        name,
        phone: `${areaCodeOf(office.city)}-${55_500_000 + index * 10 + line}`,
      })),
    }))
  },
  landmarks({ districts }) {
    const landmarks = cityCentres(districts).flatMap((centre) =>
      landmarkNames.map((name, index) => ({
        ...placeIn(centre, index),
        name: centre.city.slice(0, -1) + name,
      })),
    )
    return numbered(landmarks, 900_001)
  },
  directoryCities: () => new Map(),
}
export default seed
