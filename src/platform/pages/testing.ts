import { mount, type VueWrapper } from '@vue/test-utils'
import type { Component } from 'vue'
import PageStack from './page-stack.vue'
import { leaving, startPages, topPage } from './stack'

let app: VueWrapper | undefined

/** Runs the real page stack with these pages, of which the first is open. */
export async function mountPages(pages: Record<string, Component>, query = '') {
  app?.unmount()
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
