/*
 * Checks how `readParams` takes queries apart, and that it gives back the record that `pageUrl`
 * wrote.
 */
import { expect, test } from 'vitest'
import { pageUrl, readParams } from './params'

/**
 * The name holds "&" and "=", so splitting the unescaped JSON into pairs would cut it in two.
 */
const record = { id: 7, name: '100% & "甲=乙"', list: [1] }
const json = JSON.stringify(record)

// Of two layers of encoding, the split into pairs removes one and `parse` the other. Unreadable
// JSON adds no fields but leaves the plain values.
test.each([
  ['encoded once', `params=${encodeURIComponent(json)}`, record],
  ['encoded twice', `params=${encodeURIComponent(encodeURIComponent(json))}`, record],
  ['plain', `params=${json}`, record],
  ['beside plain values', `tab=2&params=${encodeURIComponent(json)}`, { tab: '2', ...record }],
  ['plain values alone', 'id=7&name=%E7%94%B2&empty=&flag', { id: '7', name: '甲', empty: '', flag: '' }],
  ['an unreadable record', 'params=%7Bbroken&id=1', { id: '1' }],
  ['a stray percent sign', 'rate=5%', { rate: '5%' }],
  ['nothing', '', {}],
])('reads parameters: %s', (_, query, expected) => {
  expect(readParams(query)).toEqual(expected)
})

test('writes what it reads', () => {
  const [path, query] = pageUrl('/pages/case/detail/index', record).split('?')
  expect(path).toBe('/pages/case/detail/index')
  expect(readParams(query)).toEqual(record)
})
