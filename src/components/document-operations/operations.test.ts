/*
 * Checks which operations a document offers, in the bar for selected entries and in the sheet of a
 * single one. Labels are compared instead of keys, joined by spaces in the order shown.
 */
import { expect, test } from 'vitest'
import type { DocItem } from '@/api/library-record'
import { barKeys, operations, sheetKeys, type OperationKey } from './operations'

const labels = (keys: OperationKey[]) => keys.map((key) => operations[key].label).join(' ')

/**
 * Every sheet in the table ends with these; only what precedes them depends on the state.
 */
const everyday = '移动 下载 分享 重命名 创建副本 文件信息 删除'

// Operations on the seal come first in the bar, and everyday ones fill it up to four before "更多".
// With three for a running signing, only "移动" still fits. The seal column ends in a space because
// the everyday labels are appended to it.
test.each<[string, Partial<DocItem>, bar: string, seal: string]>([
  ['no seal', { status: 0 }, '用印 移动 下载 分享 更多', '用印 '],
  ['an application', { status: 11 }, '撤销申请 移动 下载 分享 更多', '撤销申请 '],
  [
    'a finished signing',
    { status: 12, archive_status: 2, stamp_type: 1 },
    '签署详情 移动 下载 分享 更多',
    '签署详情 ',
  ],
  ['a sealed paper', { status: 12, archive_status: 2, stamp_type: 2 }, '移动 下载 分享 删除 更多', ''],
  [
    'a running signing',
    { status: 12, stamp_status: 11, stamp_type: 1 },
    '签署详情 催签 撤销电子用印 移动 更多',
    '签署详情 催签 撤销电子用印 ',
  ],
  ['a paper being sealed', { status: 12, stamp_status: 2, stamp_type: 2 }, '移动 下载 分享 删除 更多', ''],
  [
    'a paper that may be signed',
    { status: 12, stamp_type: 2, electronic_sign: true },
    '撤销 物理用印 电子用印 移动 更多',
    '撤销 物理用印 电子用印 ',
  ],
  [
    'a paper only for the machine',
    { status: 12, stamp_type: 2 },
    '撤销 物理用印 移动 下载 更多',
    '撤销 物理用印 ',
  ],
  [
    'a prepared signing',
    { status: 12, stamp_type: 1 },
    '继续发起 撤销电子用印 移动 下载 更多',
    '继续发起 撤销电子用印 ',
  ],
  ['another kind of seal', { status: 12, stamp_type: 3 }, '更多', ''],
])('%s decides what bar and sheet offer', (_, state, bar, seal) => {
  const entry = state as DocItem
  expect(labels(barKeys([entry]))).toBe(bar)
  expect(labels(sheetKeys(entry))).toBe(seal + everyday)
})

// With 6 as the second argument, sealing and moving are not offered, and a single entry has no
// "更多".
test('several entries, and those of work logs, have a bar of their own', () => {
  const entry = { status: 0 } as DocItem
  expect(labels(barKeys([entry, entry]))).toBe('用印 移动 下载 删除')
  expect(labels(barKeys([entry, entry], 6))).toBe('下载 删除')
  expect(labels(barKeys([entry], 6))).toBe('下载 分享 重命名 删除 文件信息')
})
