/*
 * Checks that repeating a submission whose answer was lost does not store it twice. Each row of
 * the table names a page, its query, how to fill and send the form, the text that reports success
 * and the records to count. The shared test body sends once in the 'unheard' mode, expects an
 * error and one more record, then sends again in the normal mode and expects success with the
 * count unchanged. The local service is started and the user signed in before each row.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import { CaseTaskStatus } from '@/api/case-task-record'
import type { Firm } from '../../server/firm'
import { click, elements, mountPages, settle, tap } from '@/platform/pages/testing'
import { byDay } from '../../server/rules/work-logs'
import type { CaseTask } from '../../server/records/case-tasks'
import type { Service } from '../../server/service'
import { signIn, startLocalEdition } from '../../server/testing'
import ContentDetail from './content-module/content-detail/index.vue'
import TaskDetail from './case/pages/task/task-detail.vue'
import SubscriptionForm from './ai/datasearch/bid-subscribe-add-edit.vue'
import EventList from './daily/event-list.vue'
import WorkOrder from './kf-work-order/info.vue'
import FollowWorkOrder from './kf-work-order/follow.vue'
import FollowTask from './order/task-follow.vue'
import AnswerForm from './problem-square/problem-create.vue'
import MembershipTask from './vip/add-edit.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 3000)

async function write(text: string) {
  // The field may come with a sheet that has just been opened, so its arrival is awaited.
  await vi.waitFor(() => expect(elements('textarea')).not.toEqual([]))
  const field = elements('textarea')[0] as HTMLTextAreaElement
  field.value = text
  // Setting `value` from a script fires no event, so the component would not notice the text
  // without this one.
  field.dispatchEvent(new Event('input', { bubbles: true }))
  await settle()
}

/** Chooses the first option that begins so. */
async function choose(title: string, option: string) {
  await shows(title)
  const cell = elements('.kx-cell').find(({ textContent }) => textContent!.startsWith(title))!
  click(cell.querySelector('.cell-row')!)
  // The options may arrive after the dialog, so the search and the click are retried together
  // until they succeed.
  await vi.waitFor(() =>
    click(
      elements('[role=dialog] button').find(({ textContent }) => textContent!.trim().startsWith(option))!,
    ),
  )
  await settle()
}

/** Does what the user does until it goes out, which a lost answer makes him repeat. */
const tapAll =
  (...buttons: string[]) =>
  async () => {
    // One after the other, because a later button may appear only through the earlier one, as 确定
    // does after 受理.
    for (const button of buttons) await tap(button)
  }

/**
 * `fill` runs once and `send` twice, so whatever the user has to repeat after a failure belongs in
 * `send`. `kept` is called afresh for each count and must return the records as they are then.
 */
type Row = [
  what: string,
  page: Component,
  query: string | ((firm: Firm) => string),
  fill: () => unknown,
  send: () => unknown,
  news: string,
  kept: (firm: Firm) => unknown[],
]

/**
 * The work order is looked up at the time of the call; an id that is not among the seeded ones
 * throws.
 */
const logOf = (wanted: number) => (firm: Firm) => firm.workOrders.find(({ id }) => id === wanted)!.log
const nothing = () => {}
const isOwn = ({ status, lawyer_id }: CaseTask) => status === CaseTaskStatus.UnderWay && lawyer_id === 1001

test.each<Row>([
  [
    'a task of a membership',
    MembershipTask,
    'id=5065',
    async () => {
      await choose('用户', '徐嘉禾')
      await choose('任务类型', '律师函')
      await write('催收货款')
    },
    tapAll('提交'),
    '提交成功',
    (firm) => firm.vipTasks,
  ],
  [
    'what was done for a membership',
    FollowTask,
    'id=5270',
    () => write('已发送初稿'),
    tapAll('提交'),
    '提交成功',
    (firm) => firm.vipTasks.flatMap(({ logs }) => logs),
  ],
  [
    'a follow-up of a work order',
    FollowWorkOrder,
    'id=8605',
    () => write('已回访'),
    tapAll('确认'),
    '提交成功',
    logOf(8605),
  ],
  ['an accepted work order', WorkOrder, 'id=8603', nothing, tapAll('受理', '确定'), '受理成功', logOf(8603)],
  [
    'an answer',
    AnswerForm,
    'id=9001',
    () => write('可以要求继续履行'),
    tapAll('发布回答'),
    '发布成功',
    (firm) => firm.answers,
  ],
  [
    'a comment on a log',
    EventList,
    ({ logEntries }) => `id=${byDay(logEntries).keys().next().value}`,
    async () => {
      // Opening the comment field is part of `fill`: the field has to survive the failure with its
      // text, so that the second round needs no more than the send button.
      await tap('评论')
      await write('写得很清楚')
    },
    tapAll('发送'),
    '发布成功',
    (firm) => firm.logComments,
  ],
  [
    'a comment on an article',
    ContentDetail,
    'id=9804&type=article&isSelf=false',
    async () => {
      await tap('写评论')
      await write('受益匪浅')
    },
    tapAll('发送'),
    '受益匪浅',
    (firm) => firm.comments,
  ],
  [
    'a withdrawn article',
    ContentDetail,
    'id=9804&type=article&isSelf=false',
    nothing,
    async () => {
      // Menu and confirmation are both part of `send`, since the repeat walks the whole way again.
      await tap('更多操作', '[role=button]')
      await tap('撤回', '.f-popover-item')
      await tap('确认')
    },
    '撤回成功',
    (firm) => firm.creations.filter(({ status }) => status === 6),
  ],
  [
    'a finished task',
    TaskDetail,
    ({ caseTasks }) => `id=${caseTasks.find(isOwn)!.id}`,
    async () => {
      // 完成 leads to the field for the note, and 确认完成 alone is tapped twice.
      await tap('完成')
      await write('已发回修改稿')
    },
    tapAll('确认完成'),
    '结束服务时间',
    (firm) => firm.caseTasks.filter(({ status }) => status === CaseTaskStatus.Finished),
  ],
  [
    'a subscription',
    SubscriptionForm,
    '',
    () => write('法律顾问'),
    tapAll('确认'),
    '提交成功',
    (firm) => firm.tenderSubscriptions,
  ],
])('%s arrives once, though its answer was lost', async (_, page, query, fill, send, news, kept) => {
  const { firm, disturbance } = service
  // A query given as a function runs only here, because the table is built before beforeEach has
  // started a service whose records it could search.
  await mountPages({ '/page': page }, typeof query === 'string' ? query : query(firm))
  await fill()
  const before = kept(firm).length
  // In this mode the service still does the work, as the count of before + 1 shows, but the page
  // does not learn of it.
  disturbance.mode = 'unheard'
  await send()
  // Waiting for the error makes sure that the page is through with the first attempt before the
  // second begins.
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/网络异常|失败/))
  expect(kept(firm)).toHaveLength(before + 1)
  disturbance.mode = 'normal'
  await send()
  await shows(news)
  // The success text would also appear if the record had been stored again, so the count has to be
  // taken once more.
  expect(kept(firm)).toHaveLength(before + 1)
})
