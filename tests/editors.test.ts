/*
 * Checks the editors and the blocks that show rich text, Markdown and a task form. The first tests
 * send markup through a source field into the editable text and read it back from either side, so
 * a change made on the way in or out shows up. The later ones follow pictures through their
 * upload, links and references through a tap, and a date through the choice of a result. Each test
 * opens its own block, and the cases within one test share that page.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBlock } from './browser'

/** Documents as the firm's other editors stored them. */
const stored = {
  'a table with sizes and colours':
    '<h2 style="text-align: center;">关于值班的通知</h2><table border="1" cellpadding="4" style="width: 100%; border-collapse: collapse;"><colgroup><col width="120"><col></colgroup><tbody><tr><th colspan="2" style="background-color: rgb(242, 243, 245);">十月</th></tr><tr><td style="text-align:right">1日</td><td><font color="#fa3131" size="5">陈律师</font></td></tr></tbody></table>',
  'mentions of colleagues':
    '<p style="display: flex; align-items: center;flex-wrap: wrap;">请<img src="data:image/png;base64,iVBORw0KGgo=" width="60px" height="18px" data-custom="1002">审阅</p>',
  'an article from elsewhere':
    '<section style="background: #eee;line-height:1.75"><p style="text-indent: 2em; letter-spacing: 1px"><span style="font-size: 15px; font-family: 宋体;"><strong>第一条</strong>　见<a href="https://law.example/1" target="_blank">全文</a></span></p></section><figure><img src="https://files.example/a.png" style="width: 50%; float: left"><figcaption>图一</figcaption></figure>',
  'a printed form with pictures of its own server':
    '<table border="1" frame="void" rules="rows" bordercolor="#000000" style="page-break-before: always;"><tbody><tr><td><img src="//files.example/seal.png"><img src="upload/sign.png"></td></tr></tbody></table>',
  'a list of another editor':
    '<ol start="3"><li data-list="bullet" class="ql-indent-1">甲<br>乙</li></ol><blockquote><pre>a  b</pre></blockquote><hr>纯文本',
}

/**
 * Gives the markup as the browser serialises it from the live elements, so a dropped attribute or
 * an added wrapper shows up in a plain comparison.
 */
const htmlOf = (text: Locator) => text.evaluate((element) => element.innerHTML)

/**
 * The source field works both ways: load sends its content into the text, and what is typed in the
 * text can be read from it again.
 */
async function openEditor() {
  const { page, block } = await openBlock('kx-editor')
  const source = block.getByLabel('源码')
  const text = block.getByRole('textbox', { name: '请输入正文' })
  const load = async (html: string) => {
    await source.fill(html)
    // A burst of taps on a button counts once.
    await page.waitForTimeout(300)
    await block.getByRole('button', { name: '载入' }).tap()
  }
  return { page, block, source, text, load }
}

test('a stored document comes out of the editor as it went in, but for what was typed', async () => {
  const { page, source, text, load } = await openEditor()
  for (const [name, html] of Object.entries(stored)) {
    await load(html)
    // The name is passed as the message, since the loop would otherwise not tell which document
    // failed.
    expect(await htmlOf(text), name).toBe(html)
    await text.focus()
    // The caret goes to the very end, so the typed character lands in or after the last element,
    // whatever that is.
    await page.keyboard.press('Control+End')
    await page.keyboard.type('终')
    const saved = await source.inputValue()
    expect(saved, name).toContain('终')
    // Taking out the one typed character must give the stored markup back exactly. This needs
    // documents that do not contain 终 themselves, as only the first one is replaced.
    expect(saved.replace('终', ''), name).toBe(html)
  }
})

/**
 * Each piece would set hit by another way: a failed picture, a script, an animation event, a
 * framed document that reaches its parent, and the address of a link.
 */
const hostile = [
  '<img src="/none.png" onerror="window.hit = 1">',
  '<script>window.hit = 1</script>',
  '<svg><animate onbegin="window.hit = 1" attributeName="x" dur="1s"></animate></svg>',
  '<iframe srcdoc="<script>parent.hit = 1</script>"></iframe>',
  '<a href="javascript:window.hit=1">链接</a>',
].join('<p>文</p>')

test('hostile markup runs nothing, loaded or pasted', async () => {
  const { page, text, load } = await openEditor()
  // The tap gives the link its chance to run, and the pause does so for events that come late. The
  // pattern also finds a javascript: address, as that contains "script".
  const isHarmless = async () => {
    await text.getByText('链接').tap()
    await page.waitForTimeout(200)
    expect(await page.evaluate(() => 'hit' in window)).toBe(false)
    expect(await htmlOf(text)).not.toMatch(/script|on\w+=|iframe/)
  }
  await load(hostile)
  await isHarmless()

  // A plain text replaces the first one, so the link can only be found again once the paste has
  // brought it.
  await load('<p>甲</p>')
  await page.evaluate((html) => {
    document.addEventListener('copy', (event) => {
      event.clipboardData!.setData('text/html', html)
      // Without this the browser would put its own selection on the clipboard instead of the
      // hostile markup.
      event.preventDefault()
    })
  }, hostile)
  await text.focus()
  await page.keyboard.press('Control+c')
  await page.keyboard.press('Control+v')
  await isHarmless()
})

