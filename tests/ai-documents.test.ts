import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

const tap = (app: Page, name: string) => app.getByRole('button', { name, exact: true }).click()

const contract = {
  name: '房屋买卖合同.txt',
  mimeType: 'text/plain',
  buffer: Buffer.from('甲方与乙方约定如下'),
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
  await app.locator('.upload-row .progress').waitFor({ state: 'detached' })
  await tap(app, '下一步')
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
  const request = app.waitForRequest('**/chatgpt/ai_contract')
  await tap(app, '立即生成')
  expect((await request).postDataJSON()).toMatchObject({
    type: 200,
    content: '律师函',
    task_id: expect.stringContaining('conversation'),
  })
  await app.locator('.job-card').first().getByText('生成中').waitFor()
})
