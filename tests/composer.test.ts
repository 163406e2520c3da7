/*
 * Drives the chat page's composer by touch and checks what leaves it: text with emoji, mentions,
 * voice, pictures, clips and files. Each test starts its own app and opens one conversation by its
 * id, so nothing but the small locator helpers is shared. Results are read from the field's value,
 * from the rows marked `own` and from the answers of `upload_file`. Routes and waits are set up
 * before the tap that triggers the request they concern.
 */
import type { Locator, Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger } from './browser'

/**
 * The chat takes its parameters as one JSON value in the query, so the braces and quotes have to
 * be encoded.
 */
const openChat = (page: Page, conversation_id: string) =>
  openPage(page, `/pages/im/chat/chat?params=${encodeURIComponent(JSON.stringify({ conversation_id }))}`)

const field = (chat: Locator) => chat.getByPlaceholder('说点什么吧~~')
/**
 * Names match by substring unless `exact` is set: '语音' would also find a '播放语音' button, and '发送'
 * the '发送失败，点击重发' one.
 */
const button = (chat: Locator, name: string) => chat.getByRole('button', { name, exact: true })

test('emoji stand at the caret, and neither keyboard nor panel moves the messages', async () => {
  const page = await openApp()
  const chat = await openChat(page, 'C2C1007')
  const placeOf = async () => (await chat.locator('.message-input-row').boundingBox())!.y
  // Imitates an on-screen keyboard: the visual viewport reports a height smaller by the given
  // pixels, and the resize event makes listeners read it. `configurable` lets the second call
  // define the property again, which would otherwise throw.
  const setKeyboard = (height: number) =>
    page.evaluate((height) => {
      Object.defineProperty(visualViewport, 'height', { configurable: true, get: () => innerHeight - height })
      visualViewport!.dispatchEvent(new Event('resize'))
    }, height)

  await field(chat).fill('好的谢谢')
  // Position 2 lies between 好的 and 谢谢. The second emoji lands after the first only if the caret
  // moves on with each insertion.
  await field(chat).evaluate((area: HTMLTextAreaElement) => area.setSelectionRange(2, 2))
  await setKeyboard(300)
  // Measured with the keyboard up. The same place must hold once the panel replaces the keyboard
  // and again when the keyboard returns; precision 0 tolerates less than half a pixel.
  const place = await placeOf()
  await button(chat, '表情').tap()
  await setKeyboard(0)
  for (const name of ['[赞]', '[ok]']) await button(chat, name).tap()
  expect(await field(chat).inputValue()).toBe('好的[赞][ok]谢谢')
  expect(await placeOf()).toBeCloseTo(place, 0)
  await field(chat).tap()
  await setKeyboard(300)
  expect(await placeOf()).toBeCloseTo(place, 0)
})

test('a group hears who is meant', async () => {
  const page = await openApp()
  const chat = await openChat(page, 'GROUP8402')
  // Sent key by key, because the members' dialog is expected in response to the `@` typed last.
  await field(chat).pressSequentially('麻烦确认@')
  await page.getByRole('dialog').getByText('丁晓岚').tap()
  await expect.poll(() => field(chat).inputValue()).toBe('麻烦确认@丁晓岚 ')
  // These keys go to whatever has the focus, so the text arrives only if the field got it back
  // after the dialog.
  await page.keyboard.type('谢谢')
  await button(chat, '发送').tap()
  await chat.getByText('麻烦确认@丁晓岚 谢谢').waitFor()
})

test('a held button sends a voice that every phone can play', async () => {
  const page = await openApp()
  const chat = await openChat(page, 'C2C1007')
  // An oscillator stands in for the microphone, giving the recorder real sound without a device.
  // It has to be in place before the recording asks for its stream.
  await page.evaluate(() => {
    const context = new AudioContext()
    const microphone = context.createMediaStreamDestination()
    const tone = new OscillatorNode(context)
    tone.connect(microphone)
    tone.start()
    navigator.mediaDevices.getUserMedia = async () => microphone.stream
  })
  await button(chat, '语音').tap()
  const { x, y } = (await button(chat, '按住 说话').boundingBox())!
  const finger = await putFinger(page, x + 20, y + 20)
  // The finger stays down until the timer shows a full second, so there is something to record.
  await page.getByText('00:01').waitFor()
  // Waiting starts before the finger lifts, since lifting sends the voice and a quick answer could
  // be missed.
  const answer = page.waitForResponse('**/upload_file')
  await finger.lift()
  const { data } = await (await answer).json()
  // Loading the uploaded address into an audio element proves that the browser can read the
  // format; an error rejects and fails the test.
  const duration = await page.evaluate(
    (url) =>
      new Promise<number>((resolve, reject) => {
        const voice = new Audio(url)
        voice.onloadedmetadata = () => resolve(voice.duration)
        voice.onerror = reject
      }),
    data.fullurl,
  )
  expect(duration).toBeGreaterThan(0.5)
  await chat
    .locator('.message-row.own')
    .getByRole('button', { name: /播放语音/ })
    .waitFor()
})

