/*
 * Checks the legal search through the client's API against a new local service for each test. The
 * expected totals rest on the statutes that the service starts with, so changing that data changes
 * the numbers here. Besides paging, filters and order, the tests cover the search history and the
 * text and files of every statute.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Asks for the first ten rows; what is in more comes last and can replace the page or the
 * position.
 */
const laws = (fullText: string, more = {}) =>
  answerOf(
    $api.datasearch.searchLaws({ fullText: [fullText], page: 1, page_size: 10, searchAfter: [], ...more }),
  )

test('each page begins behind the row at which the one before has ended', async () => {
  // A set counts a repeated row once, so 25 ids from pages of 10, 10 and 5 prove that no row came
  // twice or was skipped.
  const ids = new Set<number>()
  let searchAfter: unknown[] = []
  for (const page of [1, 2, 3]) {
    const found = await laws('物业管理', { page, searchAfter })
    expect(found.total).toBe(25)
    found.rows.forEach(({ lawId }) => ids.add(lawId))
    searchAfter = found.searchAfter
  }
  expect(ids.size).toBe(25)
})

// An organ is chosen by its path, so the branch alone takes in all below it and the longer path
// just one. A range of two nulls, as left by a cleared field, must filter nothing.
test.each([
  ['a chosen branch covers what lies below it', { organIds: ['330000'] }, 11],
  ['a single organ', { organIds: ['330000/3301000'] }, 1],
  ['a day range', { IssuingTime: ['2015-01-01', '2015-12-31'] }, 3],
  ['an emptied range', { IssuingTime: [null, null] }, 25],
])('filters statutes by %s', async (_, filter, total) => {
  expect(await laws('物业管理', filter)).toMatchObject({ total })
})

test('the most relevant statutes lead, in whichever direction that was chosen', async () => {
  const [first, second] = await Promise.all(['asc', 'desc'].map((sortRelate) => laws('仲裁', { sortRelate })))
  // The arrays are compared in order, so a reversed list would fail.
  expect(second.rows).toEqual(first.rows)
})

test('remembers a text once, and not its beginnings', async () => {
  // The first two texts are beginnings of the third and give way to it. Repeating the third at the
  // end moves it to the front instead of adding it again.
  for (const text of ['仲', '仲裁', '仲裁时效', '诉讼时效', '仲裁时效']) await laws(text)
  const history = await answerOf($api.datasearch.searchHistory({ type: 2 }))
  expect(history.map(({ keyword }) => keyword)).toEqual(['仲裁时效', '诉讼时效', '物业管理'])
  await answerOf($api.datasearch.clearSearchHistory({ type: 2 }))
  expect(await answerOf($api.datasearch.searchHistory({ type: 2 }))).toEqual([])
  // Clearing the history of statutes must leave that of judgments alone.
  expect(await answerOf($api.datasearch.searchHistory({ type: 1 }))).toHaveLength(2)
})

test('answers every statute in both forms, and makes its files', async () => {
  for (const { id: law_id, title } of service.firm.laws) {
    const [law, old] = await Promise.all([
      answerOf($api.chatgpt.getLawsDetailV2({ law_id })),
      answerOf($api.chatgpt.getLawsDetail({ law_id })),
    ])
    expect([law.title, old.title]).toEqual([title, title])
    // Content given as text is the address of a file, which must answer with something. Without
    // content the full text must be there, and content in any other form is enough by itself.
    if (!law.content || typeof law.content === 'string') {
      const response = law.content ? await service.app.request(law.content) : undefined
      expect(response ? await response.json() : law.fullText).toBeTruthy()
    }
    expect(old.fullText ?? old.content?.length).toBeTruthy()
  }
  const { word } = await answerOf($api.chatgpt.getLawsDetailV2({ law_id: 71_001 }))
  expect((await service.app.request(word!)).status).toBe(200)
})
