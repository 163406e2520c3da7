/*
 * Seeds what clients ask for, consultations and demands, and the opening letters of the
 * consultations that were taken. Both kinds of record begin with request, which finds the client
 * by name and turns an age in minutes into a time. The clients must therefore be seeded first, and
 * the people before consultTalk is called.
 */
import dayjs from 'dayjs'
import { greeting } from '../chats/introduction.ts'
import { textLetter, type Letter } from '../chats/letter.ts'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Consultation, Request } from '../records/requests.ts'

/**
 * The details override the defaults set below, such as the kind or is_over.
 */
const consultations: [
  client: string,
  age: number,
  category: string,
  question: string,
  taker?: number,
  details?: Partial<Consultation>,
][] = [
  [
    '冯知微',
    6,
    '婚姻家事',
    '父亲去世后留下一套房子，没有遗嘱，哥哥一直住在里面不同意出售。我想知道自己能分到多少，应该先协商还是直接起诉？',
  ],
  [
    '徐嘉禾',
    31,
    '交通事故',
    '骑电动车被转弯的汽车撞倒，对方负全责，但保险公司说误工费最多赔一个月，这合理吗？',
  ],
  ['郭素心', 95, '劳动争议', '公司口头通知我下周不用来了，没有书面文件，也没有提补偿，我该怎么保留证据？'],
  ['张若溪', 610, '房屋租赁', '房东不退押金，说墙面有损坏，我可以要求他拿出证据吗？', 1001],
  [
    '林晚照',
    1900,
    '合同纠纷',
    '对方把我的设计图用在别的项目里，合同里没有写归属。',
    1001,
    { kind: 'LAWSERVICE' },
  ],
  ['朱明礼', 9800, '借款纠纷', '借条丢了，还能起诉吗？', 1001, { is_over: true }],
  ['刘景澄', 3000, '交通事故', '对方全责但拒绝赔偿误工费。', 1008, { is_over: true }],
]

/** How the consultations began that lawyers have taken. */
export const consultTalk = ({ people }: Firm): Letter[] =>
  consultations.flatMap(([client, age, , question, taker_id]) => {
    // Without a taker no id matches, and the consultation adds no letters. Otherwise the lawyer's
    // greeting follows the question by 3 minutes.
    const lawyer = people.find(({ id }) => id === taker_id)
    return lawyer
      ? [
          textLetter(client, lawyer.name, age, question),
          textLetter(lawyer.name, client, age - 3, greeting(lawyer)),
        ]
      : []
  })

/** A demand that waits does so for so many minutes more. */
const demands: [
  client: string,
  age: number,
  category: string,
  city: string,
  area: string,
  remark: string,
  wait: number,
  taker?: number,
  is_over?: boolean,
][] = [
  [
    '李望舒',
    9,
    '合同纠纷',
    '杭州市',
    '西湖区',
    '供货方逾期两个月仍未交货，想咨询能否解除合同并要求退还预付款。',
    95,
  ],
  [
    '杨清越',
    58,
    '房产纠纷',
    '杭州市',
    '滨江区',
    '装修公司中途停工，已付七成款项，希望律师协助谈判或起诉。',
    340,
  ],
  ['王思砚', 130, '房屋租赁', '杭州市', '拱墅区', '房东提前收房且不退押金，合同还有半年到期。', 1500],
  ['何其瑞', 2900, '民间借贷', '杭州市', '上城区', '借款人已失联，想了解起诉流程。', 0, 1001],
  ['徐嘉禾', 8600, '劳动争议', '杭州市', '余杭区', '试用期被辞退，想要求赔偿。', 0, 1001],
  ['郭素心', 26_000, '婚姻家事', '杭州市', '西湖区', '协议离婚的财产分割方案需要律师把关。', 0, 1001, true],
]

/**
 * A taker_id of 0 means that nobody has taken the request, and the client must exist under exactly
 * this name.
 */
export function request({ clients }: Firm, id: number, client: string, age: number, taker_id = 0): Request {
  const client_id = clients.find(({ name }) => name === client)!.id
  return { id, client_id, createtime: ago(age, 'minute').unix(), taker_id }
}

/**
 * Joins the letters, the local day of creation in eight digits and the id, so XQ is followed by
 * twelve digits for a demand.
 */
export const numbered = (letters: string, { id, createtime }: Request) =>
  `${letters}${dayjs.unix(createtime).format('YYYYMMDD')}${id}`

const seed: Seed = {
  // The ids count from 7101 and those of the demands from 7201, which leaves room for 100
  // consultations.
  consultations: (firm) =>
    consultations.map(([client, age, category, question, taker, details], index) => ({
      ...request(firm, 7101 + index, client, age, taker),
      kind: 'SERVICE',
      category,
      question,
      is_over: false,
      ...details,
    })),
  demands: (firm) =>
    demands.map(([client, age, category, city, area, remark, wait, taker, is_over = false], index) => {
      // Made first because the number of the demand needs its id and time.
      const base = request(firm, 7201 + index, client, age, taker)
      // The wait counts from now and not from the creation of the demand, so 95 leaves 95 minutes
      // however old it is, and 0 ends at once.
      const deadline = dayjs().add(wait, 'minute').unix()
      return {
        ...base,
        no: numbered('XQ', base),
        category,
        city,
        area,
        remark,
        deadline,
        is_over,
        refusers: new Set<number>(),
      }
    }),
}
export default seed
