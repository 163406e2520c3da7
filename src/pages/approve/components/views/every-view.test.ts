/*
 * Draws each approval view in this folder with an approval from a local edition of the server, and
 * then some of them again with fields that are null or undefined. One service is started for the
 * whole run, so a form changed by one test stays changed for those after it.
 */
import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { h, type Component } from 'vue'
import { beforeAll, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { formOf } from '../../../../../server/rules/approvals'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'

config.global.plugins.push(createPinia())

let service: Service
beforeAll(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The views are collected from the folder, so a new one is tested without being listed, provided
 * that the firm has an approval of the same name.
 */
const views = import.meta.glob<Component>('./*.vue', { eager: true, import: 'default' })

async function expectDrawn(kind: string, change?: object) {
  const approval = service.firm.approvals.find(({ approve_type }) => approve_type === kind)!
  // The form is built before it is stored on the approval. Where the fields sit inside a body, the
  // change has to go in there too, or the view would never meet it.
  const form: { body?: object } = formOf(service.firm, approval)!
  approval.form = form.body ? { body: { ...form.body, ...change } } : { ...form, ...change }
  const { app } = await mountPages({
    '/approval': () => h(views[`./${kind}.vue`], { pageOptions: approval }),
  })
  await vi.waitFor(() => expect(app.get('.kx-approve-title').text()).toContain(approval.type_text))
  // A missing value that is put into a text unguarded would show up as one of these words.
  expect(app.text()).not.toMatch(/null|undefined/)
}

// Cuts the leading ./ and the trailing .vue, so ./plan_approve.vue becomes plan_approve.
test.each(Object.keys(views).map((path) => path.slice(2, -4)))(
  '%s draws what the local firm has applied for',
  (kind) => expectDrawn(kind),
)

test.each([
  ['approve_notice', { doc_list: null }],
  ['archive_borrow_request', { day: undefined }],
  ['personnel_approve_worker', { probation: null }],
  ['normal_approve_purchase', { fee_info: null }],
  ['plan_approve', { budget_list: null, custom_requirement_list: null, auto_requirement_list: null }],
  ['project_approve_accept', { client_list: null, mandator_client_list: null, opposite_client_list: null }],
  ['project_approve_change', { contract_info: null }],
])('%s draws what the server sends for nothing', expectDrawn)
