import { onScopeDispose, shallowRef } from 'vue'
import { getSystemInfo } from '@/platform/device'
import { useSwipe } from '@/zu/carousel-view/use-swipe'
import { cssSize } from '@/zu/style-helpers'

const settling = 300

/** In rpx. */
export interface FoldMeasures {
  /** The folded height, and the whole one. */
  strip: number
  grid: number
  /** From one row's top to the next. */
  lift: number
  /** How far a finger has to pull before the month unfolds; pushing it up takes half a row. */
  pull: number
}

interface Shape {
  height: number
  /** Below 0 the month stands above the calendar's top. */
  offset: number
}

interface Elements {
  body: HTMLElement
  month: HTMLElement
  watermark: HTMLElement | null
}

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/** Folds a calendar between one row of the month and all of it; a move of the finger renders nothing. */
export function useFold(
  elements: () => Elements,
  row: () => number,
  { strip, grid, lift, pull }: FoldMeasures,
) {
  const folded = shallowRef(true)
  /** Under the finger or on its way to rest. */
  const moving = shallowRef(false)
  let rest: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(rest))

  const resting = (): Shape =>
    folded.value ? { height: strip, offset: -row() * lift } : { height: grid, offset: 0 }

  let shape: Shape
  /** In px. */
  let rpx = 0

  function take(next: Shape, duration = 0) {
    shape = next
    const { body, month, watermark } = elements()
    for (const part of [body, month, watermark])
      part?.style.setProperty('transition-duration', `${duration}ms`)
    body.style.height = cssSize(`${next.height}rpx`)
    month.style.translate = `0 ${cssSize(`${next.offset}rpx`)}`
    watermark?.style.setProperty('opacity', String(1 - (grid - next.height) / (grid - strip)))
  }

  /** Stops where the calendar is seen now. */
  function hold() {
    clearTimeout(rest)
    rpx = getSystemInfo().windowWidth / 750
    const { body, month } = elements()
    const { top, height } = body.getBoundingClientRect()
    const offset = month.getBoundingClientRect().top - top
    take(moving.value ? { height: height / rpx, offset: offset / rpx } : resting())
    moving.value = true
  }

  function settle(fold: boolean) {
    folded.value = fold
    take(resting(), settling)
    rest = setTimeout(() => (moving.value = false), settling)
  }

  /** Whether the finger has just turned it; a tap that slipped a little is both a pull and a tap. */
  let turned = false

  function toggle() {
    if (turned && moving.value) return
    hold()
    // The transition begins at what has been laid out.
    void elements().body.clientHeight
    turned = false
    settle(!folded.value)
  }

  let base: Shape
  let start = 0
  let previous = 0
  let downwards = false

  const handlers = useSwipe('y', {
    start() {
      hold()
      base = shape
      start = previous = 0
    },
    move(position) {
      const distance = Math.floor(position - start)
      if (distance > 0 ? distance < previous : distance > previous) {
        // The finger turned back: it goes on from here, however far beyond the end it was.
        base = shape
        start = position
        previous = 0
        return
      }
      previous = distance
      downwards = distance > 0
      take({
        height: clamp(base.height + distance / rpx, strip, grid),
        offset: clamp(base.offset + distance / rpx, -row() * lift, 0),
      })
    },
    end() {
      const fold = downwards ? shape.height <= strip + pull : shape.height < grid - strip / 2
      turned = fold !== folded.value
      settle(fold)
    },
  })

  return { folded, moving, toggle, handlers }
}
