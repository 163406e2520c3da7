/*
 * Drives the question detail and search pages with a local service behind them, started and signed
 * in to anew before each test. The tests tap and type as a user would, then compare the page with
 * the service's own records, because a page can show a change that was never saved.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { click, elements, mountPages, tap, type } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import ProblemDetail from './problem-detail.vue'
import TrySearch from './try-search.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))
test('quick taps leave a vote as it was, and its count', async () => {
  const votes = () => [...service.firm.questionVotes].filter((vote) => vote.startsWith('answer:9102:')).length
  const before = votes()
  await mountPages({ '/detail': ProblemDetail }, 'id=9002')
  await shown(`贡献了`)
  const button = elements('.vote-button')[0]
  click(button)
  // Both clicks run before any answer to the first can arrive, so the second has to undo a vote
  // that is still under way.
  click(button)
  await vi.waitFor(() => expect(button.textContent!.trim()).toBe(String(before)))
  await shown('取消点赞成功')
  expect(votes()).toBe(before)
  click(button)
  await vi.waitFor(() => expect(votes()).toBe(before + 1))
  expect(button.textContent!.trim()).toBe(String(before + 1))
})

test('a comment of five characters reaches its answer, a shorter one stays', async () => {
  await mountPages({ '/detail': ProblemDetail }, 'id=9001')
  await shown('查看3条回复')
  click(elements('.preview')[0])
  await shown('我也遇到同样的情况')
  await tap('回复 沈亦舟')
  const field = elements('textarea')[0] as HTMLTextAreaElement
  // Four characters, one too few; the mark added below makes five.
  await type(field, '谢谢您们')
  await tap('发送')
  await shown('至少输入5个字符')
  await type(field, '谢谢您们！')
  await tap('发送')
  await shown('4条回复')
  // A `reply_id` of 0 says that the comment is about the answer itself, not about another comment.
  expect(service.firm.answerComments.at(-1)).toMatchObject({ reply_id: 0, content: '谢谢您们！' })
})

test('a repeated search keeps its place in the history', async () => {
  await mountPages({ '/search': TrySearch })
  const field = elements('input')[0] as HTMLInputElement
  for (const text of ['合同', '离婚', '合同']) {
    await type(field, text)
    // Waiting for the hits makes sure that each text was searched for before the next replaces it.
    await vi.waitFor(
      () =>
        expect(elements('.problem-box strong').some((each) => each.textContent!.includes(text))).toBe(true),
      3000,
    )
  }
  await type(field, '')
  // 离婚 is the newest text that was not there before; the second 合同 neither moves the first nor
  // adds a row.
  await vi.waitFor(
    () => expect(elements('.texts button').map(({ textContent }) => textContent)).toEqual(['离婚', '合同']),
    3000,
  )
})
