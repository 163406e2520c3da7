/*
 * Checks which page a notice leads to and with which parameters. `open` puts spies in place of
 * navigation and the access check, and mounts a page because the opener must be set up inside a
 * component. It gives the path, the page's parameters and what the access check was asked, or else
 * the toast's text.
 */
import { defineComponent, shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { mountPages } from '@/platform/pages/testing'
import { readParams } from '@/platform/pages/params'
import * as navigator from '../navigator'
import type { PageToastOptions } from '../page-toast'
import { useNoticeOpener, type Notice } from './use-notice-opener'

const answer = (data: object) => [null, { data: { code: 1, data }, result: data }] as ApiCallResult<never>

/** Opens a notice and gives the page with its parameters, or what the toast says instead. */
async function open(notice: Notice, mayView = true) {
  // Spying again gives the same spy, so former calls are dropped; otherwise `lastCall` could still
  // show the page of the notice before.
  const navigate = vi.spyOn(navigator, '$navigateTo').mockReset()
  const check = vi.spyOn($api.daily, 'checkDetailEvent').mockReset()
  check.mockResolvedValue(answer({ view: mayView, msg: '日志已删除' }))
  const toast = shallowRef({ open: vi.fn<(options: PageToastOptions) => void>(), close: vi.fn() })
  let openNotice!: ReturnType<typeof useNoticeOpener>
  await mountPages({
    '/chat': defineComponent(() => {
      openNotice = useNoticeOpener(toast)
      return () => null
    }),
  })
  await openNotice(notice)
  const [url, query = ''] = navigate.mock.lastCall?.[0].url.split('?') ?? []
  return url
    ? [url, readParams(query), ...check.mock.calls.flat()]
    : toast.value.open.mock.lastCall?.[0].content
}

test('opens each kind of notice with what its page reads', async () => {
  const approval = { type_code: 'doc_approve_stamp', relate_id: 8 }
  // Nothing follows the parameters, as this kind opens without an access check.
  expect(await open(approval)).toEqual([
    '/pages/approve/approve-page',
    { id: 8, approve_type: 'doc_approve_stamp', type_code: 'doc_approve_stamp' },
  ])
  expect(await open({ type_code: 'daily_at_admin', relate_id: 8 })).toEqual([
    '/pages/daily/team-event-list',
    { id: 8, type: 'event_detail' },
    { id: 8 },
  ])
  // The page still gets `id: 8`, while the access check gets the same number as `at_id`.
  expect(await open({ type_code: 'daily_at_admin_detail', relate_id: 8 })).toEqual([
    '/pages/daily/team-event-list',
    { id: 8, type: 'at_detail' },
    { at_id: 8 },
  ])
  expect(await open({ type_code: 'daily_at_admin', relate_id: 8 }, false)).toBe('日志已删除')
  // Neither a page nor a toast: such a notice does nothing.
  expect(await open({ type_code: 'birth_notice', relate_id: 8 })).toBeUndefined()
})
