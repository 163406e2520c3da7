/*
 * Follows articles and films through their whole life by way of the client's API: drafts, review,
 * planned publication, withdrawal, reader counts and the checks before publishing. `article` is a
 * complete example that each test varies, and `later` moves the clock so that no test waits for
 * the review or a planned time. Some tests also change records in `service.firm` directly, to set
 * up a state or to read what the API does not show.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  // `later` leaves the date faked, so the real clock has to return before the next edition starts
  // and signs in.
  vi.useRealTimers()
  service = startLocalEdition()
  await signIn()
})

/**
 * Complete enough to be published as it stands, so a refusal in a test comes from the one field it
 * changed.
 */
const article = {
  relate_type: '2' as const,
  type: 1,
  title: '合同里的三个日期',
  content: '<p>签订、生效、履行。</p>',
  video_url: '',
  cover_url: '',
  is_auto_create_cover: '0',
  intro: '',
  column_ids: [11],
  tag_list: [{ id: 1, name: '证据' }],
  plan_publish_time_text: '',
  source: 1,
}
const { createContent, editArticle, getContentDetail, getLawyerSelfContent, revokeArticle } = $api.creation
/**
 * Only `Date` is faked, so real timeouts and promises keep running. `Date.now()` reads the clock
 * already moved, so calls add up: `later(11)` and then `later(3600)` end 3611 seconds ahead.
 */
const later = (seconds: number) => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + seconds * 1000 })

test('an article goes through draft, review, refusal, correction, publication and withdrawal', async () => {
  const { id } = await answerOf(createContent({ ...article, submit: 'save' }))
  // The author's list and the detail call must agree on the status at every step.
  async function expectStatus(status: number) {
    const { rows } = await answerOf(getLawyerSelfContent({ type: 1, page: 1, page_size: 50 }))
    expect(rows.find((row) => row.id === id)?.status).toBe(status)
    expect((await answerOf(getContentDetail({ id }))).status).toBe(status)
  }
  await expectStatus(1)
  await answerOf(editArticle({ ...article, id, submit: 'publish' }))
  await expectStatus(2)
  // The flag spoils one review only: the second submission passes without the test resetting it.
  service.firm.creationReview.nextFails = true
  // Eleven seconds are enough for the review to end, here with status 5 for refused.
  later(11)
  await expectStatus(5)
  await answerOf(editArticle({ ...article, id, submit: 'publish' }))
  later(11)
  await expectStatus(4)
  // A published article cannot be edited until it is withdrawn, not even to save it as a draft.
  await expect(answerOf(editArticle({ ...article, id, submit: 'save' }))).rejects.toThrow('请先撤回')
  await answerOf(revokeArticle({ id }))
  await expectStatus(6)
})

test('what waits for its time is hidden from others until then', async () => {
  // `toISOString` writes UTC, so the offset is taken off first to make the text show local time.
  // In UTC+8 the offset is -480 minutes, which adds eight hours.
  const inAnHour = new Date(Date.now() + 3_600_000 - new Date().getTimezoneOffset() * 60_000)
  // Cutting at 16 characters drops the seconds, so the planned time lies at most a minute before
  // the full hour ahead.
  const plan_publish_time_text = inAnHour.toISOString().slice(0, 16).replace('T', ' ')
  const { id } = await answerOf(createContent({ ...article, submit: 'publish', plan_publish_time_text }))
  const relate_id = service.firm.creations.find((creation) => creation.id === id)!.person_id
  later(11)
  // The review is over by now, and status 3 means that the article waits for its planned time.
  expect((await answerOf(getContentDetail({ id }))).status).toBe(3)
  const seen = async () =>
    (await answerOf($api.creation.getLawyerOtherContent({ relate_id, page: 1, page_size: 50 }))).rows.some(
      (row) => row.id === id,
    )
  expect(await seen()).toBe(false)
  later(3600)
  expect(await seen()).toBe(true)
})

test('a colleague counts as one reader, whoever comes by the link at each opening', async () => {
  const piece = service.firm.creations.find(({ status, person_id }) => status === 4 && person_id === 1001)!
  const before = piece.read
  const open = () => answerOf(getContentDetail({ id: piece.id }))
  await open()
  await signIn('13800000005')
  await open()
  await open()
  // The author's own opening adds nothing, and the colleague's two openings add one together.
  expect(piece.read).toBe(before + 1)
  await service.app.request(`/h5/data/creations/${piece.id}`)
  await service.app.request(`/h5/data/creations/${piece.id}`)
  // Visitors by the link are not told apart, so each of the two requests adds one.
  expect(piece.read).toBe(before + 3)
})

test('an abstract that was left out is the beginning of the text', async () => {
  // Without tags and with the entities decoded, this is 甲方&乙方, a space and 80 more characters, 86
  // in all, so the abstract must be cut to 50.
  const content = `<p>甲方&amp;乙方&nbsp;${'约定'.repeat(40)}</p>`
  const { id } = await answerOf(createContent({ ...article, content, submit: 'save' }))
  const { intro } = await answerOf(getContentDetail({ id }))
  expect(intro).toHaveLength(50)
  expect(intro).toMatch(/^甲方&乙方 约定/)
})

test('another film does not keep the length of the former', async () => {
  const film = service.firm.creations.find(({ type, person_id }) => type === 2 && person_id === 1001)!
  // Set back to a draft, because a published film would refuse the edit.
  film.status = 1
  // The stored content is sent back as the edit, apart from `tag_ids`.
  const { tag_ids, ...stored } = await answerOf($api.creation.getContentInfo({ id: film.id }))
  // `film` is the live record that the edits change, so its length has to be noted beforehand.
  const { video_time } = film
  await answerOf(editArticle({ ...stored, submit: 'save' }))
  // Saving with the same address keeps the length; only a new address resets it to 0.
  expect(film.video_time).toBe(video_time)
  await answerOf(editArticle({ ...stored, video_url: '/files/other.mp4', submit: 'save' }))
  expect(film.video_time).toBe(0)
})

// Each row spoils one field of the example and names the expected refusal. The last shows that a
// title of spaces counts as missing.
test.each([
  [{ column_ids: [] }, '请选择栏目'],
  [{ type: 2 }, '请上传视频'],
  [{ source: 2 }, '请输入来源说明'],
  [{ title: ' ' }, '请输入标题'],
])('%o cannot be published', async (change, reason) => {
  await expect(answerOf(createContent({ ...article, ...change, submit: 'publish' }))).rejects.toThrow(reason)
})
