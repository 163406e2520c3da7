export interface RingPoint {
  name: string
  value: number
}

const palette = ['#417ff9', '#2bcc63', '#13c2c2', '#facc14', '#8543e0', '#3436c7', '#f5903d', '#fa3131']
export const sliceColour = (index: number) => palette[index % palette.length]

/** Around the ring's centre, in px. */
const labelDistance = 90
const lowest = 104
const lineHeight = 16

/** The heights of one side's labels, moved apart where they would stand on each other. */
function spread(heights: number[]): number[] {
  const places = new Map<number, number>()
  const order = heights.map((_, index) => index).sort((one, other) => heights[one] - heights[other])
  let above = -Infinity
  for (const index of order) places.set(index, (above = Math.max(heights[index], above + lineHeight)))
  let below = lowest + lineHeight
  for (const index of order.reverse())
    places.set(index, (below = Math.min(places.get(index)!, below - lineHeight)))
  return heights.map((_, index) => places.get(index)!)
}

/** The parts of a ring in percent, clockwise, each with the place of its name. */
export function ringSlices(points: RingPoint[]) {
  const total = points.reduce((sum, { value }) => sum + Math.max(value, 0), 0)
  let end = 0
  const slices = points
    .map(({ name, value }, index) => {
      const share = total && (Math.max(value, 0) / total) * 100
      const start = end
      end += share
      const angle = ((start + share / 2) / 50) * Math.PI
      return { name, colour: sliceColour(index), share, start, isRight: Math.cos(angle) >= 0, y: Math.sin(angle) * labelDistance }
    })
    .filter(({ share }) => share)
  const heights = new Map(
    [true, false].flatMap((isRight) => {
      const side = slices.filter((slice) => slice.isRight === isRight)
      const places = spread(side.map(({ y }) => y))
      return side.map((slice, index) => [slice, places[index]] as const)
    }),
  )
  return slices.map((slice) => {
    const y = heights.get(slice)!
    const x = Math.sqrt(Math.max(labelDistance ** 2 - y ** 2, 0))
    return { ...slice, y, x: slice.isRight ? x : -x }
  })
}
