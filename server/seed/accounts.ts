/*
 * Supplies the demo firm's login accounts, known devices, open sessions and an empty set of
 * vouchers. Sessions are made from the firm's devices and people, so both must be filled in before
 * them. Tokens and client ids are random and differ with each seeding.
 */
import { randomUUID } from 'node:crypto'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import { type Device } from '../records/accounts.ts'
import type { Person } from '../records/people.ts'

/** What the demo accounts used before: the age is in hours. */
const devices: [
  mobile: string,
  name: string,
  type: Device['type'],
  auth_type: number,
  place: string,
  age: number,
][] = [
  ['13800000001', '办公室电脑', 'PC', 2, '浙江杭州', 3],
  ['13800000001', '沈亦舟的旧手机', 'APP', 1, '江苏南京', 960],
  ['13800000002', '办公室电脑', 'PC', 2, '浙江杭州', 2],
  ['13800000002', '家里的平板', 'APP', 1, '浙江绍兴', 220],
  ['13800000003', '会议室电脑', 'PC', 2, '浙江杭州', 26],
]

function makeDevice(
  [mobile, name, type, auth_type, place, age]: (typeof devices)[number],
  index: number,
): Device {
  // Ages count back from the moment of seeding, so an age of 26 is always 26 hours ago.
  const time = ago(age, 'hour').unix()
  const client_id = randomUUID()
  return {
    id: index + 1,
    mobile,
    client_id,
    name,
    type,
    auth_type,
    place,
    entering: false,
    asked_at: time,
    entered_at: time,
  }
}

/** The computers have not signed out. */
const makeSessions = ({ devices, people }: Firm) =>
  new Map(
    devices
      .filter(({ type }) => type === 'PC')
      .map(({ id: device_id, mobile }) => {
        // Every computer's number must belong to somebody, or seeding fails here. If several
        // people share it, the first is signed in.
        const person_id = people.find((person) => person.mobile === mobile)!.id
        return [randomUUID(), { person_id, device_id, im_user_sig: randomUUID() }]
      }),
  )

/**
 * People may share a mobile number, and an account belongs to the number, so each number is kept
 * once.
 */
const mobilesOf = (people: Person[]) => [...new Set(people.map(({ mobile }) => mobile))]

const seed: Seed = {
  accounts: ({ people }) =>
    mobilesOf(people).map((mobile) => ({
      mobile,
      password: 'Firm2027',
      transaction_password: mobile === '13800000011' ? '' : '20270101',
      wrong_trade_tries: 0,
      guarded: mobile === '13800000002',
      closed: mobile === '13800000004',
    })),
  devices: () => devices.map(makeDevice),
  sessions: makeSessions,
  vouchers: () => new Map(),
}
export default seed
