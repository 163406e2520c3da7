import { expect, test } from 'vitest'
import { playableHtml } from './article-html'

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
