import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { h, type Component } from 'vue'
import { beforeAll, expect, test, vi } from 'vitest'
import { setupRequestInterceptor } from '@/api/interceptor'
import { mountPages } from '@/platform/pages/testing'
import { installHelpers } from '@/utils/install'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'

setupRequestInterceptor(() => {})
config.global.plugins = [createPinia(), installHelpers]

let service: Service
beforeAll(async () => {
  service = startLocalEdition()
  await signIn()
})

const views = import.meta.glob<Component>('./*.vue', { eager: true, import: 'default' })

test.each(Object.keys(views))('%s draws what the local firm has applied for', async (path) => {
  const approval = service.firm.approvals.find(({ approve_type }) => path === `./${approve_type}.vue`)!
  const { app } = await mountPages({ '/approval': () => h(views[path], { pageOptions: approval }) })
  await vi.waitFor(() => expect(app.get('.kx-approve-title').text()).toContain(approval.type_text))
})

test.each(Object.keys(views))('%s draws an application whose lists the server leaves out', async (path) => {
  const approval = service.firm.approvals.find(({ approve_type }) => path === `./${approve_type}.vue`)!
  const form = approval.form as { body?: object }
  const withoutLists = (fields: object) =>
    Object.fromEntries(
      Object.entries(fields).map(([name, value]) => [name, Array.isArray(value) ? null : value]),
    )
  approval.form = form.body ? { ...form, body: withoutLists(form.body) } : withoutLists(form)
  const { app } = await mountPages({ '/approval': () => h(views[path], { pageOptions: approval }) })
  await vi.waitFor(() => expect(app.get('.kx-approve-title').text()).toContain(approval.type_text))
})
