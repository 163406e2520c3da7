/*
 * Tests the text field against a caller that may accept, alter or refuse what is typed. `field`
 * mounts it in the document with the focus, holds the caller's value in a ref and passes each
 * reported text through `take`. The tests set the element's text or send it events, then compare
 * what the caller holds with what the element shows and where its caret stands.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import TextField from './text-field.vue'
import type { TextFieldProps } from './text-field'

type Held = TextFieldProps['modelValue']

enableAutoUnmount(afterEach)

/** A field with a caller that takes each text in its own way. */
function field(start: Held, take: (text: string) => Held = (text) => text, props: object = {}) {
  const held = ref(start)
  // When `take` returns the value already held, the ref does not change and Vue renders nothing,
  // so the field itself has to put its element right.
  const report = vi.fn((text: string) => (held.value = take(text)))
  const wrapper = mount(
    () => h(TextField, { modelValue: held.value, 'onUpdate:modelValue': report, ...props }),
    { attachTo: document.body },
  )
  const input = wrapper.get<HTMLInputElement>('input, textarea')
  // An element takes the focus only while it is in the document, and the tests of blur and of the
  // Enter key start from a focused field.
  input.element.focus()
  return { held, report, input, element: input.element }
}

// `shown` is the text right after typing and `afterwards` the one after the blur. For '1.' the
// caller holds 1, yet the field keeps the point so that a decimal can follow, and shows '1' only
// once it is left. '01' becomes '1' at once.
test.each<[string, Held, (text: string) => Held, typed: string, shown: string, afterwards: string]>([
  ['a refused change', '合同', () => '合同', '合同书', '合同', '合同'],
  ['a shortened text', '', (text) => text.slice(0, 2), '委托书', '委托', '委托'],
  ['a blank between two words', '合同', (text) => text.trim(), '合同 ', '合同 ', '合同'],
  ['a decimal number on its way', 1, Number, '1.', '1.', '1'],
  ['a number with a leading zero', 1, Number, '01', '1', '1'],
  ['no number yet', 5, Number, '', '', '0'],
])('shows what the caller holds: %s', async (_, start, take, typed, shown, afterwards) => {
  const { input, element } = field(start, take)
  await input.setValue(typed)
  expect(element.value).toBe(shown)
  element.blur()
  expect(element.value).toBe(afterwards)
})

// The caret keeps its place in the text, not its index: without the x, 2 becomes 1 in '合同书', and
// with a blank set before it, 4 becomes 5 in '138 1'. After an erased blank that came back it
// stays at 3, before the blank, so that the next erasure goes on from there.
test.each([
  ['a character was refused', '合同书', '合x同书', 2, 'insertText', 1],
  ['a blank was set', '138 1', '1381', 4, 'insertText', 5],
  ['an erased blank came back', '138 1234', '1381234', 3, 'deleteContentBackward', 3],
])('keeps the caret where %s', async (_, text, typed, caret, inputType, kept) => {
  // Lets the empty start value pass and answers every other text with the same one.
  const { input, element } = field('', (value) => value && text)
  await input.setValue(text)
  element.value = typed
  element.setSelectionRange(caret, caret)
  await input.trigger('input', { inputType })
  expect([element.value, element.selectionStart]).toEqual([text, kept])
})

test('leaves an input method alone until it has composed its text', async () => {
  const { held, report, input, element } = field('甲')
  await input.trigger('compositionstart')
  await input.setValue('甲ni')
  held.value = '乙'
  // Vue queued its update when the ref changed, so it has run by the time this promise resumes.
  await Promise.resolve()
  expect(element.value).toBe('甲ni')
  expect(report).not.toHaveBeenCalled()

  element.value = '甲你'
  await input.trigger('compositionend')
  expect(report).toHaveBeenCalledExactlyOnceWith('甲你')
  expect(element.value).toBe('甲你')

  await input.trigger('compositionstart')
  await input.setValue('甲你hao')
  // Emptying the value does reach the field in the middle of a composition, unlike the other text
  // above.
  held.value = ''
  await Promise.resolve()
  expect(element.value).toBe('')
})

