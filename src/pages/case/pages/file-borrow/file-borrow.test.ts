/*
 * Tests both sides of borrowing: asking for an archive, and registering that a contract was lent.
 * Going back is replaced by a spy, so the page stays mounted and its return can be counted.
 * Results are read from the service or from a page opened anew, not from the page that made the
 * change.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import KxFixedBottomButton from '@/components/kx-fixed-bottom-button/kx-fixed-bottom-button.vue'
import { mountPages } from '@/platform/pages/testing'
import * as navigator from '@/utils/navigator'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import example from './borrow-archive.example'
import BorrowArchive from './borrow-archive.vue'
import FileBorrow from './file-borrow.vue'

let firm: Service['firm']
/**
 * One spy serves both tests, so its calls are cleared before each; otherwise the return of the
 * first test would count in the second. Clearing keeps the empty replacement in place.
 */
const back = vi.spyOn(navigator, '$navigateBack').mockReturnValue()
beforeEach(async () => {
  back.mockClear()
  ;({ firm } = startLocalEdition())
  await signIn()
})

test('an archive is asked for once, with a reason and whole days', async () => {
  const send = vi.spyOn($api.project, 'archiveBorrowForApp')
  const query = `params=${encodeURIComponent(JSON.stringify(example))}`
  const { app, top } = await mountPages(
    { '/pages/case/pages/file-borrow/borrow-archive': BorrowArchive },
    query,
  )
  // Emits the click on the component itself, so two submissions in a row both reach the page.
  const submit = () => void app.getComponent(KxFixedBottomButton).vm.$emit('click')
  // The rows build on each other: the blank reason is reported first, and the reason filled in by
  // the second row stays for the days that follow. 0, a leading zero and a fraction are all
  // refused.
  const faults: [field: string, value: string, fault: string][] = [
    ['textarea', '  ', '借阅缘由不能为空'],
    ['textarea', '核对原审证据', '请输入正确的借阅天数'],
    ...['0', '01', '1.5'].map((day): [string, string, string] => ['input', day, '请输入正确的借阅天数']),
  ]
  for (const [field, value, fault] of faults) {
    await top().find(field).setValue(value)
    submit()
    await vi.waitFor(() => expect(app.text(), value).toContain(fault))
    // The message must be gone before the next row, as several rows expect the same text and would
    // otherwise find the old one.
    await app.find('.toast-layer').trigger('click')
    expect(app.text()).not.toContain(fault)
  }
  expect(send).not.toHaveBeenCalled()

  await top().find('input').setValue('30')
  // Submitted twice without waiting, yet a single request may go out.
  submit()
  submit()
  await vi.waitFor(() => expect(back).toHaveBeenCalled())
  expect(send).toHaveBeenCalledOnce()
  const { id } = firm.approvals.at(-1)!
  const { body } = await answerOf($api.project.detailArchiveBorrow({ id }))
  // The days were typed as text and are stored as the number 30.
  expect(body).toMatchObject({ remark: '核对原审证据', type_text: '线下查看', day: 30 })
})

test('the keeper of a contract registers its lending, which ends the to-do', async () => {
  const [{ id }] = firm.contractBorrowings
  const open = () =>
    mountPages({ '/pages/case/pages/file-borrow/file-borrow': FileBorrow }, `id=${id}`).then(({ top }) => top)
  const top = await open()
  // Waits for both buttons, since the second one, which registers the lending, is picked by its
  // position.
  await vi.waitFor(() => expect(top().findAll('.approve-bar button')).toHaveLength(2))
  await top().findAll('.approve-bar button')[1].trigger('click')
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce())
  // The to-do starts without a finish time; registering the lending fills it in.
  const todo = firm.todos.find(({ type_code }) => type_code === 'todo_archive_manger')!
  expect(todo.finish_time).not.toBe('')

  const again = await open()
  // Waits for content first, so that the missing bar is not merely a page that has yet to load.
  await vi.waitFor(() => expect(again().text()).toContain('宋知夏'))
  expect(again().find('.approve-bar').exists()).toBe(false)
})
