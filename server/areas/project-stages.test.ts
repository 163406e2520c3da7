import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { project, schedule: calendar } = $api
const [me, colleague, assistant] = [1001, 1009, 1011]
const [case_id, stage_id] = [5001, 5501]
const time = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 10:00')

const hearings = () => service.firm.schedules.filter((schedule) => schedule.stage_id === stage_id)
const stage = async () => (await answerOf(project.getAgencyStepList({ id: case_id }))).rows[0]

async function saveStage(times: { start_time: string; end_time: string }) {
  const { agency_step, ...form } = await answerOf(project.getEditAgencyStepInfo({ id: stage_id }))
  await answerOf(project.editAgencyStep({ ...form, ...times, id: stage_id }))
}

/** What colleagues hear while something is done. */
async function toldBy(act: () => Promise<unknown>) {
  const { length } = service.firm.notifications
  await act()
  return service.firm.notifications.slice(length).map(({ person_id, type_name }) => [person_id, type_name])
}

test('a hearing has one time, wherever it is moved, and its people hear of it', async () => {
  const [{ id, admin_ids }] = hearings()
  const inCalendar = { id, relate_id: case_id, start_time: time(20), duration_set: 60, admin_ids }
  expect(await toldBy(() => answerOf(calendar.editCourtApp(inCalendar)))).toEqual([[colleague, '日程变更']])
  expect(await stage()).toMatchObject({ start_time: time(20) })

  const moved = { start_time: time(30), end_time: '' }
  expect(await toldBy(() => saveStage(moved))).toEqual([[colleague, '日程变更']])
  expect(await stage()).toMatchObject(moved)
  const meeting = { start_time: time(30), duration_set: 60, admin_ids: [colleague] }
  expect(await answerOf(calendar.checkTimeClash(meeting))).toMatchObject({ time_clash: true })
  expect(await answerOf(calendar.detailCourtForApp({ id }))).toMatchObject({ start_time: time(30) })

  expect(await toldBy(() => answerOf(calendar.del({ id })))).toEqual([[colleague, '日程取消']])
  expect(await stage()).toMatchObject({ start_time: '', end_time: '' })
})

test.each([
  ['is over', { start_time: time(-9), end_time: time(-9) }, []],
  ['was finished before its end', { start_time: time(-9), end_time: time(5) }, [me]],
])('after a hearing that %s, a day to come is another one, for the whole team', async (_, past, finished) => {
  const [hearing] = hearings()
  await saveStage(past)
  hearing.finished[''] = finished
  expect(await toldBy(() => saveStage({ start_time: time(9), end_time: time(10) }))).toEqual([
    [colleague, '日程邀请'],
    [assistant, '日程邀请'],
  ])
  expect(hearings()).toMatchObject([
    { id: hearing.id, start: dayjs(time(-9)).unix() },
    { admin_ids: expect.arrayContaining([me, colleague, assistant]), start: dayjs(time(9)).unix() },
  ])
  // The next one counts.
  expect(await stage()).toMatchObject({ start_time: time(9), end_time: time(10) })
})

test('a hearing made in the calendar stands at its case, and goes by its present name', async () => {
  service.firm.schedules = service.firm.schedules.filter((schedule) => !hearings().includes(schedule))
  const form = { relate_id: case_id, start_time: time(5), duration_set: 60, admin_ids: [me] }
  await answerOf(calendar.addCourtApp(form))
  expect(await stage()).toMatchObject({ start_time: time(5) })
  service.firm.cases.find(({ id }) => id === case_id)!.name = '新的案件名称'
  const [{ id }] = hearings()
  expect(await answerOf(calendar.detailCourtForApp({ id }))).toMatchObject({ title: '新的案件名称' })
})
