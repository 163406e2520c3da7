/*
 * Mounts the dialog on a page, opens it through its exposed `open` and reads the result from the
 * document. One table taps a button or the mask and checks both whether the layer is still open
 * and which callbacks ran. The other checks which of three sources of content reaches the body.
 */
import { defineComponent, h } from 'vue'
import { expect, test } from 'vitest'
import { mountPages, settle } from '@/platform/pages/testing'
import KxModalService from './kx-modal-service.vue'

type Props = Partial<InstanceType<typeof KxModalService>['$props']>

/**
 * The ref callback hands out the instance when the page renders, which must have happened by the
 * time `mountPages` resolves; the `!` below relies on it.
 */
async function place(props: Props, body?: () => string) {
  let dialog: InstanceType<typeof KxModalService>
  await mountPages({
    '/page': defineComponent(
      () => () => h(KxModalService, { ...props, ref: (made) => (dialog = made as never) }, { default: body }),
    ),
  })
  return dialog!
}

const find = (selector: string) => document.querySelector<HTMLElement>(selector)
const isOpen = () => find('.popup-layer')!.classList.contains('open')
const press = {
  confirm: () => find('.base-modal-footer .confirm')!.click(),
  // Takes the first button of the footer, which is the cancel button only while `showCancelButton`
  // is set.
  cancel: () => find('.base-modal-footer button')!.click(),
  outside: () => find('.popup-mask')!.click(),
}

test.each<[keyof typeof press, Props, { open: boolean; ran: string[] }]>([
  ['confirm', {}, { open: false, ran: ['ok'] }],
  ['confirm', { clickConfirmAutoClose: false }, { open: true, ran: ['ok'] }],
  ['cancel', {}, { open: false, ran: ['cancel'] }],
  ['outside', {}, { open: true, ran: [] }],
  ['outside', { closeOnClickOverlay: true }, { open: false, ran: [] }],
])('%s with %o', async (key, props, expected) => {
  const dialog = await place({ title: '确认删除', showCancelButton: true, ...props })
  const ran: string[] = []
  // Opened twice on purpose: the second call must replace the callbacks of the first, so
  // `replaced` may not turn up in any row.
  dialog.open({ onOk: () => ran.push('replaced') })
  dialog.open({ onOk: () => ran.push('ok'), onCancel: () => ran.push('cancel') })
  await settle()
  press[key]()
  await settle()
  expect({ open: isOpen(), ran }).toEqual(expected)
})

// The last column is the text of the body; `undefined` means that there is no body element at all,
// not an empty one.
test.each<[string, string | undefined, (() => string) | undefined, string | undefined]>([
  ['the title alone', undefined, undefined, undefined],
  ['the content of the call', '删除后不可找回', undefined, '删除后不可找回'],
  ["the page's own body", '删除后不可找回', () => '确认吗？', '确认吗？'],
])('shows %s', async (_, content, body, expected) => {
  // The `content` prop is given in each row and expected in none: only the slot or the content
  // passed to `open` is shown, and the slot wins over the latter.
  const dialog = await place({ title: '确认删除', content: '只有打开时给出的内容才显示' }, body)
  dialog.open({ content })
  await settle()
  expect(find('.base-modal-body')?.textContent).toBe(expected)
})
