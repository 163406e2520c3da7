export interface RingPoint {
  name: string
  value: number
}

const palette = ['#417ff9', '#2bcc63', '#13c2c2', '#facc14', '#8543e0', '#3436c7', '#f5903d', '#fa3131']
export const sliceColour = (index: number) => palette[index % palette.length]

/** From the ring's centre, in px. */
const labelDistance = 90
const lowest = 104
const lineHeight = 16

/** Moves the labels of one side apart where they would stand on each other. */
function spread(labels: { y: number }[]) {
  const order = labels.toSorted((one, other) => one.y - other.y)
  order.reduce((above, label) => (label.y = Math.max(label.y, above + lineHeight)), -Infinity)
  order.reduceRight((below, label) => (label.y = Math.min(label.y, below - lineHeight)), lowest + lineHeight)
}

/** The parts of a ring in percent, clockwise, each with the place of its name. */
export function ringSlices(points: RingPoint[]) {
  const values = points.map(({ value }) => Math.max(value, 0))
  const total = values.reduce((sum, value) => sum + value, 0)
  let end = 0
  const slices = points
    .map(({ name }, index) => {
      const share = (values[index] / total) * 100
      const start = end
      end += share
      const middle = ((start + share / 2) / 50) * Math.PI
      const isRight = Math.cos(middle) >= 0
      return { name, colour: sliceColour(index), share, start, isRight, y: Math.sin(middle) * labelDistance }
    })
    .filter(({ share }) => share > 0)
  spread(slices.filter(({ isRight }) => isRight))
  spread(slices.filter(({ isRight }) => !isRight))
  return slices.map((slice) => {
    const x = Math.sqrt(Math.max(labelDistance ** 2 - slice.y ** 2, 0))
    return { ...slice, x: slice.isRight ? x : -x }
  })
}
