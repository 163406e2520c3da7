import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import FAvatar from './f-avatar.vue'

test.each([
  ['欧阳明轩', 80, '明轩'],
  ['欧阳明轩', 48, '欧'],
  ['欧阳明轩', '144', '欧'],
  ['林', 80, '林'],
  ['Alice', 80, 'A'],
  ['', 80, ''],
])('"%s" at the size %s stands as "%s"', (name, size, text) => {
  expect(mount(FAvatar, { props: { mode: 'text', size, textData: { name } } }).text()).toBe(text)
})

test('falls back when the picture fails; a tap on the picture reports it before the tap', async () => {
  const order: string[] = []
  const avatar = mount(FAvatar, {
    props: {
      src: '/a.png',
      preview: true,
      mode: 'text',
      textData: { name: '林嘉禾' },
      onPreview: (src) => order.push(src),
      onClick: () => order.push('click'),
    },
  })
  await avatar.find('img').trigger('click')
  await avatar.find('img').trigger('error')
  await avatar.trigger('click')
  expect(order).toEqual(['/a.png', 'click', 'click'])
  expect(avatar.text()).toBe('嘉禾')
})

test('a picture that fails late takes nothing from the one that came after it', async () => {
  const avatar = mount(FAvatar, { props: { src: '/a.png', mode: 'text', textData: { name: '林嘉禾' } } })
  const former = avatar.find('img').element
  await avatar.setProps({ src: '/b.png' })
  former.dispatchEvent(new Event('error'))
  await nextTick()
  expect(avatar.find('img').attributes('src')).toBe('/b.png')
})
