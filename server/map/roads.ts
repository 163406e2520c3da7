/** In degrees, as Chinese maps draw them. */
export interface Point {
  longitude: number
  latitude: number
}

/** The main roads run along the edges of the tiles of this zoom, about a kilometre apart. */
export const roadZoom = 15
const roads = 2 ** roadZoom
const radian = Math.PI / 180

/** How many roads lie west and north of a point. */
export const roadsBefore = ({ longitude, latitude }: Point) => ({
  x: (longitude / 360 + 0.5) * roads,
  y: (0.5 - Math.asinh(Math.tan(latitude * radian)) / Math.PI / 2) * roads,
})

const pointAt = (x: number, y: number): Point => ({
  longitude: Number(((x / roads - 0.5) * 360).toFixed(6)),
  latitude: Number((Math.atan(Math.sinh((0.5 - y / roads) * Math.PI * 2)) / radian).toFixed(6)),
})

const names =
  '建国 解放 中山 人民 和平 长江 黄河 学院 文化 体育 延安 庆春 环城 天目 湖滨 古翠 教工 曙光 春晓'.split(' ')

/** Roads from west to east are 路, those from north to south 街. */
export const roadName = (index: number, kind: '路' | '街') => names[(index * 7) % names.length] + kind

/** The address on the nearest main road. */
export function roadAt(point: Point) {
  const { x, y } = roadsBefore(point)
  const [column, row] = [Math.round(x), Math.round(y)]
  const isStreet = Math.abs(x - column) < Math.abs(y - row)
  return {
    street: isStreet ? roadName(column, '街') : roadName(row, '路'),
    number: `${1 + Math.floor(((isStreet ? y : x) % 10) * 40)}号`,
    ...(isStreet ? pointAt(column, y) : pointAt(x, row)),
  }
}

/** In metres. */
export function distance(one: Point, other: Point) {
  const east = (one.longitude - other.longitude) * Math.cos(one.latitude * radian)
  return Math.hypot(east, one.latitude - other.latitude) * 111_000
}
