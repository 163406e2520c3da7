/*
 * Checks unescaping and added classes, including a text escaped twice, an upper-case tag and
 * `pre`, which must not be taken for `p`.
 */
import { expect, test } from 'vitest'
import { protocolHtml } from './protocol-html'

test.each([
  ['&lt;p&gt;甲&nbsp;乙&lt;/p&gt;', '<p class="p_class">甲 乙</p>'],
  ['&amp;lt;P align=&quot;left&quot;&amp;gt;', '<P class="p_class" align="left">'],
  [
    '<pre><span><img src="/a.png"></span></pre>',
    '<pre><span class="span_class"><img class="img_class" src="/a.png"></span></pre>',
  ],
])('%s becomes %s', (text, html) => expect(protocolHtml(text)).toBe(html))
