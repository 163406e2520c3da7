/*
 * Sends hand-made message events to the window, with a bare event target as the frame's window, to
 * check that source and origin must both match.
 */
import { expect, test, vi } from 'vitest'
import { listenToFrame } from './hosted-page'

test('hears the page that was opened in the frame, and nobody else', () => {
  const frame = { contentWindow: new EventTarget() } as unknown as HTMLIFrameElement
  const take = vi.fn()
  const stop = listenToFrame(
    () => frame,
    () => 'https://tools.firm.cn/fee?token=secret',
    take,
  )
  // Unchanged, this is a message that gets through; each refused one differs in a single property.
  const post = (change: MessageEventInit = {}) => {
    const own = { source: frame.contentWindow, origin: 'https://tools.firm.cn', data: 'close' }
    dispatchEvent(new MessageEvent('message', { ...own, ...change }))
  }
  post({ source: window })
  post({ source: null })
  post({ origin: 'https://elsewhere.cn' })
  expect(take).not.toHaveBeenCalled()
  post()
  stop()
  post()
  expect(take).toHaveBeenCalledExactlyOnceWith('close')
})
