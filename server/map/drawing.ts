import { roadName, roadsBefore, roadZoom, type Point } from './roads.ts'

/** What is to be drawn, in pixels of the whole world at this zoom. */
interface View {
  zoom: number
  left: number
  top: number
  width: number
  height: number
}

export interface Label extends Point {
  name: string
}

export const tileSize = 256

/** The distance between two main roads, in pixels. */
const blockSize = (zoom: number) => tileSize * 2 ** (zoom - roadZoom)

export function pixelOf(point: Point, zoom: number) {
  const { x, y } = roadsBefore(point)
  return { x: x * blockSize(zoom), y: y * blockSize(zoom) }
}

const houses = `<path fill="#e9e6de" d="M14 16h40v30H14zM74 12h28v40H74zM118 18h52v28h-52zM196 14h42v44h-42z
  M12 76h30v44H12zM66 72h46v34H66zM134 70h32v46h-32zM192 84h46v30h-46zM16 142h48v32H16zM84 136h34v46H84z
  M140 140h50v30h-50zM208 138h32v42h-32zM18 204h32v36H18zM72 206h50v30H72zM146 196h36v44h-36zM202 206h38v32h-38z"/>`

/** A lake, a park or a part of the town, whichever picture shows the block. */
function landOf(column: number, row: number) {
  const chance = Math.abs((column * 73_856_093) ^ (row * 19_349_663)) % 100
  if (chance < 4) return '#cfe3f5'
  return chance < 14 ? '#dcebd3' : 'url(#town)'
}

/** The names in sight, but none on top of an earlier one. */
function drawLabels({ zoom, left, top, width, height }: View, labels: Label[]) {
  const near = labels
    .map((label) => {
      const { x, y } = pixelOf(label, zoom)
      return { name: label.name, x: Math.round(x - left), y: Math.round(y - top) }
    })
    // The next picture goes on with a name, so both must know what stands in its way.
    .filter(({ x, y }) => x > -400 && x < width + 400 && y > -80 && y < height + 80)
  return near
    .filter(({ x, y }, index) =>
      near.slice(0, index).every((other) => Math.abs(other.x - x) > 180 || Math.abs(other.y - y) > 24),
    )
    .map(
      ({ name, x, y }) =>
        `<circle cx="${x}" cy="${y}" r="4" fill="#417ff9"/><text x="${x}" y="${y + 18}">${name}</text>`,
    )
    .join('')
}

/** A simple map, and the pin of one place. */
export function drawMap(view: View, labels: Label[], pin = '') {
  const { zoom, left, top, width, height } = view
  // Far away, a few of the roads are enough.
  const block = Math.max(64, blockSize(zoom))
  const road = Math.max(2, (zoom - 12) * 3)
  let blocks = ''
  let names = ''
  for (let row = Math.floor(top / block); row * block <= top + height; row++)
    for (let column = Math.floor(left / block); column * block <= left + width; column++) {
      const [x, y] = [column * block - left, row * block - top]
      const land = zoom > 12 ? landOf(column, row) : 'url(#town)'
      blocks += `<rect x="${x + road / 2}" y="${y + road / 2}" width="${block - road}" height="${block - road}" fill="${land}"/>`
      names += `<text x="${x + 128}" y="${y + 4}">${roadName(row, '路')}</text>
        <text x="${x}" y="${y + 128}" writing-mode="tb">${roadName(column, '街')}</text>`
    }
  const isClose = zoom >= roadZoom
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"
    font-family="PingFang SC, Noto Sans CJK SC, sans-serif" font-size="11" text-anchor="middle">
    <pattern id="town" width="${tileSize}" height="${tileSize}" patternUnits="userSpaceOnUse">
      <rect width="100%" height="100%" fill="#f4f3ef"/>${isClose ? houses : ''}</pattern>
    <rect width="100%" height="100%" fill="#fff"/>${blocks}${isClose ? `<g fill="#9ea2ae">${names}</g>` : ''}
    <g fill="#28314b" paint-order="stroke" stroke="#fff" stroke-width="3">${drawLabels(view, labels)}</g>${pin}
  </svg>`
}
