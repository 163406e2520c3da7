/*
 * Builds, compares, sorts and names reminders of two kinds: an offered one, whose value is an
 * option's code, and a time of the user's own. The type decides how `value` is read, so it is
 * checked before two values are compared.
 */
import type { Option } from '@/api/base'
import type { RemindNode } from '@/api/schedule-record'
import { formatDate } from '@/utils/filters'

/**
 * Sorting subtracts these numbers, so the offered kind has to keep the lower one.
 */
const [offered, chosen] = [1, 2] as const

export const preset = (value: number): RemindNode => ({ type: offered, value })
export const ownTime = (value: string): RemindNode => ({ type: chosen, value })
export const isOwnTime = ({ type }: RemindNode) => type === chosen

/** Times count to the minute. */
export const minuteOf = ({ value }: RemindNode) => formatDate(value, 'YYYY-MM-DD HH:mm')

export const isSame = (one: RemindNode, other: RemindNode) =>
  one.type === other.type &&
  (isOwnTime(one) ? minuteOf(one) === minuteOf(other) : Number(one.value) === Number(other.value))

/** Offered ones first, by their code, then the user's own, by their time. */
export const inOrder = (nodes: RemindNode[]) =>
  [...nodes].sort(
    (one, other) =>
      one.type - other.type ||
      (isOwnTime(one)
        ? minuteOf(one).localeCompare(minuteOf(other))
        : Number(one.value) - Number(other.value)),
  )

export function reminderText(nodes: RemindNode[], options: Option[] = []): string {
  // The loose comparison matches a code whether it is held as a number or as text. A code without
  // an option gives an empty name, which still takes its place between the separators.
  const nameOf = ({ value }: RemindNode) => options.find(({ code }) => code == value)?.name ?? ''
  return nodes.map((node) => (isOwnTime(node) ? minuteOf(node) : nameOf(node))).join('、')
}
