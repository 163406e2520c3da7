/*
 * Mounts the chat and its text answers on one page against a local edition of the server, and
 * checks that the rows on screen agree with what the server has stored. openChat joins the two
 * composables by handing the answer function of one to the other. The tests steer the server
 * through service.disturbance, ask, and then wait on busy, a row's status or the stored text,
 * because answers arrive in pieces.
 */
import { computed, h, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { mountPages } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../server/testing'
import { fetchStored } from './fetch-stored'
import { storedRows, type AiRow } from './rows'
import { useAiChat } from './use-ai-chat'
import { useTextAnswers } from './use-text-answers'

const toast = shallowRef({ open: vi.fn(), close: vi.fn() })
/**
 * Streamed answers take real time, so these waits last up to 20 seconds; looking every 5 ms
 * catches states that pass quickly.
 */
const patience = { timeout: 20_000, interval: 5 }

/**
 * Both composables register cleanup with the current scope, so they are created inside a
 * component's setup. The `!` holds because mounting is awaited before either variable is read.
 */
async function openChat() {
  let chat!: ReturnType<typeof useAiChat>
  let texts!: ReturnType<typeof useTextAnswers>
  await mountPages({
    '/chat': {
      setup() {
        texts = useTextAnswers({ toast })
        chat = useAiChat({ toast, fields: () => ({ type: 1 }), answer: texts.answer })
        return () => h('main')
      },
    },
  })
  const last = computed(() => chat.rows.value.at(-1) as AiRow)
  // Asks the server anew on each call. The page size takes in the whole talk, so that index 0 is
  // the first question and index 1 its answer.
  const stored = async () => {
    const [, response] = await $api.chatgpt.info({ id: chat.dialogId.value, page_size: 2000 })
    return response!.data.data.rows
  }
  // The expression needs at least one character, so beginning() passes only when the last row is
  // an answer with some text, not a question or an empty placeholder.
  const written = { from_type: 2, content: expect.stringMatching(/./) }
  const beginning = () => vi.waitFor(() => expect(last.value).toMatchObject(written), patience)
  return { ...chat, ...texts, last, stored, beginning }
}

const service = startLocalEdition()
beforeEach(async () => {
  // All tests share this toast; without the reset, a message from an earlier test could satisfy a
  // later expectation.
  toast.value.open.mockClear()
  await signIn()
})

test('answers one question at a time, and goes on in the same dialog', async () => {
  const { ask, busy, last, rows, stored, beginning } = await openChat()
  // ask sets busy before it returns, so the second call in the same tick is refused.
  expect([ask({ content: '您好' }), ask({ content: '太早' })]).toEqual([true, false])
  expect(toast.value.open).toHaveBeenCalledWith({
    content: '等待上一条回答结束后，才能继续提问哦',
    duration: 1,
  })
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  expect(last.value).toMatchObject({ status: 'success', question: rows.value[0] })
  const [question, answer] = await stored()
  // The server keeps one text where the row holds two parts, so they are joined before comparing.
  expect(answer.content).toBe(last.value.netContent + last.value.content)
  expect(rows.value[0].id).toBe(question.id)

  // The first question has set dialogId, so this one joins the same dialog: two questions and two
  // answers make four rows.
  ask({ content: '继续' })
  await beginning()
  expect(await stored()).toHaveLength(4)
})

test('takes the whole answer from the server when the stream breaks', async () => {
  service.disturbance.nextAnswer = 'broken'
  const { ask, busy, last, stored } = await openChat()
  ask({ content: '您好' })
  // After a broken stream the row is fetched from the server before busy clears, so its status is
  // final here.
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  expect(last.value.status).toBe('success')
  expect((await stored())[1].content).toBe(last.value.netContent + last.value.content)
})

test('marks an answer that the server could not give, and asks again with all that was attached', async () => {
  service.disturbance.nextAnswer = 'failed'
  const { ask, busy, last, retry, rows } = await openChat()
  ask({ content: '您好', img_url: [{ url: 'https://firm.cn/1.png' }] })
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  expect(last.value.status).toBe('error')
  expect(retry(last.value)).toBe(true)
  const again = { content: '您好', img_url: [{ url: 'https://firm.cn/1.png' }] }
  // A failed answer is first looked for on the server, and only then is its question put again.
  // The new question therefore comes a little later, at index 2 behind the first pair.
  await vi.waitFor(() => expect(rows.value[2]).toMatchObject(again))
})

test.each<[string, (retry: () => unknown) => unknown]>([
  ['the network is back', () => dispatchEvent(new Event('online'))],
  ['its question would be asked again', (retry) => retry()],
])('takes an answer that broke off from the server once %s', async (_, happens) => {
  service.disturbance.nextAnswer = 'broken'
  // Failing the next info call once makes the fetch after the break come back without the answer,
  // so the row ends in error although the server has it.
  const info = vi.spyOn($api.chatgpt, 'info').mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  const { ask, busy, last, retry, rows, stored } = await openChat()
  ask({ content: '您好' })
  await vi.waitFor(() => expect(last.value.status).toBe('error'), patience)
  info.mockRestore()
  // The status turns to error shortly before busy clears, and a retry in between would be refused.
  await vi.waitFor(() => expect(busy.value).toBe(false))
  await happens(() => retry(last.value))
  await vi.waitFor(() => expect(last.value.status).toBe('success'))
  // Still two rows: the answer was fetched into the row that lacked it, and the question was not
  // put again.
  expect(rows.value).toHaveLength(2)
  expect((await stored())[1].content).toBe(last.value.netContent + last.value.content)
})

test('a question without an answer is reopened with a way to ask it again', async () => {
  const { ask, busy, rows, show, stored, retry, beginning } = await openChat()
  service.disturbance.nextAnswer = 'failed'
  ask({ content: '您好' })
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  // From a stored question without an answer, show makes two rows; the second, in error, is what
  // retry can be called on.
  show(rows.value[0].dialog_id!, await stored())
  expect(rows.value).toMatchObject([{ content: '您好' }, { from_type: 2, status: 'error' }])
  retry(rows.value[1])
  await beginning()
})

test('a picture that was still being drawn when its dialog was reopened comes later', async () => {
  // Only the question is stored at first, so the dialog is read below before its picture exists.
  const { id: question, chatgpt_dialog_id: id } = await answerOf(
    $api.chatgpt.add({ type: 2, content: '一座法院' }),
  )
  const [, row] = storedRows((await answerOf($api.chatgpt.info({ id }))).rows)
  const { url } = await answerOf(
    $api.chatgpt.createImage({ size: '1024x1792', content: '一座法院', id: question }),
  )
  expect(await fetchStored(row)).toBe(true)
  expect(row).toMatchObject({ status: 'success', size: '1024x1792', img_url: [{ url }] })
})

test('keeps a question that was refused, ready to be asked again', async () => {
  service.disturbance.mode = 'refusing'
  const { ask, busy, last, retry, beginning } = await openChat()
  ask({ content: '您好' })
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  // A refused question gets no answer row, so the last row is the question itself. It refers to no
  // other question, which makes retry put this row again without looking for an answer first.
  expect(last.value).toMatchObject({ content: '您好', status: 'error' })
  expect(toast.value.open).toHaveBeenCalledWith({ content: '服务繁忙，请稍后再试', duration: 1 })
  service.disturbance.mode = 'normal'
  retry(last.value)
  await beginning()
})

test('ends an answer where it was stopped, with its references', async () => {
  const { ask, busy, last, stop, stored, beginning } = await openChat()
  ask({ content: '您好' })
  await beginning()
  service.disturbance.mode = 'slow'
  // Not awaited, because stop resolves only after its save. It ends the row before that, so busy
  // must clear even while the service is slow.
  void stop(last.value)
  // Read in the same tick as stop, before a later piece could change the text.
  const seen = last.value.content
  await vi.waitFor(() => expect(busy.value).toBe(false))
  expect(last.value).toMatchObject({ content: seen, status: 'success' })
  service.disturbance.mode = 'normal'
  await vi.waitFor(
    async () => expect((await stored())[1].content).toBe(last.value.netContent + seen),
    patience,
  )
  expect(last.value.netContent).toContain('<ref>')
})

test('leaves a reader what he has seen of an answer, and one that he has read whole as it is', async () => {
  const { ask, busy, last, saveCutOff, stored, beginning } = await openChat()
  ask({ content: '您好' })
  await beginning()
  // Saving does not end the answer, which goes on streaming. The text is read in the same tick, so
  // it equals what was sent.
  saveCutOff()
  const seen = last.value.netContent + last.value.content
  await vi.waitFor(async () => expect((await stored())[1].content).toBe(seen), patience)
  await vi.waitFor(() => expect(busy.value).toBe(false), patience)
  // No answer is running any more, so this call sends nothing and the stored text stays as it was.
  saveCutOff()
  expect((await stored())[1].content).toBe(seen)
})
