/*
 * Checks for several forms that going back after typing asks first. Each form is opened above an
 * empty list page, gets text in its first field, and then receives the back press as the phone
 * would send it. The hook must answer true and exactly one system dialog must be open.
 */
import { createPinia, setActivePinia } from 'pinia'
import type { Component } from 'vue'
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/platform/pages'
import { run, topPage } from '@/platform/pages/stack'
import { click, elements, mountPages, type } from '@/platform/pages/testing'
import { systemLayer } from '@/platform/system'
import { signIn, startLocalEdition } from '../../server/testing'
import AssistantReport from './ai/report.vue'
import BaseMessage from './base-message/base-message.vue'
import EditTask from './case/detail/program/edit-task.vue'
import ChangePosition from './contacts/change-position.vue'
import Feedback from './personal/feedback/feedback.vue'
import FormerFeedback from './personal/feedback-tmp.vue'

test.each<[string, Component, query: string]>([
  ['a node task', EditTask, 'id=6010'],
  ['a feedback', Feedback, ''],
  ['a feedback in the older form', FormerFeedback, ''],
  ['a report on the assistant', AssistantReport, ''],
  ['the summary of a visit', BaseMessage, 'id=8201&user_id=3036&type=service-summary'],
  ['a correction', ChangePosition, 'id=1&name=法院&address=文澜路1号&longitude=120&latitude=30'],
])('the phone asks before %s that was begun is lost', async (_, form, query) => {
  // A new store for each row, so that no form finds what an earlier one left behind.
  setActivePinia(createPinia())
  startLocalEdition()
  await signIn()
  // The list lies below the form, so there is a page to go back to.
  await mountPages({ '/list': { render: () => null }, '/form': form })
  navigateTo({ url: `/form?${query}` })
  // Retries until the field exists, as a form may show it only after loading. The selector keeps
  // to the form's page and leaves out the list below.
  const field = await vi.waitUntil(() => elements('[data-page="/form"] :is(textarea, input)')[0])
  click(field)
  await type(field, '88')
  expect(run(topPage(), 'backPress')).toBe(true)
  expect(systemLayer.dialogs).toHaveLength(1)
})
