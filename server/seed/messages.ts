import { randomInt, randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import type { Message } from '../../src/platform/messaging/message.ts'
import type { Firm, Seed } from '../firm.ts'

declare module '../firm.ts' {
  interface Firm {
    /** Every chat message as its sender sees it, oldest first. */
    messages: Message[]
  }
}

/** Between people known by name, so many minutes ago. */
const rows: [from: string, to: string, age: number, text: string][] = [
  ['贺云庭', '沈亦舟', 2900, '澜栎的施工合同案对方想调解，方案我发你邮箱了'],
  ['沈亦舟', '贺云庭', 2880, '收到，我今晚看完回复你'],
  ['王思砚', '沈亦舟', 1510, '沈律师，装修公司昨天又打电话来了，说愿意退一半'],
  ['沈亦舟', '王思砚', 1490, '先不要答应，把通话录音保存好，我们周一商量'],
  ['丁晓岚', '沈亦舟', 190, '青檐建材的证据目录已经整理好，一共 23 份'],
  ['丁晓岚', '沈亦舟', 188, '原件放在您桌上了'],
  ['冯知微', '沈亦舟', 75, '您好，想请教一下遗产继承的问题，您方便吗？'],
  ['李望舒', '沈亦舟', 42, '沈律师，法院来电话，说判决书可以去领了'],
  ['宋知夏', '沈亦舟', 16, '青檐客户来访的会议室订好了，在第二会议室'],
  ['裴宴清', '顾念慈', 64, '序里文化的比对报告出来了，相似度 87%'],
  ['魏书宁', '周砚秋', 33, '苕原的尽调清单请您过目'],
]

function makeMessages({ people, clients }: Firm): Message[] {
  const accountOf = (name: string) => [...people, ...clients].find((each) => each.name === name)!.id
  const sequences = new Map<string, number>()
  return rows.map(([nick, receiver, age, text]) => {
    const [from, to] = [accountOf(nick), accountOf(receiver)].map(String)
    const sides = [from, to].sort().join()
    const sequence = (sequences.get(sides) ?? 0) + 1
    sequences.set(sides, sequence)
    return {
      ID: randomUUID(),
      type: 'TIMTextElem',
      payload: { text },
      conversationID: `C2C${to}`,
      conversationType: 'C2C',
      from,
      to,
      flow: 'out',
      nick,
      avatar: people.find(({ name }) => name === nick)?.avatar ?? '',
      time: dayjs().subtract(age, 'minute').unix(),
      sequence,
      random: randomInt(2 ** 32),
      status: 'success',
      cloudCustomData: '',
      isRevoked: false,
    }
  })
}

const seed: Seed = { messages: makeMessages }
export default seed
