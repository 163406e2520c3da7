import { png } from './png.ts'

const [width, height] = [300, 400]

/** A photograph as a PNG. Its file's name tells what it shows: mostly a building site, whose houses the seed moves. */
export function photo(filename: string, seed: number) {
  if (filename.includes('记录')) return png(width, height, paymentAt)
  if (/副本|单|页/.test(filename)) return png(width, height, pageAt)
  const houses = [0, 1, 2, 3].map((index) => ({
    left: 20 + index * 70,
    right: 75 + index * 70,
    top: 100 + ((seed * 37 + index * 83) % 5) * 25,
    shade: 120 + ((seed + index) % 4) * 25,
  }))
  return png(width, height, (x, y) => siteAt(x, y, houses))
}

interface House {
  left: number
  right: number
  top: number
  shade: number
}

function siteAt(x: number, y: number, houses: House[]): number[] {
  if (y > 320) return [150, 130, 100]
  const house = houses.find(({ left, right, top }) => x >= left && x < right && y >= top)
  if (!house) return [150 + y / 4, 190 + y / 6, 235]
  const isWindow = (x - house.left) % 18 > 8 && (y - house.top) % 24 > 11
  return isWindow ? [70, 90, 120] : [house.shade + 20, house.shade + 10, house.shade]
}

const white = [255, 255, 255]
const grey = [190, 194, 204]
const dark = [60, 66, 80]
const green = [43, 204, 99]
const red = [220, 50, 50]
const wood = [120, 110, 100]

/** As a phone shows it: a tick, the sum, and a line for each detail. */
function paymentAt(x: number, y: number): number[] {
  const [across, down] = [x - 150, y - 90]
  if (across ** 2 + down ** 2 < 36 ** 2) {
    const isTick = Math.abs(across) < 18 && Math.abs(down - (across < -5 ? across + 15 : 5 - across)) < 5
    return isTick ? white : green
  }
  if (y > 150 && y < 172) return Math.abs(across) < 55 ? dark : white
  if (y < 215 || y % 32 > 9) return white
  if (x > 30 && x < 80) return grey
  return x > 110 + (y & 64) && x < 270 ? dark : white
}

/** A page on a table, with a title, text and a seal. */
function pageAt(x: number, y: number): number[] {
  if (x < 12 || x > 288 || y < 12 || y > 388) return wood
  const [across, down] = [x - 205, y - 310]
  const distance = Math.sqrt(across ** 2 + down ** 2)
  if (distance < 41) {
    const star = 10 - 5 * Math.sin(5 * Math.atan2(down, across))
    return distance < star || distance > 36 ? red : white
  }
  if (y > 45 && y < 60) return Math.abs(x - 150) < 60 ? dark : white
  return y > 85 && y < 350 && y % 16 < 5 && x > 40 && x < (y % 80 < 16 ? 150 : 260) ? grey : white
}
