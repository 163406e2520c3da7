/*
 * Checks that a template is named by the `name` parameter of its Word address, and otherwise by
 * its title without the markup.
 */
import { expect, test } from 'vitest'
import { templateName } from './template-download'

const host = 'https://files.cn/1.docx'

// `filename` must not pass for `name`, and a lone % that cannot be decoded stays as it is.
test.each([
  [`${host}?name=${encodeURIComponent('研发（R&D）合同')}&version=2`, '研发（R&D）合同'],
  [`${host}?filename=1.docx&name=合同`, '合同'],
  [`${host}?name=100%`, '100%'],
  [host, '租赁合同'],
])('names the template at %s', (word, name) => {
  expect(templateName({ word, title: '<em>租赁</em>合同' })).toBe(name)
})
