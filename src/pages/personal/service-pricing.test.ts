/*
 * Checks how typed prices are cut to cents, and which message, if any, a set of spec prices gets.
 */
import { expect, test } from 'vitest'
import type { SpecPriceEntry } from '@/api/service'
import { cutPrice, specsFault } from './service-pricing'

test.each([
  ['12.345', '12.34'],
  ['0.999', '0.99'],
  ['007.5', '7.5'],
  ['.5', '0.5'],
  ['12.', '12'],
  ['007', '007'],
])('a price typed as %s reads %s', (typed, cut) => expect(cutPrice(typed)).toBe(cut))

/**
 * One range holds texts and the other numbers, as both must compare by value.
 */
const specs = [
  { id: 1, specs_group_name: '劳动合同', price_range: ['90', '100'] as [string, string], price: 95 },
  { id: 2, specs_group_name: '买卖合同', price_range: [500, 1000] as [number, number], price: 600 },
]
/**
 * Being switched off, this entry needs no price. Leaving it out altogether is different:
 * `[priced]` alone makes spec 1 ask for one.
 */
const off: SpecPriceEntry = { id: 1, price: '', status: 0 }
const priced: SpecPriceEntry = { id: 2, price: '500', status: 1 }

test.each<[string | undefined, SpecPriceEntry[]]>([
  [undefined, [off, priced]],
  ['规格价格不能为空', []],
  ['规格价格不能为空', [off, { ...priced, status: 0 }]],
  ['请设置 劳动合同 的起价', [priced]],
  ['请设置 劳动合同 的起价', [{ ...off, status: 1 }, priced]],
  // As texts, "100" comes before "90".
  [undefined, [{ id: 1, price: '100', status: 1 }, priced]],
  ['买卖合同 的价格不在 500 - 1000 内', [off, { ...priced, price: 1000.01 }]],
])('says %s of the prices %j', (fault, entries) => expect(specsFault(specs, entries)).toBe(fault))
