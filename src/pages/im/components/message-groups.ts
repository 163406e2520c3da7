import type { MessageRecord } from '@/api/chat-record'

/** Messages that stand under one time. */
export interface MessageGroup {
  id: MessageRecord['id']
  /** Oldest first. */
  rows: MessageRecord[]
}

/** Seconds between a group's first and last message. */
const span = 300

const groupOf = (row: MessageRecord): MessageGroup => ({ id: row.id, rows: [row] })

/** Puts older messages, the oldest first, before the groups. What already stands keeps its place and its time. */
export function withOlder(groups: MessageGroup[], rows: MessageRecord[]): MessageGroup[] {
  const older: MessageGroup[] = []
  let first = groups.at(0)
  for (const row of [...rows].reverse()) {
    if (first && first.rows.at(-1)!.time - row.time < span) first = { ...first, rows: [row, ...first.rows] }
    else {
      if (first) older.unshift(first)
      first = groupOf(row)
    }
  }
  return first ? [first, ...older, ...groups.slice(1)] : []
}

export function withNewest(groups: MessageGroup[], row: MessageRecord): MessageGroup[] {
  const last = groups.at(-1)
  if (!last || row.time - last.rows[0].time >= span) return [...groups, groupOf(row)]
  return [...groups.slice(0, -1), { ...last, rows: [...last.rows, row] }]
}

export function without(groups: MessageGroup[], removed: MessageRecord): MessageGroup[] {
  return groups
    .map((group) =>
      group.rows.includes(removed) ? { ...group, rows: group.rows.filter((row) => row !== removed) } : group,
    )
    .filter(({ rows }) => rows.length)
}