test('pictures, a clip and a file go out', async () => {
  const page = await openApp()
  const chat = await openChat(page, 'C2C1009')
  const own = chat.locator('.message-row.own')
  // The history has to be drawn before the own rows are counted, or the later sums would start
  // from too low a number.
  await chat.locator('.message-row').first().waitFor()
  const before = await own.count()

  async function choose(opener: Locator, files: string[]) {
    // The chooser event fires during the tap, so listening has to begin first.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), opener.tap()])
    await chooser.setFiles(files)
  }
  const avatar = 'public/static/icon-180.png'
  await button(chat, '更多').tap()
  // The same file chosen twice must give two messages, not one.
  await choose(button(chat, '图片'), [avatar, avatar])
  await expect.poll(() => own.count()).toBe(before + 2)
  await choose(button(chat, '文件'), [avatar])
  await expect.poll(() => own.count()).toBe(before + 3)
  await button(chat, '拍摄').tap()
  await choose(page.getByText('录视频'), ['server/documents/clip.mp4'])
  await expect.poll(() => own.count()).toBe(before + 4)
  // The counts above already include rows still on their way, so this confirms that all were sent.
  await expect.poll(() => own.locator('.message-row-sending, .message-row-failed').count()).toBe(0)
})

test('pictures arrive in the order of their choice, though the first takes longest', async () => {
  const page = await openApp()
  const first = async (route: Route) => {
    await page.waitForTimeout(1000)
    await route.continue()
  }
  // With `times: 1` only the first upload waits a second; the next one passes at once and could
  // overtake it.
  await page.route('**/upload_file', first, { times: 1 })
  const chat = await openChat(page, 'C2C1010')
  await button(chat, '更多').tap()
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(chat, '图片').tap()])
  await chooser.setFiles(['public/static/icon-192.png', 'public/static/icon-180.png'])
  const pictures = chat.locator('.message-row.own .media-frame img')
  await expect.poll(() => pictures.count()).toBe(2)
  await expect.poll(() => chat.locator('.message-row-sending').count()).toBe(0)
  // The natural widths tell the two pictures apart: 192 was chosen first, so it has to stand
  // first.
  expect(await pictures.evaluateAll((all: HTMLImageElement[]) => all.map((one) => one.naturalWidth))).toEqual(
    [192, 180],
  )
})

test('whoever has left hears of a picture that found no way out, and finds it after a restart', async () => {
  const page = await openApp()
  await page.route('**/upload_file', async (route) => {
    // The delay leaves time to go back to the list before the upload fails.
    await page.waitForTimeout(500)
    await route.abort()
  })
  let chat = await openChat(page, 'C2C1008')
  await button(chat, '更多').tap()
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(chat, '图片').tap()])
  await chooser.setFiles(['public/static/icon-180.png'])
  // A function, so that it reads `chat` anew: the variable is set again after the reload.
  const failed = () => chat.getByRole('button', { name: '发送失败，点击重发' })
  await chat.locator('.message-row-sending').waitFor()
  await page.goBack()
  await page.getByText(/^发送消息失败/).waitFor()

  // Reloading clears the page's memory, so the failed message has to come back from something that
  // outlasts it.
  await page.reload()
  await page.waitForSelector('[data-page="/pages/index/index"]')
  chat = await openChat(page, 'C2C1008')
  await failed().waitFor()
  // Uploads may pass from here on, and the wait is ready before the tap that sends the picture
  // again.
  await page.unroute('**/upload_file')
  const stored = page.waitForResponse('**/upload_file')
  await failed().tap()
  const { data } = await (await stored).json()
  await failed().waitFor({ state: 'detached' })
  // The sent picture must now be shown from the address the upload returned.
  await chat.locator(`.message-row.own img[src="${data.fullurl}"]`).waitFor()
})
