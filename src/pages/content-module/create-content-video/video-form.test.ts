/*
 * Drives the video form against a local service started anew for each test, with taps and text as
 * a user would give them, and then looks at what the service has stored. A single API call is made
 * to fail or hang where a test needs it, and the calls after it go through again. So each of these
 * tests first sees the form report the trouble and then sees a second try succeed.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import * as files from '@/platform/files'
import { click, elements, mountPages, settle, tap } from '@/platform/pages/testing'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import VideoForm from './index.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))

async function openForm() {
  const { app } = await mountPages({ '/form': VideoForm })
  await shows('添加视频')
  return (title: string) => app.get('textarea[aria-label="标题"]').setValue(title)
}

test.each([
  ['the same again', '减资三步'],
  ['it under another title', '减资的三个步骤'],
])('a video whose answer was lost is kept once by who sends %s', async (_, title) => {
  // Counted before the form sends anything, so that `slice(known)` later leaves only what this
  // test added.
  const known = service.firm.creations.length
  const write = await openForm()
  // Taken before the spy replaces it, because the mock must really store the video and only then
  // report a failure.
  const create = $api.creation.createContent
  vi.spyOn($api.creation, 'createContent').mockImplementationOnce(async (video) => {
    await create(video)
    return [{ errMsg: 'request:fail' }] as never
  })
  await write('减资三步')
  await tap('保存')
  await shows('网络异常')
  await write(title)
  await tap('保存')
  await shows('提交成功')
  // One title in the list proves two things: the second sending added no second video, and its
  // title won over the first.
  expect(service.firm.creations.slice(known).map((video) => video.title)).toEqual([title])
})

test('a stored video is not saved without the film that is on its way or has failed', async () => {
  // This is the service's own object, not an answer of the API, so the checks below see what a
  // save has changed in it.
  const stored = service.firm.creations.find(({ type, person_id }) => type === 2 && person_id === 1001)!
  stored.status = 1
  const former = stored.video_url
  await mountPages({ '/form': VideoForm }, `editId=${stored.id}`)
  await tap('移除视频')
  vi.spyOn(files, 'pickFile').mockResolvedValue(new File(['film'], '庭审.mp4'))
  let fail = () => {}
  // The executor runs at once, so `fail` already rejects this promise when the upload begins to
  // wait for it; the upload hangs until the test calls it.
  const policy = new Promise<never>((_, reject) => (fail = () => reject(new Error('offline'))))
  vi.spyOn($api.common, 'getPolicy').mockReturnValueOnce(policy)
  await tap('添加视频（必传）')
  await shows('上传中')
  await tap('保存')
  await shows('当前还有文件正在上传')
  fail()
  await shows('上传失败，点击重试')
  await tap('保存')
  await shows('有文件上传失败')
  expect(stored.video_url).toBe(former)
  await tap('重新选择')
  // The play button tells that the second upload is done; a save before that would be refused
  // again.
  await vi.waitFor(() => expect(elements('[aria-label=播放]')).toHaveLength(1))
  await tap('保存')
  await shows('编辑成功')
  expect(stored.video_url).toMatch(/\/files\/1001\/\w{32}\.mp4$/)
})

test('a stored video whose columns cannot be read is not opened without them', async () => {
  const stored = service.firm.creations.find(({ type, person_id }) => type === 2 && person_id === 1001)!
  vi.spyOn($api.baseEnum, 'getColumnList').mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  await mountPages({ '/form': VideoForm }, `editId=${stored.id}`)
  await tap('重新加载')
  // Videos are filed under the second level, so the parents are dropped and only their children
  // searched.
  const columns = service.firm.creationColumns.flatMap(({ children = [] }) => children)
  await shows(columns.find(({ id }) => stored.column_ids.includes(id))!.name)
})

test('a time that was set can be taken back', async () => {
  await openForm()
  // Looked up anew on each call, since the row's text changes once a time is set.
  const time = () => elements('.cell-row').find((row) => row.textContent!.includes('定时发布'))!
  click(time())
  await tap('确定')
  await vi.waitFor(() => expect(time().textContent).toMatch(/\d{2}:\d{2}$/))
  click(time())
  await settle()
  await tap('取消定时')
  await vi.waitFor(() => expect(time().textContent).toContain('审核后立即发布'))
})
