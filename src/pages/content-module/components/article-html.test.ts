/*
 * Compares the two rewrites of article HTML with exact results. The table covers both quote
 * styles, capitals, extra attributes and text that merely resembles a tag.
 */
import { expect, test } from 'vitest'
import { playableHtml, printedHtml } from './article-html'

test.each([
  [
    '<figure class="media"><oembed url="https://a.cn/1.mp4"></oembed></figure>',
    '<figure class="media"><video controls preload="metadata" src="https://a.cn/1.mp4"></video></figure>',
  ],
  [
    "<OEMBED data-x='1' URL='/a.mp4'></OEMBED><oembed url=\"/b.mp4\"></oembed>",
    '<video controls preload="metadata" src=\'/a.mp4\'></video><video controls preload="metadata" src="/b.mp4"></video>',
  ],
  ['<p>oembed url="x"</p>', '<p>oembed url="x"</p>'],
])('%s', (html, playable) => expect(playableHtml(html)).toBe(playable))

// `printedHtml` runs `playableHtml` first, so the `oembed` and the ready `video` end as the same
// kind of line, and the surrounding `figure` stays.
test('every film of a printed article becomes a line', () =>
  expect(
    printedHtml(
      '<p>一</p><figure><oembed url="/a.mp4"></oembed></figure><video controls src=\'/b.mp4\'><source></video><p>二</p>',
    ),
  ).toBe('<p>一</p><figure><p>视频：/a.mp4</p></figure><p>视频：/b.mp4</p><p>二</p>'))
