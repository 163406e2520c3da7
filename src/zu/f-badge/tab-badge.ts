import type { CSSProperties } from 'vue'

interface Placed {
  value?: number
  isDot?: boolean
  position?: CSSProperties
}

/** The badge of a tab record: its number alone, or with how to draw it. */
export type TabBadge = number | string | Placed

/** A record's badge as the properties of `f-badge`. */
export function badgeProps(badge: TabBadge = 0, place: CSSProperties) {
  const {
    value = 0,
    isDot,
    position = place,
  }: Placed = typeof badge === 'object' ? badge : { value: Number(badge) }
  return { number: value, dot: isDot, position }
}
