/*
 * Bundles src/utils/clean-html.ts into a single script, loads it into the running app and passes
 * two sets of markup through cleanHtml. The hostile samples must neither run nor keep what they
 * try to bring in; the kept ones must come back character for character. A browser does the
 * parsing, so a sample that gets through can really set its mark.
 */
import { build } from 'vite'
import { expect, test } from 'vitest'
import { openApp } from './browser'

/**
 * Samples that run code set hit on the window, its parent or its opener; others can be recognised
 * by the host elsewhere or the word fixed. The keys name the sample when a check fails.
 */
const hostile = {
  script: '<script>window.hit = 1</script>',
  handler: '<img src="/none.png" onerror="window.hit = 1">',
  drawing: '<svg onload="window.hit = 1"><a href="javascript:window.hit=1"><text>x</text></a></svg>',
  'hidden handler':
    '<math><mtext><table><mglyph><style><img src=x onerror="window.hit=1"></style></mglyph></table></mtext></math>',
  frame: '<iframe srcdoc="<script>parent.hit = 1</script>"></iframe>',
  'form in the way': '<form action="https://elsewhere.example"><input name=password></form>',
  'covering layer': '<div style="position:fixed;inset:0;z-index:9">登录</div>',
  'address in a style': '<p style="background:url(https://elsewhere.example/seen)">x</p>',
  'address in a set of pictures': `<p style="background-image:image-set('https://elsewhere.example/seen' 1x)">x</p>`,
  'script address': '<a href="javascript:window.hit=1">x</a>',
  'page of data': '<a href="data:text/html,<script>opener.hit=1</script>">x</a>',
}

/**
 * The comparison is exact, so even the uneven spacing within a style attribute has to survive.
 */
const kept = [
  '<h2 style="text-align: center;">标题</h2>',
  '<p><span style="color: rgb(255, 0, 0); font-size: 18px;">红字</span></p>',
  '<table border="1"><tbody><tr><td colspan="2">一</td></tr></tbody></table>',
  '<sup code-data-index="3">3</sup>',
  '<img src="https://files.example/a.png" width="200">',
  '<p style="display: flex; align-items: center;flex-wrap: wrap;"><img src="https://files.example/at.png" data-custom="12"></p>',
  '<section style="background: #eee"><a href="https://law.example/1" target="_blank">全文</a></section>',
]

test('rich text keeps its form and loses what runs, loads or covers', async () => {
  // The project's own configuration is left out and nothing is written to disk. The iife format
  // gives one plain script that declares tested.
  const bundle = await build({
    configFile: false,
    logLevel: 'silent',
    build: { write: false, lib: { entry: 'src/utils/clean-html.ts', formats: ['iife'], name: 'tested' } },
  })
  const [{ output }] = bundle as { output: { code: string }[] }[]
  // The page's own content policy could otherwise stop the added script, or stop a sample from
  // running and so hide that the cleaning had missed it.
  const app = await openApp({ bypassCSP: true })
  await app.addScriptTag({ content: `${output[0].code};window.tested = tested` })

  for (const [name, html] of Object.entries(hostile)) {
    const left = await app.evaluate(async (html) => {
      const place = document.body.appendChild(document.createElement('div'))
      place.innerHTML = (
        window as unknown as { tested: { cleanHtml(html: string): string } }
      ).tested.cleanHtml(html)
      // Script addresses run on a click, and handlers for failed pictures run later, hence the
      // pause before hit is read. hit is not reset between samples, but the first one that sets it
      // ends the test.
      place.querySelectorAll('a').forEach((link) => link.click())
      await new Promise((resolve) => setTimeout(resolve, 50))
      const hit = 'hit' in window
      place.remove()
      return { hit, html: place.innerHTML }
    }, html)
    expect(left.hit, name).toBe(false)
    expect(left.html, name).not.toMatch(/script|onerror|onload|iframe|form|fixed|elsewhere/)
  }
  for (const html of kept) {
    const clean = (html: string) =>
      (window as unknown as { tested: { cleanHtml(html: string): string } }).tested.cleanHtml(html)
    expect(await app.evaluate(clean, html)).toBe(html)
  }
})
