import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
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
  const known = service.firm.creations.length
  const write = await openForm()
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
  expect(service.firm.creations.slice(known).map((video) => video.title)).toEqual([title])
})

test('a time that was set can be taken back', async () => {
  await openForm()
  const time = () => elements('.cell-row').find((row) => row.textContent!.includes('定时发布'))!
  click(time())
  await tap('确定')
  await vi.waitFor(() => expect(time().textContent).toMatch(/\d{2}:\d{2}$/))
  click(time())
  await settle()
  await tap('取消定时')
  await vi.waitFor(() => expect(time().textContent).toContain('审核后立即发布'))
})
