/*
 * Checks that a court stage and its hearings in the calendar stay one matter, whichever side is
 * edited. The tests change a hearing through the schedule calls or through the stage form, then
 * look at the other side, at the records in service.firm and at the notifications sent meanwhile.
 * The helpers stage and hearings read afresh on each call, so they show the state at that moment.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { stageStatus } from '../records/lawsuit-stages.ts'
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
/**
 * The digits are no format tokens, so every time falls at ten sharp and equal days give equal
 * strings.
 */
const time = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 10:00')

const hearings = () => service.firm.schedules.filter((schedule) => schedule.stage_id === stage_id)
const stage = async () => (await answerOf(project.getAgencyStepList({ id: case_id }))).rows[0]

async function saveStage(change: { start_time: string; end_time: string; site?: string }) {
  // agency_step comes with the form but is not sent back; the change overrides the stored fields,
  // and id goes in last.
  const { agency_step, ...form } = await answerOf(project.getEditAgencyStepInfo({ id: stage_id }))
  await answerOf(project.editAgencyStep({ ...form, ...change, id: stage_id }))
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
  // The meeting falls on the day just saved in the stage form, so a clash proves that the calendar
  // has the new time.
  const meeting = { start_time: time(30), duration_set: 60, admin_ids: [colleague] }
  expect(await answerOf(calendar.checkTimeClash(meeting))).toMatchObject({ time_clash: true })
  expect(await answerOf(calendar.detailCourtForApp({ id }))).toMatchObject({ start_time: time(30) })

  expect(await toldBy(() => answerOf(calendar.del({ id })))).toEqual([[colleague, '日程取消']])
  expect(await stage()).toMatchObject({ start_time: '', end_time: '' })
})

// Either sign makes a hearing past: an end gone by, or, with the end still 5 days ahead, being
// finished by me.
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
  // The old record keeps its id and start; the new day makes a second one.
  expect(hearings()).toMatchObject([
    { id: hearing.id, start: dayjs(time(-9)).unix() },
    { admin_ids: expect.arrayContaining([me, colleague, assistant]), start: dayjs(time(9)).unix() },
  ])
  // The next one counts.
  expect(await stage()).toMatchObject({ start_time: time(9), end_time: time(10) })
})

test('a hearing made in the calendar stands at its case, and goes by its present name', async () => {
  // The stage's own hearings go first, so the one made below is the only one found.
  service.firm.schedules = service.firm.schedules.filter((schedule) => !hearings().includes(schedule))
  const form = { relate_id: case_id, start_time: time(5), duration_set: 60, admin_ids: [me] }
  await answerOf(calendar.addCourtApp(form))
  expect(await stage()).toMatchObject({ start_time: time(5) })
  // Renamed after the hearing was made, so its title has to come from the case when asked.
  service.firm.cases.find(({ id }) => id === case_id)!.name = '新的案件名称'
  const [{ id }] = hearings()
  const court = '杭州市云畈区人民法院'
  expect(await answerOf(calendar.detailCourtForApp({ id }))).toMatchObject({ title: '新的案件名称', court })
})

test('a case takes its hearings to another court, but for one elsewhere, and each is told of once', async () => {
  const form = { relate_id: case_id, duration_set: 60, admin_ids: [me, colleague] }
  await answerOf(calendar.addCourtApp({ ...form, start_time: time(20) }))
  await answerOf(calendar.addCourtApp({ ...form, start_time: time(21), court: '杭州互联网法院' }))
  const places = () => hearings().map(({ place }) => place)
  // map builds a new array of places, so later changes to the records do not reach it.
  const former = places()
  const change = { site: '杭州市上塘区人民法院', start_time: time(9) }
  await expect(saveStage({ ...change, end_time: time(8) })).rejects.toThrow('结束时间不能早于')
  expect(places()).toEqual(former)
  // A new time and a new court are sent together, yet the colleague hears once for each of the two
  // hearings that follow the court.
  expect(await toldBy(() => saveStage({ ...change, end_time: time(9) }))).toEqual([
    [colleague, '日程变更'],
    [colleague, '日程变更'],
  ])
  expect(places()).toEqual([change.site, change.site, '杭州互联网法院'])
})

test.each([
  ['after the first instance', stageStatus.over, time(5)],
  ['while the first instance still ran', stageStatus.underWay, ''],
])('an appeal takes over its hearing that was entered %s', async (_, status, shown) => {
  const relate_id = 5002
  const [first, { id }] = service.firm.lawsuitStages.filter(({ project_id }) => project_id === relate_id)
  // The state of the first stage when the hearing is entered decides whether the appeal shows its
  // time.
  first.status = status
  const hearing = { relate_id, start_time: time(5), duration_set: 60, admin_ids: [me] }
  await answerOf(calendar.addCourtApp(hearing))
  // The appeal can start only once every stage before it is over.
  first.status = stageStatus.over

  const { agency_step, ...form } = await answerOf(project.getEditAgencyStepInfo({ id }))
  expect(form.start_time).toBe(shown)
  const { lawsuit_position_list } = await answerOf(project.getAgencyStepOption({ id }))
  // Takes the first position offered, as a code outside the stage's list is refused.
  const placed = (parties: typeof form.client_list) =>
    parties.map((party) => ({ ...party, lawsuit_position: lawsuit_position_list[0].code }))
  const [client_list, opposite_client_list] = [placed(form.client_list), placed(form.opposite_client_list)]
  const started = { start_time: time(5), site: '杭州市中级人民法院' }
  await answerOf(project.newStartAgencyStep({ ...form, ...started, id, client_list, opposite_client_list }))
  const start = dayjs(time(5)).unix()
  const coming = service.firm.schedules.filter((each) => each.relate_id === relate_id && each.start === start)
  // One match means the hearing was taken over and not doubled; 3600 seconds are the 60 minutes it
  // was entered with.
  expect(coming).toMatchObject([{ stage_id: id, place: started.site, end: start + 3600 }])
})
