interface Box {
  top: number
  left: number
  width: number
  height: number
}

/**
 * Where the actions stand by their message, in px within the page: above it, or below where there is no room. The ends
 * of a tall one may be out of sight, so there they stand by the finger.
 */
export function placeActions(
  target: Box,
  finger: number,
  box: Pick<Box, 'width' | 'height'>,
  pageWidth: number,
) {
  const margin = 44
  const isTall = target.height > 2 * box.height + margin
  const [top, bottom] = isTall ? [finger, finger] : [target.top, target.top + target.height]
  const isBelow = top < box.height + margin
  const left = target.left + (target.width - box.width) / 2
  const farthest = pageWidth - box.width
  return {
    arrow: isBelow ? ('top' as const) : ('bottom' as const),
    top: isBelow ? bottom + 15 : top - box.height - 15,
    left: left < 0 ? 20 : left >= farthest ? farthest - 20 : left,
    arrowTop: isBelow ? bottom - 8 : top - 18,
    arrowLeft: target.left + target.width / 2 - 12,
  }
}
