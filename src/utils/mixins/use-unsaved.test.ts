/*
 * Checks when leaving a form brings up a question and what each answer does. `openForm` puts the
 * form above a list, so that there is a page to go back to. The tests then tap, change the title
 * and leave by the phone's back, the bar's arrow, a relaunch or the browser. What stood in the
 * form at the first tap is what later changes are measured by.
 */
import { defineComponent, h, reactive, shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import { getCurrentPages, navigateTo, pressBarBack, reLaunch } from '@/platform/pages'
import { run, topPage } from '@/platform/pages/stack'
import { mountPages, settle } from '@/platform/pages/testing'
import { leaveUnasked } from '@/platform/reload'
import { systemLayer } from '@/platform/system'
import { useUnsaved } from './use-unsaved'

async function openForm() {
  const form = reactive({ title: '' })
  const submitting = shallowRef(false)
  const save = vi.fn()
  const page = defineComponent(() => {
    useUnsaved(() => form, { submitting, save })
    return () => h('main')
  })
  await mountPages({ '/list': { render: () => h('main') }, '/form': page })
  navigateTo({ url: '/form' })
  await settle()
  // What a slow answer fills in before the first tap was not entered by the user.
  form.title = '已有的标题'
  return { form, submitting, save }
}

const tap = () => document.querySelector<HTMLElement>('.page-frame:last-child main')!.click()
/**
 * `phone` gives true when the page held the step back, which shows that a question was asked.
 */
const leaveBy = {
  phone: () => run(topPage(), 'backPress'),
  arrow: () => pressBarBack(),
}
const question = () => systemLayer.dialogs[0]
const isOpen = () => getCurrentPages().length === 2

test.each(['phone', 'arrow'] as const)('a changed form asks before the %s leaves it', async (way) => {
  const { form } = await openForm()
  tap()
  form.title = '改过的标题'
  leaveBy[way]()
  question().answer(false)
  await settle()
  expect(isOpen()).toBe(true)
  leaveBy[way]()
  question().answer(true)
  await vi.waitFor(() => expect(isOpen()).toBe(false))
})

test('an untouched form, one that is put back and one that is on its way need no question', async () => {
  const { form, submitting } = await openForm()
  // The title was filled in, but no tap came before, so nothing counts as changed.
  expect(leaveBy.phone()).toBe(false)
  tap()
  form.title = '改过的标题'
  expect(leaveBy.phone()).toBe(true)
  question().answer(false)
  // The title still differs here; the submission alone is why nobody is asked.
  submitting.value = true
  expect(leaveBy.phone()).toBe(false)
  submitting.value = false
  // Values are compared, so typing the old title again makes the form unchanged.
  form.title = '已有的标题'
  leaveBy.arrow()
  await vi.waitFor(() => expect(isOpen()).toBe(false))
})

test('a draft is kept where the form can keep one', async () => {
  const { form, save } = await openForm()
  tap()
  form.title = '改过的标题'
  leaveBy.phone()
  // The dialog's third choice, beside the two that `answer` gives.
  question().other!.run()
  expect(save).toHaveBeenCalledOnce()
})

test('the question goes with its form when something else takes the page away', async () => {
  const { form } = await openForm()
  tap()
  form.title = '改过的标题'
  leaveBy.phone()
  expect(question()).toBeDefined()
  reLaunch({ url: '/list' })
  await vi.waitFor(() => expect(question()).toBeUndefined())
})

test('the browser asks before it drops a changed form, unless the app itself leaves', async () => {
  const { form } = await openForm()
  // `dispatchEvent` gives false once a listener has prevented the default, which works only for a
  // cancelable event; the negation thus means that the browser would ask.
  const isAsked = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }))
  tap()
  expect(isAsked()).toBe(false)
  form.title = '改过的标题'
  expect(isAsked()).toBe(true)
  // The title is still changed, so only this call can have silenced the question.
  leaveUnasked()
  expect(isAsked()).toBe(false)
})
