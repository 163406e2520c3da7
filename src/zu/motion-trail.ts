/** Milliseconds of a motion that tell its speed. */
const recent = 100

/** What a finger leaves behind, to tell how fast it was when it left. */
export function motionTrail() {
  let trail: { place: number; time: number }[] = []
  const recentTo = (now: number) => trail.filter(({ time }) => now - time < recent)

  return {
    clear: () => void (trail = []),
    add: (place: number, time: number) => void (trail = [...recentTo(time), { place, time }]),
    /** Per millisecond, 0 when the finger rested before it left. */
    speed(now: number) {
      const [first, ...later] = recentTo(now)
      const last = later.at(-1)
      return last ? (last.place - first.place) / (now - first.time) : 0
    },
  }
}
