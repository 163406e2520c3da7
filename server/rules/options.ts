import type { Option, TreeOption } from '../../src/api/base.ts'
import { listOf } from '../area.ts'
import type { Firm } from '../firm.ts'

/** The option lists of which the keys were asked for. */
export const optionLists = ({ options }: Firm, keys: unknown) =>
  Object.fromEntries(listOf(keys).map((key) => [key, options[String(key)] ?? []]))

/** The causes of all categories, which have codes of their own: causes and categories may share theirs. */
export const allCauses = ({ caseTypes, causes }: Firm): TreeOption[] =>
  caseTypes
    .flatMap(({ children = [] }) => children)
    .filter(({ value }) => causes[value])
    .map(({ value, label }) => ({ value: 1000 + value, label, children: causes[value] }))

/** The values of a tree that were asked for, each with all that lies beneath it. */
export const valuesUnder = (tree: TreeOption[], asked: number[], isAll = false): number[] =>
  tree.flatMap(({ value, children = [] }) => {
    const isIn = isAll || asked.includes(value)
    return [...(isIn ? [value] : []), ...valuesUnder(children, asked, isIn)]
  })

/** Empty for a code that the list does not have. */
export const nameOf = (list: { code: number; name: string }[], wanted: unknown) =>
  list.find(({ code }) => code === Number(wanted))?.name ?? ''

export const labelOf = (tree: TreeOption[], value: number): string =>
  tree
    .map((node) => (node.value === value ? node.label : labelOf(node.children ?? [], value)))
    .find(Boolean) ?? ''

export const coded = (names: Record<number, string>): Option[] =>
  Object.entries(names).map(([code, name]) => ({ code: Number(code), name }))

/** The finest choices of a tree. */
export const leavesOf = (tree: TreeOption[]): TreeOption[] =>
  tree.flatMap((node) => (node.children ? leavesOf(node.children) : node))
