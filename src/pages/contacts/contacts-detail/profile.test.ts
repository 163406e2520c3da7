/*
 * Runs the profile page and the text editor it leads to against a local edition of the service.
 * The tests check what belongs on whose page, and follow a change through editing, saving and the
 * return to the profile. Failures are brought about in two ways: by setting the service to refuse,
 * or by replacing a single call.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { click, elements, mountPages, tap, type } from '@/platform/pages/testing'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import TextEdit from '../../lawyer-card/text-edit.vue'
import ContactsDetail from './index.vue'

/**
 * The editor is needed too, as 编辑 navigates to it.
 */
const pages = {
  '/pages/contacts/contacts-detail/index': ContactsDetail,
  '/pages/lawyer-card/text-edit': TextEdit,
}

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await setUserInfo()
})

/**
 * Reads the whole document, so a toast or a dialog is found as well.
 */
const text = () => document.body.textContent!
const shown = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted))

// The columns are the id, texts that must be there and texts that must not.
test.each([
  ['own page', 1001, ['文章 12', '待发布', '发视频'], ['的主页', 'TA的']],
  ["colleague's page", 1008, ['TA的文章 2', '江语桐的主页', '聊天'], ['更换头像', '发视频']],
  ['page of who has written nothing', 1018, ['律所信息', '韩屹的主页'], ['TA的', '客户评价']],
])('the %s shows what belongs to it', async (_, id, wanted, unwanted) => {
  await mountPages(pages, `id=${id}`)
  // The checks below do not wait, so the page has to be loaded by now.
  await shown('分所信息')
  for (const each of wanted) expect(text()).toContain(each)
  for (const each of unwanted) expect(text()).not.toContain(each)
})

test('a changed introduction is the one that stands there', async () => {
  await mountPages(pages, 'id=1001')
  await shown('文章 12')
  await tap('编辑')
  // waitFor hands back what its callback returns, here the field once it exists.
  const field = await vi.waitFor(() => {
    const [found] = elements('textarea') as HTMLTextAreaElement[]
    expect(found).toBeDefined()
    return found
  })
  await type(field, '新的简介')
  await tap('保存')
  await shown('保存成功')
  await vi.waitFor(() => expect(elements('.titled-panel p')[0].textContent).toBe('新的简介'))
  // Also checks the service, since the page alone could show a text that was never stored.
  expect(service.firm.profiles[0].lawyer_introduce).toBe('新的简介')
})

test('an introduction that could not be saved is what the next change goes on with', async () => {
  await mountPages(pages, 'id=1001')
  await shown('文章 12')
  await tap('编辑')
  await vi.waitFor(() => expect(elements('textarea')).toHaveLength(1))
  await type('textarea', '新的简介')
  // Set only now, so that the page and the editor load normally and just the saving is refused.
  service.disturbance.mode = 'refusing'
  await tap('保存')
  await shown('服务繁忙')
  service.disturbance.mode = 'normal'
  // The editor closes although the saving failed; the text must still be there when it is opened
  // again.
  await vi.waitFor(() => expect(elements('textarea')).toEqual([]))
  await tap('编辑')
  await vi.waitFor(() =>
    expect((elements('textarea')[0] as HTMLTextAreaElement | undefined)?.value).toBe('新的简介'),
  )
})

test('a list that failed takes no other card away, and can be asked for again', async () => {
  const ask = vi.spyOn($api.lawyerDetail, 'getLawyerAlEvaluate')
  // A failed call resolves with its error in first place instead of rejecting. Only this one
  // fails, the other cards load as usual.
  ask.mockResolvedValue([{ errMsg: 'request:fail' }])
  await mountPages(pages, 'id=1001')
  await shown('分所信息')
  expect(text()).toContain('文章 12')
  // The retry has to reach the real call again.
  ask.mockRestore()
  await tap('重新加载')
  await vi.waitFor(() => expect(elements('.kx-evaluate-box').length).toBeGreaterThan(0))
})

test('a deleted article leaves the page after the question', async () => {
  await mountPages(pages, 'id=1001')
  await shown('文章 12')
  click(elements('.content-menu')[0])
  await tap('删除')
  await shown('删除后无法恢复，确认删除该数据?')
  await tap('确认')
  // The count falls from 12 to 11 without the page being mounted again.
  await shown('文章 11')
})
