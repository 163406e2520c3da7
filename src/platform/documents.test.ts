/*
 * Checks which files can be viewed inside the app, and what happens to those handed over instead.
 * The platform is ios throughout, so the Mac case differs from the iPhone only by its missing
 * touch points.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { openDocument, readyDocument } from './documents'

vi.mock('./device', () => ({ platformName: 'ios' }))
afterEach(() => vi.unstubAllGlobals())

const gbk = new Uint8Array([0xc6, 0xf0, 0xcb, 0xdf])

// Undefined means no view. Suffix and claimed type must agree, though an empty or generic binary
// type leaves the choice to the suffix. "constructor" is also an inherited property of plain
// objects, so a careless lookup would find something.
test.each([
  ['合同.PDF', 'application/pdf', 'application/pdf'],
  ['合同.pdf', '', 'application/pdf'],
  ['照片.jpg', 'binary/octet-stream', 'image/jpeg'],
  ['录音.m4a', 'audio/x-m4a', 'audio/mp4'],
  ['录像.mov', 'video/quicktime', 'video/mp4'],
  ['笔记.txt', 'text/plain;charset=utf-8', 'text/plain;charset=utf-8'],
  ['起诉.txt', 'text/plain', 'text/plain;charset=gb18030'],
  ['合同.docx', 'application/pdf', undefined],
  ['网页.html', 'text/plain', undefined],
  ['图形.svg', 'image/png', undefined],
  ['笔记.txt', 'text/html', undefined],
  ['照片.png', 'image/svg+xml', undefined],
  ['没有后缀', 'text/plain', undefined],
  ['constructor', '', undefined],
])('%s that claims to be "%s" is shown as %s', async (name, type, shown) => {
  // Both texts may claim text/plain, so the expected charset depends on the bytes themselves.
  const { view } = await readyDocument(new File([name === '起诉.txt' ? gbk : 'ü'], name, { type }))
  expect(view?.type).toBe(shown)
})

test.each([
  ['an iPhone', { maxTouchPoints: 5, canShare: () => true }, 'shown', 1],
  ['an iPhone without a share sheet', { maxTouchPoints: 5 }, 'saved', 0],
  ['a Mac', { maxTouchPoints: 0, canShare: () => true }, 'saved', 0],
])('on %s a contract is handed over', (_, device, outcome, offers) => {
  const share = vi.fn(async () => {})
  vi.stubGlobal('navigator', { ...device, share })
  // The outcome is returned at once, without waiting for the share sheet.
  expect(openDocument({ file: new File(['x'], '合同.docx') })).toBe(outcome)
  expect(share).toHaveBeenCalledTimes(offers)
})
