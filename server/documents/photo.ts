import { png } from './png.ts'

const [width, height] = [300, 400]

/** A building site on a clear day, drawn as a PNG; the seed moves its houses. */
export function photo(seed: number) {
  const houses = [0, 1, 2, 3].map((index) => ({
    left: 20 + index * 70,
    right: 75 + index * 70,
    top: 100 + ((seed * 37 + index * 83) % 5) * 25,
    shade: 120 + ((seed + index) % 4) * 25,
  }))
  return png(width, height, (x, y) => colourAt(x, y, houses))
}

interface House {
  left: number
  right: number
  top: number
  shade: number
}

function colourAt(x: number, y: number, houses: House[]): number[] {
  if (y > 320) return [150, 130, 100]
  const house = houses.find(({ left, right, top }) => x >= left && x < right && y >= top)
  if (!house) return [150 + y / 4, 190 + y / 6, 235]
  const isWindow = (x - house.left) % 18 > 8 && (y - house.top) % 24 > 11
  return isWindow ? [70, 90, 120] : [house.shade + 20, house.shade + 10, house.shade]
}
