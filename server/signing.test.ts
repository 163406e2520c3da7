import { expect, test } from 'vitest'
import { createMd5Params } from '@/api/request'
import { isSigned } from './signing.ts'

test.each([
  ['nothing', {}],
  [
    'names in the order of the signing',
    { 10: 'a', 2: 'b', Zone: 1, _x: 2, apple: 3, page: 0, page_size: 10 },
  ],
  ['texts that need no escaping', { search: '甲&乙=丙', remark: '' }],
  ['values that are sent unsigned', { ids: [1, 2], is_all: true, client: { name: '甲' }, none: null }],
])('accepts %s', (_, body) => {
  expect(isSigned(createMd5Params(body))).toBe(true)
})

test.each([
  ['changed', { amount: 2 }],
  ['added', { admin: 1 }],
  ['signed for another app', { appId: 'other' }],
  ['unsigned', { sign: undefined }],
])('refuses a body that was %s', (_, change) => {
  expect(isSigned({ ...createMd5Params({ amount: 1 }), ...change })).toBe(false)
})
