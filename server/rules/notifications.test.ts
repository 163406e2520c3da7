/*
 * Checks who is told what when approvals, archive loans and schedules change. Each test starts a
 * fresh local service, acts through the client API and then reads the messages that the service's
 * notice account sent to a person.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import { noticeAccount } from '../messaging.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  // Empties the list after signing in, so that the tests count only messages caused by their own
  // calls.
  service.firm.messages.length = 0
})

/** What stands among somebody's messages from the service. */
const toldTo = (person: number): object[] =>
  service.firm.messages
    .filter(({ from, to }) => from === noticeAccount && to === String(person))
    .map(({ payload }) => JSON.parse((payload as { extension: string }).extension))

test.each([
  ['agreed to', $api.flow.pass, '已通过'],
  ['refused', $api.flow.refuse, '被退回'],
])('an applicant hears that his application was %s', async (_, decide, outcome) => {
  await signIn('13800000005')
  // Picks an application at its last step with 1005 as the sole receiver, so that one decision
  // settles it.
  const { id, approve_type, admin_id, type_text, title } = service.firm.approvals.find(
    ({ steps, step, received }) => step === steps.length - 1 && received.join() === '1005',
  )!
  await answerOf(decide({ id, approve_type, comment: '阅' }))
  // `toEqual` demands exactly one message with exactly these fields.
  expect(toldTo(admin_id)).toEqual([
    {
      type_code: approve_type,
      type_name: type_text,
      title: `您的${type_text}“${title}”${outcome}`,
      relate_id: id,
    },
  ])
})

test('who decides on lending an archive hears of it', async () => {
  const { id } = service.firm.cases.find(
    ({ status, team }) =>
      status === CASE_STATUS_ENUM.Archived && team.some(({ admin_id }) => admin_id === 1001),
  )!
  await answerOf($api.project.archiveBorrowForApp({ id, type: 1, remark: '核对证据', day: 7 }))
  // The request just made is the newest approval, and the message has to point to it.
  const relate_id = service.firm.approvals.at(-1)!.id
  expect(toldTo(1005)).toMatchObject([{ type_code: 'archive_borrow_request', relate_id }])
})

test('who is invited to a schedule hears of it once', async () => {
  const form = { title: '质证', type: 2, duration_set: 60, repeat_set: 0, start_time: '2030-05-06 09:00' }
  await answerOf($api.schedule.addNormalApp({ ...form, admin_ids: [1001, 1009] }))
  const { id } = service.firm.schedules.at(-1)!
  const invitation = { type_code: 'normal_schedule', relate_id: id }
  expect(toldTo(1009)).toMatchObject([invitation])
  await answerOf($api.schedule.editNormalApp({ ...form, id, admin_ids: [1001, 1009, 1010] }))
  // Array lengths have to match too: 1009 still has the one invitation from before the edit, 1010
  // has a first one, and 1001 was told nothing either time.
  expect([toldTo(1001), toldTo(1009), toldTo(1010)]).toMatchObject([[], [invitation], [invitation]])
})
