/*
 * Runs the comment list in a mounted page against the local edition of the server, from the tap on
 * a comment to the stored answer. Each test starts the service anew and signs in, opens a thread
 * through openThread and then works with the helpers it returns. As requests take their time,
 * expectations on the page are mostly retried until they hold.
 */
import { h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages, settle } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import { taskComments, vipTaskComments } from './comment-calls'
import CommentContentItem from './comment-content-item.vue'
import CommentList from './comment-list.vue'
import CommentPopup from './comment-popup.vue'
import ReplySheet from './reply-sheet.vue'

/** The end of the list is always in sight, so it grows to its last page. */
class Observer {
  constructor(private readonly report: (sightings: object[]) => void) {}
  /**
   * Reports at once, without any scrolling, which makes the list ask for its next page.
   */
  observe = () => this.report([{ isIntersecting: true }])
  disconnect = () => {}
}
vi.stubGlobal('IntersectionObserver', Observer)

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

async function openThread(calls = taskComments) {
  const { vipTasks, comments } = service.firm
  // A project task is found through the first comment, so its thread has entries; a membership
  // task is simply the first one.
  const subjectId = calls === taskComments ? comments[0].subject_id : vipTasks[0].id
  const { app } = await mountPages({ '/task': () => h(CommentList, { subjectId, calls }) })
  const shows = (text: string) => vi.waitFor(() => expect(app.text()).toContain(text))
  // An element comes after its ancestors in the document, so the last match is the innermost one,
  // or the latest of several.
  const tap = (text: string) =>
    app
      .findAll('button, [role=button], .text')
      .findLast((each) => each.text().includes(text))!
      .trigger('click')
  // Presses long on an entry and returns the labels of the action sheet that opens.
  const hold = async (text: string) => {
    const entry = app.findAll('.text').findLast((each) => each.text().includes(text))!
    // Only the timers of the press are faked, so that its second passes at once; the real ones are
    // back before anything is awaited.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    await entry.trigger('pointerdown', { isPrimary: true, button: 0 })
    vi.advanceTimersByTime(1000)
    vi.useRealTimers()
    dispatchEvent(new Event('pointerdown'))
    await settle()
    return app.findAll('.kx-action-sheet-item').map((item) => item.text())
  }
  // Without a text, whatever is already in the field is sent.
  const send = async (text?: string) => {
    if (text) await app.get('textarea').setValue(text)
    await app.get('textarea').trigger('keydown', { key: 'Enter' })
  }
  return { app, thread: app.getComponent(CommentList), shows, tap, hold, send }
}

test('a refused answer keeps its text, and once it is sent all comments stay in sight', async () => {
  const { app, shows, tap, send } = await openThread()
  await shows('客户刚补发了')
  const comments = app.findAll('.comment-list > .comment-entry').length
  expect(comments).toBeGreaterThan(10)
  await tap('质量异议期')
  await vi.waitFor(() => expect(app.get('textarea').attributes('placeholder')).toBe('回复 丁晓岚'))
  // The service now turns requests down, so the text has to survive in the field for the second
  // attempt.
  service.disturbance.mode = 'refusing'
  await send('已改为十五天')
  await shows('服务繁忙')
  expect(app.get('textarea').element.value).toBe('已改为十五天')
  service.disturbance.mode = 'normal'
  await send()
  await shows('回复丁晓岚：已改为十五天')
  // The answer belongs to its comment, so the number of top-level entries is unchanged; a list
  // reset to its first page would show fewer.
  expect(app.findAll('.comment-list > .comment-entry')).toHaveLength(comments)
})

test('what is left unsent waits for the comment that it answers', async () => {
  const { app, thread, shows, tap, send } = await openThread()
  await shows('质量异议期')
  await tap('质量异议期')
  await vi.waitFor(() => expect(app.find('textarea').exists()).toBe(true))
  await app.get('textarea').setValue('稍后再议')
  // A tap on the mask closes the input without sending.
  await app.get('.popup-layer.open .popup-mask').trigger('click')
  // Opens the input for a new comment, which must not inherit the text meant for the answer.
  thread.vm.onSendMsg()
  await vi.waitFor(() => expect(app.get('textarea').attributes('placeholder')).toBe('写下你的评论'))
  expect(app.get('textarea').element.value).toBe('')
  await app.get('.popup-layer.open .popup-mask').trigger('click')
  await tap('质量异议期')
  await vi.waitFor(() => expect(app.get('textarea').element.value).toBe('稍后再议'))
  await send()
  await shows('回复丁晓岚：稍后再议')
})

test('all answers open without those of the comment before, and only own ones can be deleted', async () => {
  const { app, shows, tap, hold } = await openThread()
  await shows('3条回复')
  await tap('3条回复')
  await shows('表格里注明')
  // Somebody else's answer cannot be deleted; the next one is the signed-in user's own and can.
  expect(await hold('整理成表格')).toEqual(['回复', '取消'])
  expect(await hold('表格里注明')).toEqual(['回复', '删除', '取消'])
  await tap('删除')
  await shows('2条回复')
  expect(app.text()).not.toContain('表格里注明')

  // The next request for replies never ends, which holds the sheet in the state before its answers
  // arrive.
  vi.spyOn($api.projectTask, 'getReplyList').mockReturnValueOnce(new Promise(() => {}))
  const sheet = app.getComponent(CommentPopup)
  sheet.vm.onOpen(app.getComponent(CommentContentItem).props('entry'))
  await settle()
  // The one entry is the comment itself; more would be answers left over from the sheet's last
  // opening.
  expect(sheet.getComponent(ReplySheet).findAllComponents(CommentContentItem)).toHaveLength(1)
})

test('a membership task has its own comments', async () => {
  const { shows, thread, hold, tap, send, app } = await openThread(vipTaskComments)
  await shows('暂无评论')
  thread.vm.onSendMsg()
  await vi.waitFor(() => expect(app.find('textarea').exists()).toBe(true))
  await send('已联系客户')
  await shows('沈亦舟')
  // Checks in the server's data that the comment was filed under membership tasks, not just shown
  // there.
  expect(service.firm.comments.at(-1)).toMatchObject({ subjects: 'vipTasks' })
  expect(await hold('已联系客户')).toEqual(['回复', '删除', '取消'])
  await tap('删除')
  await shows('暂无评论')
})
