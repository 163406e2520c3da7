/*
 * Drives the AI document pages in a real browser and checks what comes out of them: a job card for
 * a review, the body of a drafting request, the name of a download, the query of a template's
 * address. Each test opens an app of its own, goes to a route or through a tab, and finds its way
 * by visible texts and button names. Waits for a file chooser, a request or a download begin
 * before the tap that causes them and are awaited after it, since an event that has already passed
 * would be waited for in vain.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

/**
 * The exact name keeps a short one such as '发送' from also matching a button whose longer name
 * contains it; Playwright refuses to click when several elements match.
 */
const tap = (app: Page, name: string) => app.getByRole('button', { name, exact: true }).click()

const contract = {
  name: '房屋买卖合同.txt',
  mimeType: 'text/plain',
  buffer: Buffer.from('甲方（卖方）：李望舒\n乙方（买方）：朱明礼\n双方约定如下'),
}

test('sends a contract to review in five taps', async () => {
  const app = await openApp()
  await openPage(app, '/pages/ai/contract-review/contract-review?type=201')
  await tap(app, '新建')
  await app.getByText('上传文档').click()
  const chooser = app.waitForEvent('filechooser')
  await app.getByRole('button', { name: '本地文件' }).click()
  await (await chooser).setFiles(contract)
  await app.getByRole('button', { name: '移除房屋买卖合同.txt' }).waitFor()
  // The next step is tapped only once the progress has left the row, so that it does not fall into
  // the middle of the upload.
  await app.locator('.upload-row .progress').waitFor({ state: 'detached' })
  await tap(app, '下一步')
  await app.getByText('朱明礼').waitFor()
  await tap(app, '立即审查')
  const job = app.locator('.job-card').first()
  await job.getByText('生成中').waitFor()
  expect(await job.innerText()).toContain('房屋买卖合同')
})

test('talks a document through before it is drafted', async () => {
  const app = await openApp()
  await openPage(app, '/pages/ai/document-drafting/document-drafting?type=200')
  await tap(app, '新建')
  await app.getByPlaceholder('请输入').fill('对方欠款八万元')
  await tap(app, '发送')
  await app.getByText('请选择文书类型').waitFor()
  await tap(app, '律师函')
  await app.getByText('AI 生成').waitFor()
  await tap(app, '立即生成')
  // The first tap on '立即生成' is answered with this request to send what still stands in the input.
  // Only after sending, and after the second answer (index 1), is the tap repeated.
  await app.getByText('请先发送输入框里的内容').waitFor()
  await tap(app, '发送')
  await app.getByText('AI 生成').nth(1).waitFor()
  const request = app.waitForRequest('**/chatgpt/ai_contract')
  await tap(app, '立即生成')
  expect((await request).postDataJSON()).toMatchObject({
    type: 200,
    content: '律师函',
    task_id: expect.stringContaining('conversation'),
  })
  await app.locator('.job-card').first().getByText('生成中').waitFor()
})

test('saves a template as Word three taps from the tab', async () => {
  const app = await openApp()
  await app.getByRole('tab', { name: 'Tibo助手' }).click()
  await tap(app, '合同模板')
  await tap(app, '下载设备采购合同')
  const saved = app.waitForEvent('download')
  await app.getByRole('button', { name: 'Word' }).click()
  expect((await saved).suggestedFilename()).toBe('设备采购合同.docx')
  await app
    .locator('.template-list .card')
    .filter({ hasText: '设备采购合同' })
    .getByText('下载次数：4')
    .waitFor()
})

test('finds a template by a part of its name, and opens it under its whole one', async () => {
  const app = await openApp()
  // %26 is an encoded ampersand. A bare one would end the parameter, and the search would be for
  // 'R' alone.
  await openPage(app, '/pages/ai/contract-review/contract-template?keyword=R%26D')
  await app.getByText('共搜索到1个结果').waitFor()
  await app.getByText('技术研发（R&D）合作合同').click()
  const asked = app.waitForRequest('**/files/templates/**')
  await tap(app, '用其他应用打开')
  // searchParams decodes the query, so whole names are compared. If the '&' had gone out
  // unencoded, name would end at '技术研发（R'.
  const { searchParams } = new URL((await asked).url())
  expect([searchParams.get('name'), searchParams.get('filename')]).toEqual([
    '技术研发（R&D）合作合同',
    '技术研发（R&D）合作合同.docx',
  ])
})