// In the first row the sign and the comma go, and the text ends before its second point:
// '1200.50.' becomes '1200.50'. Full-width digits and the Chinese full stop count as their plain
// forms.
test.each([
  ['digit', '￥1,200.50.', '1200.50'],
  ['digit', '１２３．５', '123.5'],
  ['digit', '123。5', '123.5'],
  ['number', '１2次', '12'],
])('a field of type %s keeps of %s: %s', async (type, typed, kept) => {
  const { held, input, element } = field('', undefined, { type })
  await input.setValue(typed)
  expect([held.value, element.value]).toEqual([kept, kept])
})

// No expected text means that the field leaves the input to the browser. '+86 139 2222 3333' loses
// its 86 because a 1 and ten more digits follow, while the landline number is no mobile number and
// goes in as typed.
test.each([
  ['tel', '+86 139 2222 3333', '13922223333'],
  ['tel', '１３９-２２２２-３３３３', '13922223333'],
  ['tel', '0571-8888 9999', undefined],
  ['tel', '1', undefined],
  ['digit', '1,234,567.89', '1234567.89'],
  ['text', '139 2222 3333', undefined],
])('a field of type %s takes %s, which comes at once, as %s', (type, data, text) => {
  const insert = vi.fn()
  // The field inserts the converted text through this command, so a mock in its place records what
  // would go in.
  document.execCommand = insert
  const { element } = field('', undefined, { type })
  const event = new InputEvent('beforeinput', { data, cancelable: true })
  element.dispatchEvent(event)
  expect(insert.mock.calls).toEqual(text ? [['insertText', false, text]] : [])
  expect(event.defaultPrevented).toBe(Boolean(text))
})

test('the tap that brings the focus selects a number, one after it or after typing places the caret', async () => {
  const tapped = field(8000, Number, { type: 'number' })
  const typed = field('', undefined, { type: 'number' })
  const selectedAfterTap = async ({ input, element }: typeof tapped) => {
    element.setSelectionRange(2, 2)
    await input.trigger('click')
    return element.selectionEnd! - element.selectionStart!
  }
  // The first tap selects all four digits of 8000; the second finds the focus already there and
  // leaves the caret alone.
  expect([await selectedAfterTap(tapped), await selectedAfterTap(tapped)]).toEqual([4, 0])
  await typed.input.setValue('8000')
  // This field has the focus too, but typing came before its first tap.
  expect(await selectedAfterTap(typed)).toBe(0)
})

test.each([
  ['ends the input of one line', {}, {}, true],
  ['ends a composition', {}, { isComposing: true }, false],
  ['begins a line', { multiline: true }, {}, false],
  ['ends lines with a confirm key', { multiline: true, confirmType: 'done' }, {}, true],
  ['begins a line beside a confirm key', { multiline: true, confirmType: 'done' }, { shiftKey: true }, false],
])('the Enter key %s', async (_, props, key, confirms) => {
  const onConfirm = vi.fn()
  const { input, element } = field('', undefined, { ...props, onConfirm })
  // Set without an input event, so the confirmed text can only come from the element and not from
  // the caller's value.
  element.value = '刚输入'
  await input.trigger('keydown', { key: 'Enter', ...key })
  expect(onConfirm.mock.calls).toEqual(confirms ? [[{ detail: { value: '刚输入' } }]] : [])
  expect(document.activeElement === element).toBe(!confirms)
})

test('selects the asked part when it is given the focus', async () => {
  const { element } = field('起诉状.docx', undefined, { focus: true, selectionStart: 0, selectionEnd: 3 })
  // The field takes the focus one tick after mounting, and selects the part only then.
  await nextTick()
  expect([element.selectionStart, element.selectionEnd]).toEqual([0, 3])
})

test('a caller who follows a composition can take a part of it away', async () => {
  const { held, input, element } = field('', undefined, { ignoreCompositionEvent: false })
  await input.trigger('compositionstart')
  await input.setValue('在吗ming')
  // With `ignoreCompositionEvent` off, the text is reported while it is still being composed.
  expect(held.value).toBe('在吗ming')
  held.value = 'ming'
  await Promise.resolve()
  expect(element.value).toBe('ming')
})

test('a text of blanks can be refused', async () => {
  const { input, element } = field('', () => '')
  await input.setValue('  ')
  // The caller's value was empty and stays so; unlike a blank after a word, these blanks are not
  // kept until the blur.
  expect(element.value).toBe('')
})
