import type { CaseChange } from '@/api/case-record'
import { linesOf } from '@/components/kx-change-base-info/changes'

interface Mark {
  text: string
  changed: boolean
}

const compare = (text?: string | null, other?: string | null): Mark => ({
  text: text ?? '',
  changed: (text ?? '') !== (other ?? ''),
})

/** A side's people, parties or text, each compared as a whole with what stands in its place on the other side. */
function marksOf(side: CaseChange, other: CaseChange) {
  const others = linesOf(other)
  return linesOf(side).map(({ text, tag }, index) => ({
    text: compare(text, others[index]?.text),
    tag: compare(tag, others[index]?.tag),
  }))
}

/** The changes as they come, each with both sides; one without a second side is left out. */
export function changePairs(changes: CaseChange[]) {
  const keyOf = ({ label, create_time_text }: CaseChange) => `${label} ${create_time_text}`
  return [...new Set(changes.map(keyOf))].flatMap((key) => {
    const group = changes.filter((change) => keyOf(change) === key)
    const before = group.find(({ type }) => type === 1) ?? group[0]
    const after = group.find(({ type }) => type === 2) ?? group.at(1)
    if (!after) return []
    const sides = [
      { name: '变更前', marks: marksOf(before, after) },
      { name: '变更后', marks: marksOf(after, before) },
    ]
    return [{ key, label: before.label, time: before.create_time_text, sides }]
  })
}
