/*
 * Tests the jobs that the assistant works on in the background: drafts, processed documents and
 * the parties found in a contract. A job is started, the clock is moved on, and the list is read
 * again to see the result. Time is therefore faked, and put back after each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  // Just the date is faked; real timers go on, so awaited work does not get stuck.
  vi.useFakeTimers({ toFake: ['Date'] })
  service = startLocalEdition()
  await signIn()
  // Vitest runs a function returned from here as the clean-up after the test.
  return () => vi.useRealTimers()
})

const jobsOf = async (type: number) => (await answerOf($api.chatgpt.index({ type, page_size: 500 }))).rows
/**
 * Far enough ahead for a job begun before to have its result.
 */
const later = () => vi.setSystemTime(Date.now() + 20_000)

test('a draft tells what was said in its talk, and neither stands in the history', async () => {
  const talk = await answerOf($api.chatgpt.add({ type: '200', content: '律师函' }))
  await $api.chatgpt.add({ type: '200', id: talk.chatgpt_dialog_id, content: '货款八万元至今未付' })
  const { chatgpt_dialog_id: id } = await answerOf(
    $api.chatgpt.aiContract({
      type: 200,
      content: '律师函',
      file_type: 5,
      task_id: `conversation-${talk.chatgpt_dialog_id}`,
    }),
  )
  const [job] = await jobsOf(200)
  expect(job).toMatchObject({ id, result_state: 0, examine_list: [], extend: { file_type: 5 } })
  later()
  const [{ result_state, examine_list }] = await jobsOf(200)
  expect([result_state, examine_list![0].filename]).toEqual([1, '律师函.docx'])
  // The contents are kept under the plain path, whereas the URL encodes the Chinese name and puts
  // /files/ before it.
  const path = decodeURIComponent(new URL(examine_list![0].url).pathname).replace('/files/', '')
  expect(await service.firm.contents.get(path)!.text()).toContain('货款八万元至今未付')

  const { rows } = await answerOf($api.chatgpt.index({ type: '', page_size: 500 }))
  expect(rows.map((row) => row.id)).not.toEqual(expect.arrayContaining([id]))
  expect(rows.map((row) => row.id)).not.toContain(talk.chatgpt_dialog_id)
  // Of the models from 200 on, the history shows just those with chat_type 3.
  expect(new Set(rows.filter(({ model }) => model.id >= 200).map(({ model }) => model.chat_type))).toEqual(
    new Set([3]),
  )
})

test('only the next job fails when it is to fail', async () => {
  // The fault is used up by the first job, so the second one succeeds.
  service.firm.aiFaults.add('failed')
  const [{ file_list }] = await jobsOf(204)
  const wish = { type: '204', file_list: file_list!.map(({ url }) => url) }
  await $api.chatgpt.aiContract(wish)
  await $api.chatgpt.aiContract(wish)
  later()
  // The newest comes first. Both were begun while the clock stood still, so the higher id decides.
  const [second, first] = await jobsOf(204)
  expect([first.result_state, second.result_state]).toEqual([-1, 1])
  expect(second.examine_list!.map(({ desc }) => desc)).toEqual(['批注版', '要素式', '报告版'])
})

test.each([
  [
    '甲方（委托人）：杭州青檐建材有限公司\n乙方: 沐桥贸易有限公司，法定代表人：陆某',
    '杭州青檐建材有限公司',
    '沐桥贸易有限公司',
  ],
  ['甲方：____\n乙方：杭州（中国）有限公司（以下简称“杭州公司”）', undefined, '杭州（中国）有限公司'],
  ['甲方：\n乙方：\n签订日期：2027年', undefined, undefined],
])('a contract is reviewed for the parties that it names: %s', async (text, a, b) => {
  for (const extension of ['docx', 'txt']) {
    const name = `合同.${extension}`
    const { url } = keep(service.firm, makeFile(name, text.split('\n'), 0), name)
    const { task_id } = await answerOf($api.chatgpt.reviewContractCompany({ file_url: url }))
    // The first time it is asked the answer is still running; the second time brings the result.
    await $api.chatgpt.reviewContractcompanyBody({ task_id })
    const parse = await answerOf($api.chatgpt.reviewContractcompanyBody({ task_id }))
    // One party found is enough for a body, as in the second row, where 甲方 is a line to fill in.
    expect([parse.running, parse.hasBody, parse.a, parse.b]).toEqual([2, Number(!!(a || b)), a, b])
  }
})
