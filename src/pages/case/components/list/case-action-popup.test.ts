/*
 * Mounts the action sheet of a case and checks which rows it offers and what follows when one is
 * tapped. The two server calls are replaced by spies that answer with a chosen code, so no request
 * goes out. One log gathers what the sheet reports to its parent and what it announces on the bus,
 * and its order shows which came first.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h, nextTick } from 'vue'
import { $api } from '@/api'
import type { CaseButtonOption, CaseRecord } from '@/api/case-record'
import type { ApiResponse } from '@/api/request'
import { on } from '@/platform/bus'
import { mountPages, settle } from '@/platform/pages/testing'
import CaseActionPopup from './case-action-popup.vue'

/**
 * The pair that a call resolves to, error first. The error is null even for a refusal, which shows
 * only in the code: 1 is done, 0 is refused.
 */
const answer = (code: number) => [null, { data: { code, msg: '案件已归档' } } as ApiResponse] as never
const cancel = vi.spyOn($api.flow, 'cancel')
const delProject = vi.spyOn($api.project, 'delProject')

const buttons = () => [...document.querySelectorAll<HTMLElement>('.kx-action-menu-item')]
/**
 * Finds the layer that contains the given element. The layer has to exist, open or not, or the
 * test fails here.
 */
const isOpen = (popup: string) => document.querySelector(`.popup-layer:has(${popup})`)!.matches('.open')

/** The sheet of a case with these flags, with what it reports. */
async function open(button_option: CaseButtonOption) {
  // Types from the parent's event, bare case ids from case-removed and marked ids from
  // approval-decided all land here, so each can be told apart.
  const log: unknown[] = []
  const data = { id: 5, name: '买卖合同纠纷', approve_id: 7, approve_type: 'project_approve', button_option }
  let sheet: InstanceType<typeof CaseActionPopup>
  await mountPages({
    '/page': defineComponent(
      () => () =>
        h(CaseActionPopup, {
          ref: (made) => (sheet = made as typeof sheet),
          data: data as CaseRecord,
          onAfterAction: ({ type }: { type: string }) => log.push(type),
        }),
    ),
  })
  on('case-removed', ({ id }) => log.push(id))
  on('approval-decided', ({ id }) => log.push(`approval ${id}`))
  sheet!.open()
  await nextTick()
  return log
}

/**
 * Taps the row with this label, then agrees to the question, which is rendered only after a tick.
 */
async function confirm(label: string) {
  buttons()
    .find((button) => button.textContent!.includes(label))!
    .click()
  await nextTick()
  document.querySelector<HTMLElement>('.base-modal .confirm')!.click()
  await settle()
}

// An end of false still shows its row, while a change of false hides it. The rows keep the order
// of the sheet, not that of the flags, and flags without a row offer nothing.
test.each<[CaseButtonOption, string[]]>([
  [{ edit: true, end: false, change: false }, ['结案', '编辑']],
  [{ accept: true, postpone: true }, []],
])('%j offers %j', async (flags, offered) => {
  await open(flags)
  expect(buttons().map((button) => button.textContent!.trim())).toEqual(offered)
})

test('ending a case too early says why, and leaves the sheet open', async () => {
  await open({ end: false })
  buttons()[0].click()
  await nextTick()
  expect(document.querySelector('.toast-text')!.textContent).toBe('你有诉讼进程未完成')
  expect(isOpen('.kx-action-menu-list')).toBe(true)
})

test('a withdrawal names the approval, tells it to every list, and keeps the case there', async () => {
  cancel.mockResolvedValueOnce(answer(1))
  const log = await open({ cancel: true })
  await confirm('撤销')
  // The id is the approve_id 7, not the case id 5.
  expect(cancel).toHaveBeenCalledExactlyOnceWith({ id: 7, approve_type: 'project_approve' })
  // A removed case would have added a 5 to the log.
  expect(log).toEqual(['cancel', 'approval 7'])
})

test('a refused withdrawal shows how the approval stands', async () => {
  cancel.mockResolvedValueOnce(answer(0))
  const log = await open({ cancel: true })
  await confirm('撤销')
  // The same reports as after a success, and the question closes as well.
  expect([log, isOpen('.base-modal')]).toEqual([['cancel', 'approval 7'], false])
})

test('a refused deletion can be tried again; done, it is told to every list', async () => {
  // The first attempt is refused and the second succeeds.
  delProject.mockResolvedValueOnce(answer(0)).mockResolvedValueOnce(answer(1))
  const log = await open({ delete: true })
  await confirm('删除')
  // Nothing is reported after the refusal, and the question stays open.
  expect([log, isOpen('.base-modal')]).toEqual([[], true])
  await confirm('删除')
  expect([log, isOpen('.base-modal')]).toEqual([['del', 5], false])
})
