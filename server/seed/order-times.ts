/*
 * Seeds the hours in which person 1001 takes orders and consultations, with the rules by which
 * they repeat.
 */
import type { Seed } from '../firm.ts'

const seed: Seed = {
  orderTimes: () => [
    { id: 9501, person_id: 1001, start_end_time: ['09:00', '11:30'], repeat_rule: 2, switch: 1 },
    { id: 9502, person_id: 1001, start_end_time: ['14:00', '18:00'], repeat_rule: 2, switch: 1 },
    { id: 9503, person_id: 1001, start_end_time: ['10:00', '12:00'], repeat_rule: 3, switch: 0 },
  ],
  consultTimes: () => [
    { id: 9551, person_id: 1001, start_end_time: ['09:30', '11:30'], repeat_rule: 2, switch: 1 },
    { id: 9552, person_id: 1001, start_end_time: ['19:00', '20:30'], repeat_rule: 1, switch: 0 },
  ],
  // Ids follow the position from 1, so repeat_rule 2 above means 周一至周五; reordering the names would
  // change the hours' days.
  repeatRules: () =>
    ['每天', '周一至周五', '周六、周日', '法定工作日'].map((name, index) => ({ id: index + 1, name })),
  autoReceivers: () => new Set([1001]),
}
export default seed
