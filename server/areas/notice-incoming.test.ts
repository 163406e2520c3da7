/*
 * Registers an incoming document that needs a decision, then signs in as its approver and reads
 * the calendar entry which that has created.
 */
import { expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { signIn, startLocalEdition } from '../testing.ts'

test('the time to deal with a document stands in the calendar of whoever decides on it', async () => {
  const { firm } = startLocalEdition()
  await signIn()
  const document = { from_site: '市司法局', from_number: '〔2031〕1号', title: '专项检查' }
  // The reminder is in minutes: 1440 are the one day that "提前1天" speaks of below.
  const plan = { plan_operate_time: '2031-03-04 10:00:00', remind_nodes: 1440 }
  await answerOf($api.notice.addCome({ ...document, ...plan, notice_category_id: 2, approver: 1009 }))
  // Registering pushed the entry last, so its id can be read from the end of the list.
  const { id } = firm.schedules.at(-1)!
  await signIn('13800000009')
  expect(await answerOf($api.schedule.detailNormalForApp({ id }))).toMatchObject({
    title: '处理来文：专项检查',
    start_time: '2031-03-04 10:00',
    remind_nodes_text: '提前1天',
  })
})
