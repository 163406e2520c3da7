/*
 * Pins that case is ignored, the last ending decides and each refusal has its own text.
 */
import { expect, test } from 'vitest'
import { fileFault } from './file-fault'

test.each([
  ['报告.PDF', undefined],
  ['a.b.docx', undefined],
  ['', '文件名不能为空'],
  ['报告', '文件 报告 没有扩展名'],
  ['a.exe', '文件 a.exe 类型不支持'],
])('says of "%s": %s', (name, fault) => expect(fileFault(name)).toBe(fault))
