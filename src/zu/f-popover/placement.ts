export type Placement = 'top-start' | 'top' | 'top-end' | 'bottom-start' | 'bottom' | 'bottom-end'
type Side = 'top' | 'bottom'
type Align = 'start' | 'middle' | 'end'

interface Boxes {
  frame: DOMRect
  element: DOMRect
  list: { width: number; height: number }
}

/**
 * Where a list stands beside its element, in px within the frame. Without room on its side it takes the other.
 * In the corner, the element counts as if it stood there.
 */
export function placeList({ frame, element, list }: Boxes, placement: Placement, corner = false) {
  const gap = (20 / 750) * frame.width
  const top = corner ? 0 : element.top - frame.top
  const tops = { top: top - list.height - gap, bottom: top + element.height + gap }
  const fits = { top: tops.top >= 0, bottom: tops.bottom + list.height <= frame.height }
  const [wanted, align = 'middle'] = placement.split('-') as [Side, Align?]
  const other = wanted === 'top' ? 'bottom' : 'top'
  const side = !fits[wanted] && fits[other] ? other : wanted

  const left = corner ? 0 : element.left - frame.left
  const right = corner ? frame.width : element.right - frame.left
  const lefts = {
    start: left,
    middle: left + (element.width - list.width) / 2,
    end: right - list.width,
  }
  const farthest = frame.width - list.width
  return {
    side,
    align,
    top: tops[side],
    left: lefts[align] < 0 ? gap : lefts[align] > farthest ? farthest - gap : lefts[align],
  }
}
