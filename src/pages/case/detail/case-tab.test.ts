/*
 * Checks the tabs made from server keys: member and unknown keys drop out, and 动态 comes second, or
 * first when the leading key is unknown.
 */
import { expect, test } from 'vitest'
import { caseTabs } from './case-tab'

test.each<[string[] | null, string[]]>([
  [
    ['overview', 'member', 'relatedDoc', 'finance'],
    ['概述', '动态', '文件', '财务'],
  ],
  [
    ['unknown', 'overview'],
    ['动态', '概述'],
  ],
  [[], ['动态']],
  [null, []],
])('the keys %j make the tabs %j', (keys, labels) => {
  expect(caseTabs(keys).map(({ label }) => label)).toEqual(labels)
})
