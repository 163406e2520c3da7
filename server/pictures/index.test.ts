/*
 * Fetches each address that the app builds for its pictures and emoji, and expects an SVG drawing
 * from each.
 */
import { expect, test } from 'vitest'
import { emojiMap, emojiUrl } from '@/utils/emoji'
import { $getOssUrl, pictures } from '@/utils/oss-url'
import { startLocalEdition } from '../testing.ts'

test('draws every hosted picture', async () => {
  startLocalEdition()
  const hosted = Object.values(pictures).flatMap((files) => Object.keys(files).map((key) => $getOssUrl(key)!))
  const emoji = Object.values(emojiMap).map((file) => emojiUrl + file)
  for (const address of [...hosted, ...emoji]) {
    const response = await fetch(address)
    // The address serves as the message, so a failure names its picture.
    expect(response.headers.get('content-type'), address).toBe('image/svg+xml')
    // [^] also matches line breaks, which a dot would not.
    expect(await response.text(), address).toMatch(/^<svg[^]*<\/svg>$/)
  }
})
