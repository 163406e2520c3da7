import { mount, type VueWrapper } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, vi } from 'vitest'
import type { Component } from 'vue'
import PageStack from './page-stack.vue'
import { leaving, startPages, topPage } from './stack'

// On a busy machine a test sees parts of its pages that it does not wait for, and these may use a store.
setActivePinia(createPinia())

let app: VueWrapper | undefined

function takeDown() {
  app?.unmount()
  app = undefined
}
afterEach(takeDown)

/** Runs the real page stack with these pages, of which the first is open. */
export async function mountPages(pages: Record<string, Component>, query = '') {
  takeDown()
  const paths = Object.keys(pages)
  startPages(
    paths.map((path) => ({ path, meta: {}, window: {} })),
    async (path) => pages[path] && { default: pages[path] },
    `${paths[0]}?${query}`,
  )
  await settle()
  leaving.splice(0)
  const mounted = (app = mount(PageStack, { attachTo: document.body }))
  await settle()
  return { app: mounted, top: () => mounted.find(`[data-page="/${topPage()!.route}"]`) }
}

/** Lets pages load and answers arrive: some turns of the event loop, which a busy machine makes longer, not fewer. */
export async function settle() {
  for (let turn = 0; turn < 5; turn++) await new Promise((next) => setTimeout(next, 1))
}

export const elements = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)]

let clicks = 0

/** A click so late after the one before that it is not the second of a double tap. */
export function click(element: Element) {
  const event = new MouseEvent('click', { bubbles: true, cancelable: true })
  Object.defineProperty(event, 'timeStamp', { value: ++clicks * 1000 })
  element.dispatchEvent(event)
}

/** Taps the button with this text or label once it is there; the pages beneath take no taps. */
export async function tap(text: string, selector = 'button') {
  await vi.waitFor(() => {
    const found = elements(selector).find(
      (each) =>
        [each.textContent!.trim(), each.getAttribute('aria-label')].includes(text) &&
        !each.closest('[inert]'),
    )
    expect(found, text).toBeDefined()
    click(found!)
  })
  await settle()
}

/** Types into a field, or into the first that the selector finds. */
export async function type(into: string | Element, text: string) {
  const field = (typeof into === 'string' ? elements(into)[0] : into) as HTMLInputElement
  field.value = text
  field.dispatchEvent(new Event('input', { bubbles: true }))
  await settle()
}
