import type { Point } from './cities.ts'

/** The main roads run along a grid, in degrees. */
export const grid = { longitude: 0.0116, latitude: 0.01 }

const names =
  '建国 解放 中山 人民 和平 长江 黄河 学院 文化 体育 延安 庆春 环城 天目 湖滨 古翠 丰潭 教工 曙光 凯旋 新华 江晖 春晓 时代 滨盛 金鸡 望江 清泰 钱江 文晖'.split(
    ' ',
  )

/** Roads from west to east are 路, those from south to north 街. */
export const roadName = (index: number, kind: '路' | '街') =>
  names[(index * 7 + (kind === '街' ? 13 : 0)) % names.length] + kind

/** The nearest house number on the nearest main road, and where it stands. */
export function roadAt({ longitude, latitude }: Point) {
  const across = longitude / grid.longitude
  const up = latitude / grid.latitude
  const isStreet = Math.abs(across - Math.round(across)) < Math.abs(up - Math.round(up))
  const [road, along] = isStreet ? [Math.round(across), up] : [Math.round(up), across]
  const fixed = (value: number) => Number(value.toFixed(6))
  return {
    street: roadName(road, isStreet ? '街' : '路'),
    number: `${1 + Math.floor((along % 10) * 40)}号`,
    longitude: fixed(isStreet ? road * grid.longitude : longitude),
    latitude: fixed(isStreet ? latitude : road * grid.latitude),
  }
}
