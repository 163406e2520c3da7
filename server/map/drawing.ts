import { distance, type Point } from './cities.ts'
import { grid, roadName } from './roads.ts'

export interface Label extends Point {
  name: string
}

/** What is to be drawn, in pixels of the whole world at this zoom. */
interface View {
  zoom: number
  left: number
  top: number
  width: number
  height: number
}

export const tileSize = 256
const labelWidth = 120
const worldSize = (zoom: number) => tileSize * 2 ** zoom

export function pixelOf({ longitude, latitude }: Point, zoom: number) {
  const sine = Math.sin((latitude * Math.PI) / 180)
  const down = 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)
  return { x: ((longitude + 180) / 360) * worldSize(zoom), y: down * worldSize(zoom) }
}

function pointAt(x: number, y: number, zoom: number): Point {
  const down = Math.PI * (1 - (2 * y) / worldSize(zoom))
  return {
    longitude: (x / worldSize(zoom)) * 360 - 180,
    latitude: (Math.atan(Math.sinh(down)) * 180) / Math.PI,
  }
}

/** Leaves out the labels that would lie upon an earlier one. */
export function apart(labels: Label[], zoom: number): Label[] {
  const lineHeight = 24
  const lines = new Map<number, { x: number; y: number; half: number }[]>()
  return labels.filter((label) => {
    const { x, y } = pixelOf(label, zoom)
    const half = label.name.length * 6 + 4
    const line = Math.floor(y / lineHeight)
    const near = [line - 1, line, line + 1].flatMap((index) => lines.get(index) ?? [])
    if (near.some((each) => Math.abs(each.x - x) < each.half + half && Math.abs(each.y - y) < lineHeight))
      return false
    lines.set(line, [...(lines.get(line) ?? []), { x, y, half }])
    return true
  })
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)

/** The same number below 100 for the same piece of land, whichever picture shows it. */
const chance = (column: number, row: number) => Math.abs((column * 73_856_093) ^ (row * 19_349_663)) % 100

const colours = { land: '#f4f3ef', water: '#cfe3f5', park: '#dcebd3', house: '#e9e6de', edge: '#e3dfd3' }

/** Between the main roads, a block is built over, or it is a park or a lake. */
function landOf(column: number, row: number) {
  const number = chance(column, row)
  if (number < 4) return colours.water
  return number < 14 ? colours.park : colours.land
}

/** So many lanes and houses stand between two main roads. */
const lanes = 4
const houses = 24

type Place = (column: number, row: number) => { x: number; y: number }

