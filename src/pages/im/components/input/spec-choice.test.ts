/*
 * Checks how a choice of product options becomes an orderable combination. `specsWith` builds a
 * product with two groups of two options, where only "1-3" and "2-3" have a price entry; the tests
 * vary the price and id of the latter. They start from the preset choice and switch one group at a
 * time.
 */
import { expect, test } from 'vitest'
import type { Price, ProductSpecs } from '@/api/service'
import { chooseOption, isOffered, presetChoice } from './spec-choice'

const specsWith = (price: Price | null, id?: number): ProductSpecs => ({
  list_pic: '',
  unit: '份',
  specs_list: [
    {
      name: '文书类型',
      son_list: [
        { id: 1, name: '起诉状' },
        { id: 2, name: '答辩状' },
      ],
    },
    {
      name: '交付时间',
      son_list: [
        { id: 3, name: '3天内' },
        { id: 4, name: '24小时内' },
      ],
    },
  ],
  specs_price_list: [
    { id: 71, code: '1-3', price: 399 },
    { id, code: '2-3', price },
  ],
  default_info: { id: 71, specs_ids: [1, 3], specs_names: '起诉状，3天内', price: 399 },
})

test('the chosen combination is ordered under its own id, or under the preset one', () => {
  const specs = specsWith('499.00', 72)
  const preset = presetChoice(specs)
  expect(preset).toEqual({ ids: [1, 3], names: '起诉状，3天内', price: '399', item_id: 71 })
  const chosen = chooseOption(specs, preset, 0, 2)
  expect(chosen).toEqual({ ids: [2, 3], names: '答辩状，3天内', price: '499.00', item_id: 72 })
  // Without an id of its own the entry "2-3" falls back to the preset's 71.
  expect(chooseOption(specsWith(499), preset, 0, 2).item_id).toBe(71)
  // Options 2 and 4 make the code "2-4", which has no entry, so the price is empty and the
  // combination is not offered.
  expect(isOffered(chooseOption(specs, chosen, 1, 4))).toBe(false)
})

// Only the number 0 means "not offered"; the string '0' is a price like others. '面议' is not a
// number, so `chooseOption` empties it.
test.each<[Price | null, boolean]>([
  [0, false],
  ['0', true],
  ['', false],
  [null, false],
  ['面议', false],
  [0.5, true],
])('a combination at %j is offered: %s', (price, offered) => {
  const specs = specsWith(price)
  expect(isOffered(chooseOption(specs, presetChoice(specs), 0, 2))).toBe(offered)
})
