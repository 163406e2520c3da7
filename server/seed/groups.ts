/*
 * Makes the group chats from rows that give names where the records need account ids. People and
 * clients are searched together, so both must be in the firm first, and a name that neither has
 * throws. A group with a client is also tied to the first case that lists this client; one without
 * gets project 0.
 */
import { host } from '../answer.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'

/** Everybody by name. */
interface Row {
  name: string
  /**
   * Separated by single spaces, so no name may contain one.
   */
  members: string
  left?: string
  /** Of a case: its client, who is a member too. */
  client?: string
  agents?: string
  tags?: [project: string, user: string]
}

const groups: Row[] = [
  { name: '民商事诉讼部', members: '贺云庭 沈亦舟 江语桐 宋知夏 罗景行 丁晓岚' },
  {
    name: '王思砚装修合同案',
    members: '沈亦舟 丁晓岚 王思砚',
    client: '王思砚',
    tags: ['民事诉讼', '个人'],
  },
  // Its reader can open it and no longer write there.
  { name: '知产读书会', members: '顾念慈 唐予安 裴宴清', left: '沈亦舟' },
  {
    name: '青檐建材买卖合同案',
    members: '沈亦舟 宋知夏 杭州青檐建材有限公司 杨清越 俞可心 马骏驰',
    client: '杭州青檐建材有限公司',
    agents: '俞可心 马骏驰',
    tags: ['民事诉讼', '企业'],
  },
]

const seed: Seed = {
  groups({ people, clients, cases }) {
    // People are searched before clients, so a name found in both lists means the one in `people`.
    const accountOf = (member: string) =>
      String([...people, ...clients].find(({ name }) => name === member)!.id)
    // Splitting an empty string gives one empty name, whose lookup would throw; the filter turns a
    // missing list into an empty array instead.
    const accounts = (names = '') => names.split(' ').filter(Boolean).map(accountOf)
    return groups.map(({ name, members, left, client, agents, tags = ['', ''] }, index) => {
      // Only a client of type 2 becomes the group's manager; otherwise `manager` stays empty.
      const organisation = clients.find((each) => each.name === client && each.type === 2)
      return {
        id: String(8401 + index),
        name,
        avatar: `${host}/mini/static/imgs/msg-group.png`,
        members: accounts(members),
        left: new Map(accounts(left).map((account) => [account, ago(1, 'minute').unix()])),
        removed: [],
        project_id: client
          ? cases.find(({ client_ids }) => client_ids.includes(Number(accountOf(client))))!.id
          : 0,
        manager: organisation ? String(organisation.id) : '',
        agents: accounts(agents),
        nicknames: new Map(),
        project_type_text: tags[0],
        user_type_text: tags[1],
      }
    })
  },
}
export default seed
