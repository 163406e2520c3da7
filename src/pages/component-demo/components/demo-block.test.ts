/*
 * Mounts three demo blocks on one page: one whose load rejects, one whose component throws while
 * it renders, and one that works. Each failure has to end as a message in its own block and be
 * reported once.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import DemoBlock from './demo-block.vue'

test('a block that cannot load or draw itself says so and leaves the others standing', async () => {
  const report = vi.fn()
  vi.stubGlobal('reportError', report)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Resolves to the shape of an imported module, with the component under default.
  const draws = (render: () => string) => async () => ({ __esModule: true, default: { render } })
  const page = mount(() => [
    h(DemoBlock, { title: 'missing', load: () => Promise.reject(new Error('no such file')) }),
    h(DemoBlock, {
      title: 'broken',
      load: draws(() => {
        throw new Error('no such name')
      }),
    }),
    h(DemoBlock, { title: 'sound', load: draws(() => '按钮') }),
  ])
  await flushPromises()
  expect(page.findAll('.demo-body').map((body) => body.text())).toEqual([
    '出错了：no such file',
    '出错了：no such name',
    '按钮',
  ])
  expect(report).toHaveBeenCalledTimes(2)
})
