import type { TimeClashResult } from '@/api/schedule-record'

interface ClashText {
  /** Every second part stands out. */
  parts: string[]
  /** Nobody would be left to take part. */
  isFull?: boolean
  /** Somebody would be left out. */
  isGrave?: boolean
}

/** What to tell and to ask about a clash with other schedules of so many participants. */
export function clashText({ not_court_clash, court_clash }: TimeClashResult, people: number): ClashText {
  const { name, count } = court_clash
  if (count && count === people) {
    return { parts: ['该时段所有参与人都有开庭日程，', '请重新选择参与人'], isFull: true }
  }
  if (count) {
    const named = count > 2 ? `${name}等${count}人` : name
    const start = not_court_clash ? '该时段参与人有日程冲突，及' : '该时段参与人'
    return {
      parts: [`${start}${named}有开庭日程，`, `${named}将不被选中参与人`, '，是否继续？'],
      isGrave: true,
    }
  }
  return { parts: not_court_clash ? ['该时段参与人', '有日程冲突', '，是否继续？'] : [] }
}
