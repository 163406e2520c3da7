const frames = 5

/** The moments of the strip's frames in ms, for a video of so many seconds. */
export function frameMoments(duration: number) {
  const step = Math.ceil((duration * 1000) / frames)
  return Array.from({ length: frames }, (_, index) => index * step)
}

/** Up to here, in px, the thumb stays on the first frame. */
const start = 27

/** The moment under the thumb in ms; the end of its way is the last frame. */
export const momentAt = (offset: number, end: number, duration: number) =>
  Math.max(0, Math.round(((offset - start) / (end - start)) * duration * 1000))
