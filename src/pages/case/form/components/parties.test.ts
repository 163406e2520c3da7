/*
 * Runs withMandators over tables of present parties and newly chosen mandator ids, and compares
 * the id and position of the resulting rows, in order.
 */
import { expect, test } from 'vitest'
import type { ClientOption, LitigationClientRow } from '@/api/case-parties-record'
import { emptyClient, withMandators } from './parties'

const mandator = (id: number) => ({ id, name: `客户${id}` }) as ClientOption
const party = (id: number | null, fields: Partial<LitigationClientRow> = {}) => ({
  ...emptyClient(),
  id,
  ...fields,
})

// In the second case party 1 goes, as it is neither flagged _isAddClient nor among the mandators
// [2], while the flagged party 5 follows 2. In the last case the flag does not save a row whose id
// is null, so one empty row remains.
test.each<[string, LitigationClientRow[], number[], [id: number | null, position: number | null][]]>([
  [
    'mandators come first and keep their positions',
    [party(1, { lawsuit_position: 7 })],
    [2, 1],
    [
      [2, null],
      [1, 7],
    ],
  ],
  [
    'who was added stays',
    [party(1), party(5, { _isAddClient: true, lawsuit_position: 8 })],
    [2],
    [
      [2, null],
      [5, 8],
    ],
  ],
  [
    'who was added and engages the firm now stands once',
    [party(2, { _isAddClient: true, lawsuit_position: 8 })],
    [1, 2],
    [
      [1, null],
      [2, 8],
    ],
  ],
  [
    'without mandators those who were added remain',
    [party(1), party(5, { _isAddClient: true })],
    [],
    [[5, null]],
  ],
  ['somebody has to be a party', [party(1), party(null, { _isAddClient: true })], [], [[null, null]]],
])('%s', (_, clients, mandators, expected) => {
  const parties = withMandators(clients, mandators.map(mandator))
  expect(parties.map(({ id, lawsuit_position }) => [id, lawsuit_position])).toEqual(expected)
})
