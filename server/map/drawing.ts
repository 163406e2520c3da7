import type { Point } from './cities.ts'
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

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)

/** The same number below 100 for the same block, whichever picture shows it. */
const chance = (column: number, row: number) => Math.abs((column * 73_856_093) ^ (row * 19_349_663)) % 100

const fillOf = (column: number, row: number) => {
  const number = chance(column, row)
  if (number < 4) return '#cfe3f5'
  return number < 14 ? '#dcebd3' : undefined
}

/** Draws a simple map: blocks, some of them parks and lakes, between named roads, with labels. */
export function drawMap({ zoom, left, top, width, height }: View, labels: Label[] = [], rest = '') {
  // From far away only every so many roads are seen.
  const every = 2 ** Math.max(0, 13 - zoom)
  const step = { longitude: grid.longitude * every, latitude: grid.latitude * every }
  const northWest = pointAt(left, top, zoom)
  const southEast = pointAt(left + width, top + height, zoom)
  const columns = range(
    Math.floor(northWest.longitude / step.longitude) - 1,
    Math.ceil(southEast.longitude / step.longitude) + 1,
  )
  const rows = range(
    Math.floor(southEast.latitude / step.latitude) - 1,
    Math.ceil(northWest.latitude / step.latitude) + 1,
  )
  const place = (longitude: number, latitude: number) => {
    const { x, y } = pixelOf({ longitude, latitude }, zoom)
    return { x: Math.round(x - left), y: Math.round(y - top) }
  }
  const corner = (column: number, row: number) => place(column * step.longitude, row * step.latitude)

  const blocks = columns.flatMap((column) =>
    rows.map((row) => {
      const fill = fillOf(column, row)
      const from = corner(column, row + 1)
      const to = corner(column + 1, row)
      return fill
        ? `<rect x="${from.x}" y="${from.y}" width="${to.x - from.x}" height="${to.y - from.y}" fill="${fill}"/>`
        : ''
    }),
  )
  const streets = columns.map((column) => `M${corner(column, 0).x} 0V${height}`)
  const roads = rows.map((row) => `M0 ${corner(0, row).y}H${width}`)
  const lanes = [0.25, 0.5, 0.75].flatMap((part) => [
    ...columns.map((column) => `M${corner(column + part, 0).x} 0V${height}`),
    ...rows.map((row) => `M0 ${corner(0, row + part).y}H${width}`),
  ])
  const names = columns.flatMap((column) =>
    rows.map((row) => {
      const street = corner(column, row + 0.5)
      const road = corner(column + 0.5, row)
      return `<text x="${road.x}" y="${road.y + 4}">${roadName(row, '路')}</text>
        <text x="${street.x}" y="${street.y}" writing-mode="tb">${roadName(column, '街')}</text>`
    }),
  )
  // A label that begins in the next picture goes on in this one.
  const isNear = ({ x, y }: { x: number; y: number }) =>
    x > -labelWidth && x < width + labelWidth && y > -30 && y < height + 30
  const spots = labels.map((label) => {
    const { x, y } = place(label.longitude, label.latitude)
    if (!isNear({ x, y })) return ''
    return `<circle cx="${x}" cy="${y}" r="4" fill="#417ff9" stroke="#fff" stroke-width="1.5"/>
      <text x="${x}" y="${y + 18}" fill="#28314b">${label.name}</text>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"
    font-family="PingFang SC, Noto Sans CJK SC, sans-serif" font-size="11" text-anchor="middle">
    <rect width="100%" height="100%" fill="#f4f3ef"/>${blocks.join('')}
    ${zoom > 13 ? `<path d="${lanes.join('')}" stroke="#fff" stroke-width="3"/>` : ''}
    <path d="${[...streets, ...roads].join('')}" stroke="#e3dfd3" stroke-width="${zoom > 13 ? 14 : 6}"/>
    <path d="${[...streets, ...roads].join('')}" stroke="#fff" stroke-width="${zoom > 13 ? 11 : 4}"/>
    <g fill="#9ea2ae">${zoom > 13 ? names.join('') : ''}</g>
    <g paint-order="stroke" stroke="#fff" stroke-width="3">${spots.join('')}</g>${rest}
  </svg>`
}
