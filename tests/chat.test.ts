/*
 * Tests chats over the live socket: between two accounts, while older messages load, and on lines
 * that fail. Failures are staged by routing the socket and dropping frames, and long waits are
 * skipped with Playwright's clock. Both are set up before a reload, so that the app starts anew
 * with the routed socket and the replaced timers. Scroll positions count from the newest message
 * at 0 and become negative towards older ones.
 */
import type { Locator, Page, WebSocketRoute } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger, raise } from './browser'

const openChat = (page: Page, conversation_id: string) =>
  openPage(page, `/pages/im/chat/chat?params=${encodeURIComponent(JSON.stringify({ conversation_id }))}`)

async function write(chat: Locator, text: string) {
  await chat.getByPlaceholder('说点什么吧~~').fill(text)
  await chat.getByText('发送', { exact: true }).click()
}

test('two colleagues talk, and one takes a word back', async () => {
  // The two ids are the two ends of one conversation: what is written in either is awaited in the
  // other.
  const [one, other] = [await openApp(), await openApp({ account: '13800000007' })]
  const [mine, theirs] = [await openChat(one, 'C2C1007'), await openChat(other, 'C2C1001')]
  await write(mine, '调解方案我看过了')
  await theirs.getByText('调解方案我看过了').waitFor()
  const list = mine.getByRole('log')
  // Moves 200 px towards older messages, so that the 0 expected below shows a return to the newest
  // one.
  await list.evaluate((element) => element.scrollTo(0, -200))
  await write(theirs, '那就约周五')
  await mine.getByText('那就约周五').waitFor()
  await expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop)).toBe(0)

  const { x, y } = (await mine.getByText('调解方案我看过了').boundingBox())!
  // The finger stays down until the menu shows. Its lift is then stamped 416 ms after the touch,
  // 16 for a frame and 400 of rest, so the events themselves tell of a long press.
  const finger = await putFinger(one, x + 10, y + 10)
  await one.getByRole('menuitem', { name: '撤回' }).waitFor()
  await finger.lift(400)
  await one.getByRole('menuitem', { name: '撤回' }).click()
  await one.getByText('确认', { exact: true }).click()
  await mine.getByText('您撤回了一条消息').waitFor()
  await theirs.getByText('沈亦舟 撤回了一条消息').waitFor()
})

test('a reader keeps his place while older messages come and one above grows', async () => {
  const chat = await openChat(await openApp(), 'C2C1009')
  await chat.getByText('青檐客户来访的会议室订好了').waitFor()
  // The whole measurement runs inside the page, where it can follow single frames without a round
  // trip to the test.
  const moved = await chat.locator('.message-list').evaluate(async (list: HTMLElement) => {
    const rows = () => [...list.querySelectorAll<HTMLElement>('.message-row')]
    const newFrame = () => new Promise(requestAnimationFrame)
    const held = rows().length
    // Stops 400 px short of the oldest end. With 3000 px of content in a view of 600 the limit is
    // -2400, and this gives -2000.
    list.scrollTop = 400 - list.scrollHeight + list.clientHeight
    await newFrame()
    const { top, height } = list.getBoundingClientRect()
    // The first row that begins below the middle stands for the one being read; its shift on the
    // screen is the result.
    const read = rows().find((row) => row.getBoundingClientRect().top > top + height / 2)!
    const place = read.getBoundingClientRect().top
    while (rows().length === held) await newFrame()
    // The last row that lies wholly above the view grows by 300 px. Uncorrected, that growth would
    // show up in the measured shift.
    rows()
      .findLast((row) => row.getBoundingClientRect().bottom < top)!
      .style.setProperty('padding-bottom', '300px')
    await newFrame()
    return read.getBoundingClientRect().top - place
  })
  expect(Math.abs(moved)).toBeLessThan(1)
})

test('words come over a new line when the old one has died unnoticed', async () => {
  const app = await openApp()
  let answered: WebSocketRoute | undefined
  const dead = new Set<typeof answered>()
  await app.routeWebSocket('**/im', (line) => {
    const server = line.connectToServer()
    // Frames of a dead line are dropped both ways while the socket stays open. No close event
    // tells the app, so it has to notice the silence by itself.
    line.onMessage((frame) => dead.has(line) || server.send(frame))
    server.onMessage((frame) => {
      if (!dead.has(line)) line.send(frame)
      answered = line
    })
  })
  await app.clock.install()
  await app.reload()
  const chat = await openChat(app, 'C2C1003')
  await expect.poll(() => answered).toBeDefined()
  dead.add(answered)
  // Raised only after the line is dead, so the message cannot come over the old one.
  await raise('600-message', { kind: 'text' })
  await app.clock.runFor(38_000)
  await chat.getByText('下午三点的庭前会议改到四点').waitFor({ timeout: 10_000 })
})

test('a thumb at the edge of a failed message opens its menu, though the mark to send it anew lies beside', async () => {
  const app = await openApp()
  // A routed socket that is never connected to a server looks open to the page, but nothing
  // answers. The message therefore stays in sending until the app gives up.
  await app.routeWebSocket('**/im', () => {})
  await app.clock.install()
  await app.reload()
  const chat = await openChat(app, 'C2C1010')
  await write(chat, '好')
  await chat.locator('.message-row-sending').waitFor()
  await app.clock.runFor(15_000)
  await chat.getByRole('button', { name: '发送失败，点击重发' }).waitFor()
  const { x, y } = (await chat.locator('.own .message-row-element').last().boundingBox())!
  // The touch is centred 2 px inside the message with a radius of 14, so it reaches 12 px beyond
  // the edge, towards the mark beside it. The finger is not lifted, which makes it a long press.
  await putFinger(app, x + 2, y + 20, 14)
  await app.getByRole('menuitem', { name: '删除' }).waitFor({ timeout: 10_000 })
})
