/*
 * Tests the helpers for files, sizes, typed numbers, form paths, safe-area insets and element
 * positions. The number helpers run through tables of input and expected output. The inset tests
 * write CSS variables on the root element, which all tests here share, and the last test mounts
 * real components in the document.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { h } from 'vue'
import { mount } from '@vue/test-utils'
import {
  formatFileList,
  formatFileSize,
  formatIntegerInput,
  getElementPageTop,
  getPropByPath,
  getSafeArea,
  limitNumberInput,
  setWebSafeArea,
  toKB,
} from './general'

// Removes the insets again, since the first inset test expects 0 before it sets any.
afterEach(() => document.documentElement.removeAttribute('style'))

function setInsets(top: number, bottom: number) {
  document.documentElement.style.setProperty('--safe-area-top', `${top}px`)
  document.documentElement.style.setProperty('--safe-area-bottom', `${bottom}px`)
}

it('makes upload entries of picked files', () => {
  // The three entries take their address from a path, a stored full address and a bare path with
  // no name.
  const [photo, stored, hidden] = formatFileList([
    { path: 'blob:https://app.firm.cn/3f', name: '合同.v2.PDF', size: 12 },
    { filename: '起诉状', fullurl: 'https://firm.cn/1', filesize: 9, imagetype: 'docx', id: 7 },
    { path: '/tmp/.profile', size: 1 },
  ])
  expect(photo).toMatchObject({ filename: '合同.v2.PDF', filesize: 12, imagetype: 'pdf' })
  expect(photo.url).toBe('blob:https://app.firm.cn/3f')
  expect(stored).toMatchObject({ filename: '起诉状', url: 'https://firm.cn/1', imagetype: 'docx', id: 7 })
  // Without a name the path serves as one, and a leading dot does not start a file ending.
  expect(hidden).toMatchObject({ filename: '/tmp/.profile', imagetype: '' })
})

// 1005 bytes are 100.5 hundredths of a KB, which round up to 101. 999,999 is still below a
// million, so it stays in KB although it rounds to 1000.00.
it.each([
  [0, '0 B'],
  [999, '999.00 B'],
  [1000, '1.00 KB'],
  [1005, '1.01 KB'],
  [999_999, '1000.00 KB'],
  [1_000_000_000, '1.00 GB'],
])('formatFileSize writes %d as %s', (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text)
})

// The units stop at GB, so 5 × 1024⁴ bytes become 5 × 1024 GB.
it.each([
  [1023, '1023B'],
  [1536, '1.50KB'],
  [5 * 1024 ** 4, '5120.00GB'],
])('toKB writes %d as %s', (bytes, text) => {
  expect(toKB(bytes)).toBe(text)
})

it.each([
  ['007', '7'],
  [0, ''],
  [-5, '5'],
  ['12份', '12'],
])('formatIntegerInput leaves of %s: "%s"', (value, text) => {
  expect(formatIntegerInput(value)).toBe(text)
})

// Without a point the result is a number, which drops leading zeros; with one it stays text, so
// "5." survives while someone types.
it.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.23'],
  ['1..5', '1.5'],
  ['5.', '5.'],
  ['0012', 12],
  ['0012.5', '0012.5'],
  ['.05', '0.05'],
  ['.', ''],
  ['-3元', 3],
  ['', ''],
])('limitNumberInput leaves of %s: %s', (value, kept) => {
  expect(limitNumberInput(value)).toBe(kept)
})

it('finds a field of a form by its path', () => {
  const model = { list: [{ name: '甲' }], none: null }
  expect(getPropByPath(model, '.list[0].name')).toEqual({ o: model.list[0], k: 'name', v: '甲' })
  // The last key is not looked up on the way, so a null parent yields null even in strict mode.
  expect(getPropByPath(model, 'none.name')).toEqual({ o: null, k: 'name', v: null })
  expect(() => getPropByPath(model, 'list[1].name')).toThrow(
    'please transfer a valid prop path to form item!',
  )
  // The walk stops at the list, which has no index 1, and returns it as the owner.
  expect(getPropByPath(model, 'list[1].name', false).o).toBe(model.list)
})

it('reads the bottom inset for bars', () => {
  expect(getSafeArea()).toBe(0)
  setInsets(47, 34)
  expect(getSafeArea()).toBe(29)
})

it('adds the insets only to web addresses with a query', () => {
  setInsets(47, 34)
  expect(setWebSafeArea('https://firm.cn/h5')).toBe('https://firm.cn/h5')
  expect(setWebSafeArea('https://firm.cn/h5?id=1')).toBe(
    'https://firm.cn/h5?id=1&safeAreaTop=47&safeAreaBottom=34',
  )
  // The last address holds a web address, but not at its start.
  for (const address of ['', 'firm.cn', 'javascript:alert("http://firm.cn")'])
    expect(() => setWebSafeArea(address)).toThrow('请输入正确的跳转链接')
})

it('measures an element of the given component only, though ids repeat', async () => {
  // Two roots make the component begin with a text node, so the lookup has to go through its
  // parent.
  const form = { render: () => [h('header'), h('input', { id: 'bank' })] }
  const [beneath, upper] = [10, 300].map((top) => {
    const wrapper = mount(form, { attachTo: document.body })
    // Fixed tops of 10 and 300 plus the scroll offset of 80 give 90 and 380; finding the wrong
    // input would swap them.
    vi.spyOn(wrapper.get('#bank').element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top))
    return wrapper
  })
  const page = { scrollTop: () => 80 }
  await expect(getElementPageTop('#bank', upper.vm, page)).resolves.toBe(380)
  await expect(getElementPageTop('#bank', beneath.vm, page)).resolves.toBe(90)
  await expect(getElementPageTop('#name', upper.vm, page)).rejects.toThrow('无法获取元素位置')
})
