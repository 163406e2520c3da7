/*
 * Turns a flat list of field sides into pairs that can be shown next to each other with their
 * differences marked. `changedFields` groups the entries by label, `linesOf` breaks a value into
 * lines, and `compare` diffs the lines that share a position.
 */
import { diffChars } from 'diff'

type Text = string | null

interface Lawyer {
  name?: Text
  mandate_text?: Text
}

interface Client {
  name?: Text
  lawsuit_position_text?: Text
  relation_text?: Text
}

/** A field on one side of a change; the two sides share their label. */
export interface ChangeSide {
  label: string
  value?: string | number | string[] | Lawyer[] | Client[] | null
  create_time_text?: string
  is_lawyer?: boolean | number
  is_client?: boolean | number
}

export interface TextPart {
  text: string
  changed: boolean
}

/**
 * `tag` is compared apart from `text`, so a new mandate does not mark the name.
 */
interface Line {
  text?: Text
  tag?: Text
}

const inBrackets = (text?: Text) => (text ? `（${text}）` : '')

/**
 * The default stands in for a side that does not exist and yields one empty line.
 */
export function linesOf({ value, is_lawyer, is_client }: Partial<ChangeSide> = {}): Line[] {
  if (is_lawyer) {
    return ((value ?? []) as Lawyer[]).map(({ name, mandate_text }) => ({ text: name, tag: mandate_text }))
  }
  if (is_client) {
    // Position, name and relation become one text, such as （原告）宏远（债权人）; missing ones leave no
    // brackets.
    return ((value ?? []) as Client[]).map(({ name, lawsuit_position_text, relation_text }) => ({
      text: inBrackets(lawsuit_position_text) + (name ?? '') + inBrackets(relation_text),
    }))
  }
  // 20 becomes "20", and null or undefined an empty text, so there is a line even without a value.
  return [{ text: Array.isArray(value) ? value.join('、') : String(value ?? '') }]
}

/** What each side shows of a text: the common parts and its own. */
function compare(before?: Text, after?: Text): TextPart[][] {
  const parts = diffChars(before ?? '', after ?? '')
  // Index 0 is the side before, 1 the side after. From 王志远 to 李志远 the first gets 王 as changed and
  // the second 李, while both get 志远.
  return [
    parts.filter(({ added }) => !added).map(({ value, removed }) => ({ text: value, changed: removed })),
    parts.filter(({ removed }) => !removed).map(({ value, added }) => ({ text: value, changed: added })),
  ]
}

/** The changed fields in their order, each with its lines before and after. */
export function changedFields(list: ChangeSide[]) {
  // A `Set` keeps the order of insertion, so fields come in the order of their first entry.
  return [...new Set(list.map(({ label }) => label))].map((label) => {
    // The first entry of a label is the old side and the second the new one; further ones are not
    // read.
    const [old, changed] = list.filter((each) => each.label === label)
    const lines = [linesOf(old), linesOf(changed)]
    // Runs to the longer side, so that a line without a partner is compared with nothing and is
    // wholly changed.
    const pairs = Array.from({ length: Math.max(lines[0].length, lines[1].length) }, (_, index) => {
      const [before, after] = [lines[0][index], lines[1][index]]
      return { text: compare(before?.text, after?.text), tag: compare(before?.tag, after?.tag) }
    })
    // `slice` cuts each side back to its own lines: with two lawyers before and three after there
    // are three pairs, but the old side shows two.
    return {
      label,
      time: old.create_time_text,
      sides: ['变更前', '变更后'].map((name, side) => ({
        name,
        lines: pairs
          .slice(0, lines[side].length)
          .map(({ text, tag }) => ({ text: text[side], tag: tag[side] })),
      })),
    }
  })
}
