import { ScheduleStatus, type ScheduleParticipant } from '@/api/schedule-record'

/** How many have finished, such as "1/3". */
export const finishedOf = (people: ScheduleParticipant[]) =>
  `${people.filter(({ status }) => status === ScheduleStatus.Finished).length}/${people.length}`
