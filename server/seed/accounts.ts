import { randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import { nextId, type Guarded } from '../area.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Person } from './people.ts'

export interface Account {
  mobile: string
  password: string
  /** Empty until its owner sets one. */
  transaction_password: string
  /** Since it was last right. */
  wrong_trade_tries: number
  /** A new device must wait until a trusted one lets it in. */
  guarded: boolean
  closed: boolean
}

/** A device that has signed in or wants to. */
export interface Device {
  id: number
  mobile: string
  client_id: string
  name: string
  type: 'PC' | 'APP'
  /** Where its internet address belongs to. */
  place: string
  /** -1 refused, 0 waits for an answer, 1 let in once, 2 trusted. */
  auth_type: number
  /** The password or code was right, and no token was given for it yet. */
  entering: boolean
  /** When it last asked to sign in, and when it was let in; seconds. */
  asked_at: number
  entered_at?: number
}

export interface Session {
  person_id: number
  device_id: number
  im_user_sig: string
}

declare module '../firm.ts' {
  interface Firm {
    accounts: Account[]
    devices: Guarded<Device>
    /** By token. */
    sessions: Map<string, Session>
    /** The mobile numbers for which a phone's operator or WeChat has vouched, by code. */
    vouchers: Map<string, string>
  }
}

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
  const time = dayjs().subtract(age, 'hour').unix()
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

/** A phone that nobody has seen before. */
export function addDevice({ devices }: Firm, given: Pick<Device, 'mobile' | 'client_id' | 'name'>): Device {
  const device: Device = {
    ...given,
    id: nextId(),
    type: 'APP',
    place: '浙江杭州',
    auth_type: 0,
    entering: true,
    asked_at: dayjs().unix(),
  }
  devices.push(device)
  return device
}

/** The next call of such a session learns that its login is over. */
export function endSessions({ sessions }: Firm, isOver: (session: Session) => boolean) {
  for (const [token, session] of sessions) if (isOver(session)) sessions.delete(token)
}

/** The computers have not signed out. */
const makeSessions = ({ devices, people }: Firm) =>
  new Map(
    devices
      .filter(({ type }) => type === 'PC')
      .map(({ id: device_id, mobile }) => {
        const person_id = people.find((person) => person.mobile === mobile)!.id
        return [randomUUID(), { person_id, device_id, im_user_sig: randomUUID() }]
      }),
  )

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
