/*
 * Checks that an application that was sent back can be opened in its form and sent again without
 * losing anything. Each page is mounted against a local service, its send button is pressed, and
 * the newly stored approval is compared with the old one. The table covers the kinds that go out
 * untouched; the sealed document has a test of its own, because its type has to be picked again
 * first.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Component } from 'vue'
import type { StampApproval } from '@/api/approval-affairs-record'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import RenewalApply from '../apply/case/project_apply_renewal.vue'
import ArchiveApply from '../apply/case/project_apply_archive.vue'
import EndApply from './case/project_approve_end_apply.vue'
import DocumentChangeApply from './doc/doc_approve_change_apply.vue'
import StampApply from './doc/doc_approve_stamp_apply.vue'
import LeaveApply from './personal/personnel_approve_leave_apply.vue'
import RecruitmentApply from './personal/personnel_approve_recruitment_apply.vue'
import WorkerApply from './personal/personnel_approve_worker_apply.vue'
import PlanApply from './plan/plan_approve_apply.vue'
import CooperationChangeApply from './project/consociation/project_apply_consociation_change.vue'
import CooperationEndApply from './project/consociation/project_apply_consociation_end.vue'
import CooperationApply from './project/consociation/project_apply_consociation_other.vue'
import CooperationRenewalApply from './project/consociation/project_apply_consociation_renewal.vue'
import { ownApplications, repeatUnchanged, restart, tapAgain } from './testing'

// Without a factory, vitest takes the module's __mocks__ file if there is one, and otherwise mocks
// its exports automatically.
vi.mock('@/utils/name-groups')

let service: Service
// A new store and service for each test, so that an application sent by one does not count in the
// next. The sign-in comes last because it needs the service running.
beforeEach(async () => {
  vi.restoreAllMocks()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})

// Each row pairs an approve_type, by which the old application is found, with the page that opens
// it.
test.each<[string, Component]>([
  ['project_approve_end', EndApply],
  ['project_approve_archive', ArchiveApply],
  ['project_approve_renewal', RenewalApply],
  ['project_approve_consociation', CooperationApply],
  ['project_approve_consociation_change', CooperationChangeApply],
  ['project_approve_consociation_renewal', CooperationRenewalApply],
  ['project_approve_consociation_end', CooperationEndApply],
  ['doc_approve_change', DocumentChangeApply],
  ['plan_approve', PlanApply],
  ['personnel_approve_worker', WorkerApply],
  ['personnel_approve_leave', LeaveApply],
  ['personnel_approve_recruitment', RecruitmentApply],
])('%s that came back and goes out unchanged reads as before', (approve_type, page) =>
  repeatUnchanged(service, approve_type, page),
)

/**
 * Sheets and their contents appear with a delay, so the search is repeated until an element is
 * there; only then is it tapped, once. The first element whose text contains the wanted one is
 * taken.
 */
const tap = (selector: string, text: string) =>
  vi.waitFor(() => {
    const found = [...document.querySelectorAll(selector)].find(({ textContent }) =>
      textContent!.includes(text),
    )
    expect(found, text).toBeDefined()
    tapAgain(found!)
  })

test('only the type of a sealed document is chosen anew, and whoever decides reads the new one', async () => {
  const type = 'doc_approve_stamp'
  // The filter inside makes a new array, so this one keeps its length when the next application is
  // stored.
  const before = ownApplications(service, type)
  const button = await restart(service, type, StampApply)
  await tap('.kx-cell .cell-row', '文档类型')
  await tap('.tree-choice', '诉讼仲裁')
  await tap('.f-popup button', '确定')
  // The fourth tap here is stamped 40 seconds ahead of the clock, after 10, 20 and 30 for the
  // three before it.
  tapAgain(button)
  await vi.waitFor(() => expect(ownApplications(service, type)).toHaveLength(before.length + 1))
  const { form } = before.find(({ status }) => status === -1)!
  const { body } = form as StampApproval
  // The expectation is the old form with one change, the category name of each document; any other
  // difference fails the test.
  const doc_info = body.doc_info.map((document) => ({ ...document, category_name: '诉讼仲裁' }))
  expect(ownApplications(service, type).at(-1)!.form).toEqual({ ...form, body: { ...body, doc_info } })
})