/** The town between the given roads: blocks, houses, lanes and named roads, the more of it the closer it is. */
function drawTown({ zoom, width, height }: View, northWest: Point, southEast: Point, corner: Place) {
  const inSight = (parts: number) => ({
    columns: range(
      Math.floor((northWest.longitude / grid.longitude) * parts) - 1,
      Math.ceil((southEast.longitude / grid.longitude) * parts),
    ),
    rows: range(
      Math.floor((southEast.latitude / grid.latitude) * parts) - 1,
      Math.ceil((northWest.latitude / grid.latitude) * parts),
    ),
  })
  const pieces = (parts: number, draw: (column: number, row: number) => string) => {
    const { columns, rows } = inSight(parts)
    return columns.flatMap((column) => rows.map((row) => draw(column, row))).join('')
  }
  const box = (column: number, row: number, parts: number, size: [number, number], fill: string) => {
    const from = corner(column / parts, (row + size[1]) / parts)
    const to = corner((column + size[0]) / parts, row / parts)
    return `<rect x="${from.x}" y="${from.y}" width="${to.x - from.x}" height="${to.y - from.y}" fill="${fill}"/>`
  }
  const lines = (parts: number) => {
    const { columns, rows } = inSight(parts)
    return [
      ...columns.map((column) => `M${corner(column / parts, 0).x} 0V${height}`),
      ...rows.map((row) => `M0 ${corner(0, row / parts).y}H${width}`),
    ].join('')
  }
  const stroke = (path: string, colour: string, thickness: number) =>
    `<path d="${path}" stroke="${colour}" stroke-width="${thickness}"/>`

  const house = (column: number, row: number) => {
    const block = landOf(Math.floor(column / houses), Math.floor(row / houses))
    const number = chance(column, row)
    if (block !== colours.land || number < 25) return ''
    const size: [number, number] = [0.45 + (number % 7) / 20, 0.45 + (number % 5) / 14]
    return box(column + 0.15, row + 0.15, houses, size, colours.house)
  }
  // A road is named again and again as it grows longer.
  const parts = 2 ** Math.max(0, zoom - 15)
  const names = pieces(parts, (column, row) => {
    const road = corner((column + 0.5) / parts, row / parts)
    const street = corner(column / parts, (row + 0.5) / parts)
    return (
      (row % parts ? '' : `<text x="${road.x}" y="${road.y + 4}">${roadName(row / parts, '路')}</text>`) +
      (column % parts
        ? ''
        : `<text x="${street.x}" y="${street.y}" writing-mode="tb">${roadName(column / parts, '街')}</text>`)
    )
  })
  const closeness = Math.max(0, zoom - 16)
  const breadth = zoom > 13 ? 14 + closeness * 5 : 5
  return `${pieces(1, (column, row) => box(column, row, 1, [1, 1], landOf(column, row)))}
    ${zoom > 15 ? pieces(houses, house) : ''}
    ${zoom > 13 ? stroke(lines(lanes), '#fff', 3 + closeness * 3) : ''}
    ${stroke(lines(1), colours.edge, breadth)}${stroke(lines(1), '#fff', breadth - (zoom > 13 ? 3 : 2))}
    ${zoom > 13 ? `<g fill="#9ea2ae">${names}</g>` : ''}`
}

/** Far away, motorways join each city to its neighbours. */
function drawCountry(cities: Label[], place: (point: Point) => { x: number; y: number }) {
  const roads = cities.flatMap((city) => {
    const from = place(city)
    return cities
      .toSorted((one, other) => distance(city, one) - distance(city, other))
      .slice(1, 4)
      .map(place)
      .map((to) => `M${from.x} ${from.y}L${to.x} ${to.y}`)
  })
  const path = roads.join('')
  return `<path d="${path}" stroke="${colours.edge}" stroke-width="4"/><path d="${path}" stroke="#fff" stroke-width="2"/>`
}

/** From this zoom on, a town has roads. */
export const townZoom = 12

/** Draws a simple map with labels, and something more upon it. */
export function drawMap(view: View, labels: Label[] = [], rest = '') {
  const { zoom, left, top, width, height } = view
  const place = (point: Point) => {
    const { x, y } = pixelOf(point, zoom)
    return { x: Math.round(x - left), y: Math.round(y - top) }
  }
  const corner: Place = (column, row) =>
    place({ longitude: column * grid.longitude, latitude: row * grid.latitude })
  const corners = [pointAt(left, top, zoom), pointAt(left + width, top + height, zoom)] as const

  // A label that begins in the next picture goes on in this one.
  const isNear = ({ x, y }: { x: number; y: number }) =>
    x > -labelWidth && x < width + labelWidth && y > -30 && y < height + 30
  const spots = labels.map((label) => {
    const { x, y } = place(label)
    if (!isNear({ x, y })) return ''
    return `<circle cx="${x}" cy="${y}" r="4" fill="#417ff9" stroke="#fff" stroke-width="1.5"/>
      <text x="${x}" y="${y + 18}" fill="#28314b">${label.name}</text>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    font-family="PingFang SC, Noto Sans CJK SC, sans-serif" font-size="11" text-anchor="middle">
    <rect width="100%" height="100%" fill="${colours.land}"/>
    ${zoom < townZoom ? drawCountry(labels, place) : drawTown(view, ...corners, corner)}
    <g paint-order="stroke" stroke="#fff" stroke-width="3">${spots.join('')}</g>${rest}
  </svg>`
}
