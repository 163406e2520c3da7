/*
 * Tests the picker's logic without a page, on a small organisation written as nested names.
 * `records` turns the names into server-like records, and `openPicker` joins picks and levels over
 * one resolved tree. The tables then describe taps, rules and results as strings of names, which
 * keeps each case on one line.
 */
import { expect, test } from 'vitest'
import type { OrgTreeNode } from '@/api/common'
import type { PickerRow } from '@/components/people-picker/picker-row'
import { resolveTree } from '@/utils/tree-resolve'
import { orgFields } from './org-tree'
import { useOrgLevels } from './use-org-levels'
import { useOrgPicks, type OrgPickRules } from './use-org-picks'

/** Members are null. */
type Organisation = { [name: string]: Organisation | null }

const organisation: Organisation = {
  律所: {
    诉讼部: { 沈亦舟: null, 贺云庭: null },
    行政部: { 财务部: { 吴静姝: null }, 马骏驰: null },
    筹备部: {},
  },
}

const names: string[] = []

/**
 * `push` returns the new length, so ids count from 1 in the order of writing: 律所 is 1, 诉讼部 2, 沈亦舟
 * 3. A department takes its id before its children, which need it as their `pid`.
 */
function records(children: Organisation, pid = 0): OrgTreeNode[] {
  return Object.entries(children).map(([name, below]) => {
    const id = names.push(name)
    return below ? { id, pid, name, type: 1, childlist: records(below, id) } : { id, pid, name, type: 2 }
  })
}

const firm = records(organisation)
/**
 * Finds ids by position, so `firm` has to be built first: 贺云庭 stands at index 3 and gets id 4.
 */
const listed = (text: string) => text.split(' ').map((name) => ({ id: names.indexOf(name) + 1 }))

function openPicker(rules: OrgPickRules) {
  const resolved = resolveTree(firm, orgFields)
  const picks = useOrgPicks(rules, () => resolved.nodeArray)
  // Must precede any tap, since it sets the ticks and locks that the rules list.
  picks.start()
  return {
    picks,
    levels: useOrgLevels(rules.mode, () => resolved),
    node: (name: string) => resolved.nodeArray.find((each) => each.name === name)!,
  }
}

/**
 * A row without a `tap`, such as a department where one member is picked, is passed over.
 */
const choose = ({ tap }: Pick<PickerRow, 'tap'>) => tap && tap()

const both = { mode: 'departmentAndMember' } as const
const highest = { ...both, checkedListMode: 'onlyHightDepartNode' } as const
const members = { mode: 'onlyMember' } as const
/**
 * Picked and locked at once, so no tap can remove it.
 */
const locked = (text: string) => ({ checkedList: listed(text), disabledList: listed(text) })

// In `highest`, tapping 诉讼部 and then 贺云庭 unticks the department and leaves 沈亦舟. Ticking all three
// departments ticks 律所, which then stands for everything. Two members picked at the start stay as
// listed, and only the first tap, here 马骏驰, folds them into 诉讼部.
test.each<[taps: string, rules: OrgPickRules, picked: string]>([
  ['诉讼部', highest, '诉讼部'],
  ['诉讼部', both, '诉讼部 沈亦舟 贺云庭'],
  ['诉讼部', { ...members, checkedList: null }, '沈亦舟 贺云庭'],
  ['沈亦舟 贺云庭', highest, '诉讼部'],
  ['诉讼部 贺云庭', highest, '沈亦舟'],
  ['诉讼部 行政部', highest, '诉讼部 行政部'],
  ['诉讼部 行政部 筹备部', highest, '律所'],
  ['律所 -律所', highest, ''],
  ['律所 -沈亦舟', both, '贺云庭 行政部 财务部 吴静姝 马骏驰 筹备部'],
  ['沈亦舟', { ...both, disabledList: listed('贺云庭') }, '沈亦舟'],
  ['诉讼部', { ...members, disabledList: listed('贺云庭') }, '沈亦舟'],
  ['律所 律所', { ...members, ...locked('贺云庭') }, '贺云庭!'],
  ['', { ...highest, checkedList: listed('沈亦舟 贺云庭') }, '沈亦舟 贺云庭'],
  ['马骏驰', { ...highest, checkedList: listed('沈亦舟 贺云庭') }, '诉讼部 马骏驰'],
  ['沈亦舟 马骏驰', { ...members, multiple: false }, '马骏驰'],
  ['沈亦舟 沈亦舟', { ...members, multiple: false }, '沈亦舟'],
  ['诉讼部 行政部', { ...both, checkStrictly: false }, '行政部'],
  ['诉讼部 -诉讼部', { ...both, checkStrictly: false }, ''],
])('after the taps "%s" with %o the answer is "%s"', (taps, rules, picked) => {
  const { picks, node } = openPicker(rules)
  for (const tap of taps.split(' ').filter(Boolean)) {
    // A leading minus removes a pick, as the strip of picks does, instead of tapping its row.
    if (tap.startsWith('-')) picks.remove([node(tap.slice(1))])
    else choose(picks.choiceOf(node(tap)))
  }
  // An exclamation mark stands for a locked pick.
  const answer = picks.answer().map(({ name, _disabled }) => name + (_disabled ? '!' : ''))
  expect(answer.join(' ')).toBe(picked)
})

// A bound of 0 is no bound, so two picks pass with `max: 0`. Cases without a third value expect
// undefined, meaning no refusal.
test.each<[count: number, bounds: Pick<OrgPickRules, 'min' | 'max'>, refusal?: string]>([
  [0, {}],
  [0, { min: 1 }, '至少选1个'],
  [1, { min: 1, max: 1 }],
  [2, { min: 1, max: 1 }, '最多选1个'],
  [2, { min: 0, max: 0 }],
])('%i picks within %o: %s', (count, bounds, refusal) => {
  // The listed records are departments although the mode is for members: the start takes them as
  // they are, so they count.
  const { picks } = openPicker({
    ...members,
    ...bounds,
    checkedList: firm.concat(firm[0].childlist!).slice(0, count),
  })
  expect(picks.refusal()).toBe(refusal)
})

// The sign > marks a row that opens. 行政部 counts two members because 吴静姝, one level further down,
// is included. Where only departments are shown, 诉讼部 does not open, having none below it.
test.each([
  ['onlyDepartment', '诉讼部 行政部> 筹备部', '行政部', '财务部', '诉讼部 行政部 财务部 筹备部'],
  ['onlyMember', '诉讼部(2人)> 行政部(2人)> 筹备部(0人)>', '行政部', '财务部(1人)> 马骏驰', ''],
  [
    'departmentAndMember',
    '诉讼部(2人)> 行政部(2人)> 筹备部(0人)>',
    '行政部',
    '财务部(1人)> 马骏驰',
    '诉讼部 行政部 财务部 筹备部',
  ],
] as const)('%s: the levels and what a search finds', (mode, top, opened, below, found) => {
  const { levels, node } = openPicker({ mode })
  const shown = () =>
    levels.rows.value
      .map(levels.contentOf)
      .map(({ label, person, opens }) => (label ?? person!.name) + (opens ? '>' : ''))
      .join(' ')
  expect([shown(), levels.emptyTip.value]).toEqual([top, ''])
  levels.open(node(opened))
  expect(shown()).toBe(below)
  // An empty department, the only one here that must show a tip.
  levels.open(node('筹备部'))
  expect(levels.emptyTip.value).not.toBe('')
  // The search covers the whole organisation, not the empty department that is open. No member's
  // name contains 部, so that mode finds nothing.
  levels.search.value = '部'
  expect(levels.rows.value.map(({ name }) => name).join(' ')).toBe(found)
})
