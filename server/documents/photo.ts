import { crc32, deflateSync } from 'node:zlib'

const [width, height] = [300, 400]

/** A building site on a clear day, drawn as a PNG; the seed moves its houses. */
export function photo(seed: number) {
  const houses = [0, 1, 2, 3].map((index) => ({
    left: 20 + index * 70,
    right: 75 + index * 70,
    top: 100 + ((seed * 37 + index * 83) % 5) * 25,
    shade: 120 + ((seed + index) % 4) * 25,
  }))
  const rows = Array.from({ length: height }, (_, y) => {
    const row = Buffer.alloc(1 + width * 3)
    for (let x = 0; x < width; x++) row.set(colourAt(x, y, houses), 1 + x * 3)
    return row
  })
  const size = Buffer.alloc(13)
  size.writeUInt32BE(width)
  size.writeUInt32BE(height, 4)
  // Eight bits for each of red, green and blue.
  size.set([8, 2], 8)
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', size),
    chunk('IDAT', deflateSync(Buffer.concat(rows))),
    chunk('IEND', Buffer.alloc(0)),
  ])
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

function chunk(type: string, data: Buffer) {
  const length = Buffer.alloc(4)
  length.writeUInt32BE(data.length)
  const body = Buffer.concat([Buffer.from(type), data])
  const sum = Buffer.alloc(4)
  sum.writeUInt32BE(crc32(body))
  return Buffer.concat([length, body, sum])
}
