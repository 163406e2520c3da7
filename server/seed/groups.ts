import { host } from '../answer.ts'
import type { Seed } from '../firm.ts'

export interface Group {
  /** Names the group to the messaging service. */
  id: string
  name: string
  avatar: string
  /** Accounts, the owner first. */
  members: string[]
  /** Who has left and still sees what was written before. */
  left: string[]
  /** Shown as tags. */
  project_type_text: string
  user_type_text: string
}

declare module '../firm.ts' {
  interface Firm {
    groups: Group[]
  }
}

const groups: [name: string, members: string, project?: string, user?: string][] = [
  ['民商事诉讼部', '贺云庭 沈亦舟 江语桐 宋知夏 罗景行 丁晓岚'],
  ['王思砚装修合同案', '沈亦舟 丁晓岚 王思砚', '民事诉讼', '个人'],
  ['知产读书会', '顾念慈 唐予安 裴宴清 沈亦舟'],
]
/** Somebody who can open the last group and no longer write there. */
const reader = '沈亦舟'

const seed: Seed = {
  groups: ({ people, clients }) =>
    groups.map(([name, members, project_type_text = '', user_type_text = ''], index) => {
      const isLast = index === groups.length - 1
      const accountOf = (member: string) =>
        String([...people, ...clients].find((each) => each.name === member)!.id)
      return {
        id: String(8401 + index),
        name,
        avatar: `${host}/mini/static/imgs/msg-group.png`,
        members: members
          .split(' ')
          .filter((member) => !isLast || member !== reader)
          .map(accountOf),
        left: isLast ? [accountOf(reader)] : [],
        project_type_text,
        user_type_text,
      }
    }),
}
export default seed
