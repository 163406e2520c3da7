/*
 * Mounts the flow component with `getFlowContent` mocked and reads back what is drawn. The tests
 * cover the wording of the steps, which follows the states and roles in step-look.ts, then
 * requests for steps that overlap, and last the sheet of replies. The last test needs a real page
 * around the component, because it works through the popups and the sheet rather than the list of
 * steps.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { $api } from '@/api'
import type { ApprovalComment, FlowEntry, FlowStep } from '@/api/flow'
import type { ApiCallResult } from '@/api/request'
import { mountPages, settle } from '@/platform/pages/testing'
import ReplySheet from '../comment-thread/reply-sheet.vue'
import CommentPopups from './comment-popups.vue'
import KxCommonFlowShaft from './kx-common-flow-shaft.vue'

const step = (given: Partial<FlowStep>): FlowStep => ({
  type: 0,
  operate_type: 0,
  stepname: '审批',
  name: ['陆明谦', '贺云庭'],
  admin_info: [],
  ...given,
})
/**
 * The default `operate_type` 2 is an agreement, so an entry reads 已同意 unless the step hides it.
 */
const entry = (name: string, comment = ''): FlowEntry => ({
  name,
  gender: 1,
  operate_type: 2,
  complete_time: '2027-01-02 09:30:00',
  comment,
  doc_list: [],
})

/**
 * Imitates the pair of error and response that API calls resolve to; the first place is null
 * because the call itself went through. A `code` other than 1 stands for an answer that the server
 * refused.
 */
const answered = (data: FlowStep[], code = 1) =>
  [null, { data: { code, msg: '暂时无法查询', data } }] as unknown as ApiCallResult<FlowStep[]>

test('the steps say who has to decide, who has decided and how long it took', async () => {
  const steps = [
    step({ operate_type: 2, stepname: '申请', admin_info: [entry('沈亦舟'), entry('宋知夏', '补充材料')] }),
    step({ operate_type: 1, end_time: '今日截止', use_time: '2小时' }),
    step({ type: 1, operate_type: 2, admin_info: [entry('陆明谦', '同意办理')] }),
    step({ type: 2, operate_type: -1 }),
    step({ type: 4, type_text: '部门' }),
    step({ type: 1, operate_type: 3 }),
    step({ type: 3, name: ['马骏驰'] }),
  ]
  vi.spyOn($api.flow, 'getFlowContent').mockResolvedValue(answered(steps))
  // Without a `value` the flow is only a preview. The type 4 step then loses its state 待审批 but
  // keeps its role (部门), as the last line of this test shows.
  const read = async (value?: number) => {
    const view = mount(KxCommonFlowShaft, { props: { type: 'project_approve_bid', value } })
    await flushPromises()
    return view.findAll('li').map((item) => ({
      said: `${item.get('.title').text()} ${item.get('.people').text()}`,
      details: item.get('.details').text(),
    }))
  }

  const submitted = await read(8901)
  expect(submitted.map(({ said }) => said)).toEqual([
    '申请 发起申请·陆明谦、贺云庭',
    '审批 今日截止 审批中·陆明谦、贺云庭',
    '审批 已同意·(所有)陆明谦、贺云庭',
    '审批 已拒绝·(任意)陆明谦、贺云庭',
    '审批 待审批·(部门)陆明谦、贺云庭',
    '审批 陆明谦、贺云庭',
    '备案 待备案·马骏驰',
  ])
  // The time spent is given with the step before: 2小时 belongs to the second step and appears in
  // the first one's details. In the application step only people who left a comment are listed, so
  // 宋知夏 appears and 沈亦舟 does not.
  expect(submitted[0].details).toMatch(/^耗时：2小时.*宋知夏.*补充材料$/)
  expect(submitted[0].details).not.toContain('沈亦舟')
  expect(submitted[2].details).toMatch(/陆明谦.*已同意.*01-02 09:30.*同意办理$/)
  expect((await read())[4].said).toBe('审批 (部门)陆明谦、贺云庭')
})

test('a preview that is asked for again and again shows slow answers, in their order, and keeps its steps', async () => {
  // Keeps the resolver of each request, so that the test can answer them in an order of its own.
  const answers: ((answer: ApiCallResult<FlowStep[]>) => void)[] = []
  vi.spyOn($api.flow, 'getFlowContent').mockImplementation(
    () => new Promise((resolve) => answers.push(resolve)),
  )
  const view = mount(KxCommonFlowShaft, { props: { type: 'project_approve_accept', auto: false } })
  for (let times = 0; times < 4; times++) void view.vm.refresh()
  const shownAfter = async (question: number, answer: ApiCallResult<FlowStep[]>) => {
    answers[question](answer)
    await flushPromises()
    return view.findAll('.title').map((title) => title.text())
  }
  expect(await shownAfter(0, answered([step({ stepname: '甲' })]))).toEqual(['甲'])
  expect(await shownAfter(2, answered([step({ stepname: '丙' })]))).toEqual(['丙'])
  // Question 1 was asked before question 2, whose answer is already on show, so this late answer
  // is dropped.
  expect(await shownAfter(1, answered([step({ stepname: '乙' })]))).toEqual(['丙'])
  // The newest question fails with code 0; its empty list must not wipe the steps.
  expect(await shownAfter(3, answered([], 0))).toEqual(['丙'])
})

test('the sheet of all answers closes when its own comment is deleted, and renews for an answer', async () => {
  const user = { id: 1, nickname: '沈亦舟', gender: 1, avatar: '', identity: '' }
  const comment: ApprovalComment = {
    id: 5,
    user,
    content: '请补充',
    doc_list: [],
    create_time: 0,
    button: { del: true },
  }
  const reply = { ...comment, id: 6 }
  const done = [null, { data: { code: 1, msg: '', data: null } }] as unknown as ApiCallResult
  vi.spyOn($api.flow, 'delComment').mockResolvedValue(done)
  const getReplies = vi.spyOn($api.flow, 'getReplyList')
  getReplies.mockResolvedValue([null, { data: { code: 1, msg: '', data: [reply] } }] as never)
  vi.spyOn($api.flow, 'getFlowContent').mockResolvedValue(answered([]))
  const { app } = await mountPages({ '/page': () => h(KxCommonFlowShaft, { instanceid: '7' }) })
  const popups = app.getComponent(CommentPopups).vm
  const isOpen = () => app.getComponent(ReplySheet).props('show')
  popups.expand(comment)
  await settle()
  popups.remove(reply)
  await settle()
  // Opening the sheet loads the replies once and deleting reply 6 loads them again, which makes
  // two calls while the sheet stays open.
  expect([isOpen(), getReplies.mock.calls.length]).toEqual([true, 2])
  popups.remove(comment)
  await settle()
  expect(isOpen()).toBe(false)
})
