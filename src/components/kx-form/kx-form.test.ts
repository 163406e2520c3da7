/*
 * Mounts forms whose fields are given as paths into a model and checks what validation reports:
 * which fields fail, in which order, and which error comes first. `openForm` builds such a form
 * and returns the means to change its fields and validate it. The last test joins several forms
 * through `checkForms`, down to the toast and the focus.
 */
import { mount } from '@vue/test-utils'
import { h, nextTick, shallowRef } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { checkForms } from '@/utils/check-forms'
import type { FormRules } from '@/utils/form-validator'
import type { PageToast } from '@/utils/page-toast'
import KxFormItem from '../kx-form-item/kx-form-item.vue'
import KxForm from './kx-form.vue'

const needed = (message: string) => ({ required: true, message })

// A field is pointed out in the frame after the check.
afterEach(() => new Promise<void>((resolve) => requestAnimationFrame(() => resolve())))

/** A form over the model; each path is a field, and fails with its own name unless the form has rules. */
function openForm(model: object, paths: string[], rules?: FormRules) {
  // Replacing this array renders the form again; the `key` on each field keeps those that stay
  // mounted.
  const shown = shallowRef(paths)
  const view = mount(
    () =>
      h(KxForm, { model, rules }, () =>
        shown.value.map((prop) =>
          h(KxFormItem, { key: prop, prop, rules: rules ? undefined : needed(prop) }),
        ),
      ),
    { attachTo: document.body },
  )
  const { validate } = view.getComponent(KxForm).vm
  // Reads the outcome straight after the call, so `validate` has to answer before it returns.
  const faults = () => {
    const outcome = vi.fn()
    validate(outcome)
    const [valid, errorMaps, firstError] = outcome.mock.calls[0]
    return { valid, faulty: Object.keys(errorMaps ?? {}), first: firstError?.message }
  }
  return { shown, validate, faults }
}

test.each([
  [[], { valid: true, faulty: [], first: undefined }],
  [['name', 'list[0].amount'], { valid: true, faulty: [], first: undefined }],
  [
    ['name', 'list:1.amount', 'list[1].amount', '.result.mobile'],
    { valid: false, faulty: ['list:1.amount', 'list[1].amount', '.result.mobile'], first: 'list:1.amount' },
  ],
])('the fields %j answer %j', (paths, expected) => {
  // An amount of 0 counts as filled in, an empty string does not. The failing paths use a colon,
  // brackets and a leading dot, and all must lead into this model.
  const model = { name: '周岚', list: [{ amount: 0 }, { amount: '' }], result: { mobile: '' } }
  expect(openForm(model, paths).faults()).toEqual(expected)
})

test('a path that leaves the model is a mistake of the page, not of the user', () => {
  const { validate } = openForm({ list: [] }, ['list.0.name'])
  // Thrown rather than handed to the callback, so that it cannot pass for a missing entry.
  expect(() => validate(() => {})).toThrow('please transfer a valid prop path to form item!')
})

test('a field that appears later comes last, and one that is gone no longer counts', async () => {
  const { shown, faults } = openForm({}, ['a', 'b'], { a: needed('甲'), b: needed('乙'), c: needed('丙') })
  // `c` stands first on the page but signs on last, so it is also reported last.
  shown.value = ['c', 'a', 'b']
  await nextTick()
  expect(faults().faulty).toEqual(['a', 'b', 'c'])
  // With `a` gone its error goes too, and 乙 becomes the first message.
  shown.value = ['c', 'b']
  await nextTick()
  expect(faults()).toEqual({ valid: false, faulty: ['b', 'c'], first: '乙' })
})

test('of several sections the first faulty one is shown, and its field gets the focus', async () => {
  const open = vi.fn<PageToast['open']>()
  const toast = shallowRef({ open } as unknown as PageToast)
  // Two of the three are faulty, to show that only the earlier one is announced.
  const [sound, faulty, other] = [openForm({}, []), openForm({}, ['费用']), openForm({}, ['合同'])]
  // A section may be undefined, as when it is not on the page, and is passed over.
  expect(await checkForms(toast, sound.validate, undefined)).toBe(true)
  expect(await checkForms(toast, sound.validate, faulty.validate, other.validate)).toBe(false)
  expect(open.mock.calls).toEqual([[{ content: '费用' }]])
  // `pointOut` waits for a frame before it sets the label and the focus, hence the waiting here.
  await vi.waitFor(() => expect(document.activeElement?.getAttribute('aria-label')).toBe('费用'))
})