test('formats chosen while the keyboard is away hold for the text typed next', async () => {
  const { page, block, text, load } = await openEditor()
  // Names match by part unless exact, and a single character such as 大 could be found in a longer
  // name.
  const tap = (name: string) => block.getByRole('button', { name, exact: true }).tap()
  await load('<p>甲</p>')
  await text.tap()
  await tap('字体')
  await tap('大')
  await tap('小')
  await tap('加粗')
  // The later size replaces the earlier one, so 小 is pressed and 大 is not. The two empty entries
  // are pressed buttons without text.
  expect(await block.locator('[aria-pressed=true]').allInnerTexts()).toEqual(['小', '', ''])
  await text.tap()
  await page.keyboard.type('乙')
  const small = '<span style="font-size: 14px; font-weight: bold;">乙</span>'
  expect(await htmlOf(text)).toBe(`<p>甲${small}</p>`)

  await tap('字体')
  await tap('无序列表')
  await page.keyboard.type('丙')
  // 丙 must join the span of 乙, so turning the paragraph into a list keeps the formats at the
  // caret.
  expect(await htmlOf(text)).toContain('乙丙</span></li></ul>')
  await tap('撤销')
  await tap('撤销')
  await tap('撤销')
  // Three steps back remove the list and 丙, but must stop short of 乙 and its formats.
  expect(await htmlOf(text)).toBe(`<p>甲${small}</p>`)

  await load('<p>甲</p><p>乙</p>')
  await text.focus()
  await page.keyboard.press('Control+a')
  await tap('有序列表')
  // Two selected paragraphs become two items of one list, not two lists.
  expect(await htmlOf(text)).toBe('<ol><li>甲</li><li>乙</li></ol>')
})

test('chosen pictures stand in their order by their stored addresses, and a failed one is named', async () => {
  const { page, block } = await openBlock('rich-edit')
  let uploads = 0
  await page.route('**/upload_file', async (route) => {
    uploads++
    // The first takes longest.
    if (uploads === 1) await page.waitForTimeout(500)
    // The refusal stands in the body of an answer that succeeds as HTTP, so looking at the status
    // alone would miss it.
    if (uploads === 2) await route.fulfill({ json: { code: 0, msg: '存储失败' } })
    else await route.continue()
  })
  const chooser = page.waitForEvent('filechooser')
  await block.getByRole('button', { name: '插入图片' }).tap()
  const buffer = Buffer.from('R0lGODlhAQABAAAAACwAAAAAAQABAAA=', 'base64')
  await (
    await chooser
  ).setFiles(['一.gif', '二.gif', '三.gif'].map((name) => ({ name, mimeType: 'image/gif', buffer })))
  await page.getByText('正在上传中...').waitFor()
  await page.getByText('图片“二.gif”上传失败').waitFor()
  expect(await page.getByText('正在上传中...').count()).toBe(0)
  // The src property is the full address with escaped characters; decoding it lets the file names
  // be compared as written.
  const addresses = await block
    .locator('[contenteditable] img')
    .evaluateAll((pictures) => pictures.map((picture) => decodeURI((picture as HTMLImageElement).src)))
  // 一 is held back, yet stands before 三, and 二 leaves no gap or broken picture. Starting with http
  // rules out a blob: or data: address left from before the upload.
  expect(addresses).toEqual([
    expect.stringMatching(/^http.*一\.gif$/),
    expect.stringMatching(/^http.*三\.gif$/),
  ])
})

test('in an answer only its references and its code can be tapped', async () => {
  const { page, block } = await openBlock('kx-markdown')
  await block.getByRole('button', { name: '法规1' }).tap()
  await block.getByText('laws 1').waitFor()
  await block.getByRole('button', { name: '复制代码' }).tap()
  await page.getByText('复制成功').waitFor()
  // The blank line and the final line break must survive the copying; [^] matches line breaks too.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^# 月补偿金额\n\ndef [^]*2\)\n$/)

  const address = page.url()
  await block.getByRole('link', { name: '官方文本' }).tap()
  await page.waitForTimeout(200)
  // Neither the page's address nor the number of pages may change, so the link is dead both in
  // place and in a new window.
  expect([page.url(), page.context().pages().length]).toEqual([address, 1])
})

test('a link in a text opens beside the app', async () => {
  const { page, block } = await openBlock('kx-rich-text')
  // The route belongs to the context because the link opens another page, which a route on this
  // page would not cover.
  await page
    .context()
    .route('https://court.example/**', (route) =>
      route.fulfill({ contentType: 'text/html; charset=utf-8', body: '公告' }),
    )
  const opened = page.context().waitForEvent('page')
  await block.getByRole('link', { name: '法院公告' }).tap()
  const window = await opened
  await window.getByText('公告').waitFor()
  expect(await window.evaluate(() => window.opener)).toBe(null)
  expect(await block.isVisible()).toBe(true)
})

test('a task is finished with a date that belongs to its result', async () => {
  const { page, block } = await openBlock('kx-task-complete')
  const confirm = () => page.getByRole('button', { name: '确定' }).tap()
  await block.getByRole('button', { name: '完成任务' }).tap()
  await confirm()
  await page.getByText('请选择准予日期').waitFor()

  await page.getByRole('button', { name: '准予日期' }).tap()
  await page.getByRole('button', { name: '确认' }).tap()
  const chosen = page.getByRole('button', { name: /^准予日期.*\d年\d\d月\d\d日$/ })
  await chosen.waitFor()
  await page.getByText('驳回').tap()
  // Another result brings its own date field, and that starts empty: the date picked for 准予 is not
  // carried over.
  await page.getByRole('button', { name: /^驳回日期.*请选择$/ }).tap()
  await page.getByRole('button', { name: '确认' }).tap()
  await page.getByRole('button', { name: /^驳回日期.*日$/ }).waitFor()
  await confirm()
  // The date shown with 年, 月 and 日 in the form is handed on as digits with hyphens.
  await block.getByText(/^结果2，\d{4}-\d\d-\d\d$/).waitFor()
})
