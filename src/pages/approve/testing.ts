import { expect, vi } from 'vitest'
import type { Component } from 'vue'
import { APPROVE_STATUS_ENUM } from '@/api/case-enums'
import { navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { formOf, keepForm } from '../../../server/rules/approvals'
import type { Service } from '../../../server/service'

/** What the user who signs in first has applied for. */
export const ownApplications = ({ firm }: Service, approve_type: string) =>
  firm.approvals.filter((each) => each.admin_id === 1001 && each.approve_type === approve_type)

/** Opens the form with the application of its kind that was sent back, and gives the button that sends it. */
export async function restart(service: Service, approve_type: string, page: Component) {
  const former = ownApplications(service, approve_type).find(
    ({ status }) => status === APPROVE_STATUS_ENUM.YiTuiHui,
  )!
  keepForm(service.firm, former)
  const { id, project_id } = former
  const params = { id, approveId: id, projectId: project_id || undefined }
  await mountPages({ '/pages/index/index': { render: () => null }, '/apply': page }, '')
  navigateTo({ url: `/apply?params=${encodeURIComponent(JSON.stringify(params))}` })
  return vi.waitFor(() => {
    const button = document.querySelector<HTMLButtonElement>('.kx-fixed-bottom-button button')
    expect(button).toBeTruthy()
    return button!
  })
}

/** Sends it again as it came back, and expects an approval that reads like the old one. */
export async function repeatUnchanged(service: Service, approve_type: string, page: Component) {
  const former = ownApplications(service, approve_type)
  const button = await restart(service, approve_type, page)
  button.click()
  await vi.waitFor(() => expect(ownApplications(service, approve_type)).toHaveLength(former.length + 1))
  const sent = ownApplications(service, approve_type).at(-1)!
  expect(sent.status).toBe(1)
  expect(formOf(service.firm, sent)).toEqual(
    former.find(({ status }) => status === APPROVE_STATUS_ENUM.YiTuiHui)!.form,
  )
}

/** So late that it does not count as the second of a double tap. */
export function tapAgain(element: Element) {
  const event = new MouseEvent('click', { bubbles: true })
  Object.defineProperty(event, 'timeStamp', { value: performance.now() + 10_000 * ++taps })
  element.dispatchEvent(event)
}
let taps = 0
