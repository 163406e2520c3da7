/*
 * Sends the browser's online event before a failure, during one and after unmounting; only the
 * second may cause a retry.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import LoadState from './load-state.vue'

test('what failed is asked for again once the network is back', async () => {
  const onRetry = vi.fn()
  const state = mount(LoadState, { props: { onRetry } })
  const networkReturns = () => dispatchEvent(new Event('online'))
  networkReturns()
  expect(onRetry).not.toHaveBeenCalled()
  await state.setProps({ failure: '网络异常，请稍后重试' })
  networkReturns()
  expect(onRetry).toHaveBeenCalledOnce()
  state.unmount()
  // A listener left on the window would raise the count to two.
  networkReturns()
  expect(onRetry).toHaveBeenCalledOnce()
})
