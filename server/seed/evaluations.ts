/*
 * Builds the clients' evaluations of services from a table that uses names and list places instead
 * of ids. Seeding looks up the client and the service in the firm, turns each place into a tag id
 * and counts the age back from the present. Both lookups need a hit, so a name that the firm lacks
 * throws.
 */
import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

/** What a client says about a service once it has ended. */
export interface Evaluation {
  /**
   * Given by the row's position: 9601 for the first, 9621 for the last.
   */
  id: number
  client_id: number
  /** The lawyer who served him. */
  person_id: number
  /** In the catalogue. */
  service_id: number
  /** Stars. */
  level: number
  content: string
  /** Of `evaluationTags`. */
  tag_ids: number[]
  /** Seconds. */
  createtime: number
}

/**
 * Merges the list into the firm's type, so that other seeds and rules can read it with its type;
 * the records themselves come from the seed below.
 */
declare module '../firm.ts' {
  interface Firm {
    evaluations: Evaluation[]
  }
}

/** What a client can tick beside his text. */
export const evaluationTags = ['专业可靠', '响应及时', '耐心细致', '讲解清楚', '收费合理'].map(
  (name, index) => ({
    id: 9501 + index,
    name,
  }),
)

/** The age is in hours; the tags are places in their list. */
const rows: [
  client: string,
  lawyer: number,
  service: string,
  age: number,
  level: number,
  tags: number[],
  content: string,
][] = [
  [
    '李望舒',
    1001,
    '合同审查',
    9,
    5,
    [0, 1, 3],
    '合同里的违约金条款帮我改得清清楚楚，对方没再讨价还价就签了。',
  ],
  ['杨清越', 1001, '合同审查', 53, 5, [0, 2], '三十多页的合同逐条批注，重点用颜色标出来了，看着很省心。'],
  ['徐嘉禾', 1001, '合同审查', 120, 4, [1], '当天下午就给了意见，有一处需要再确认，第二天也补上了。'],
  [
    '张若溪',
    1001,
    '合同审查',
    196,
    5,
    [1, 4],
    '房东的格式合同有三处对租客不利，律师都指出来了，押金也写明了退还时间。',
  ],
  ['何其瑞', 1001, '合同审查', 330, 5, [0], '借条写法讲得很明白。'],
  ['林晚照', 1001, '合同审查', 415, 3, [], '意见是对的，就是比约好的时间晚了半天。'],
  ['谢以南', 1001, '合同审查', 560, 5, [2, 3], '第一次看劳动合同，问了很多基础问题，律师一直很有耐心。'],
  ['朱明礼', 1001, '合同审查', 702, 5, [0, 1], '专业，回复快。'],
  ['王思砚', 1001, '合同审查', 905, 4, [4], '价格公道，修改稿可以直接用。'],
  ['胡延平', 1001, '合同审查', 1180, 5, [0, 3], '把风险按轻重排了序，知道哪些必须谈，哪些可以让。'],
  ['郭素心', 1001, '合同审查', 1420, 5, [2], '电话里又解释了一遍，很负责。'],
  ['冯知微', 1001, '合同审查', 1705, 4, [], '满意。'],
  ['梁启衡', 1001, '合同审查', 2130, 5, [0, 1, 2, 3, 4], '合作过几次了，每次都很稳妥，推荐给了同事。'],
  ['李望舒', 1001, '电话咨询', 31, 5, [2, 3], '三十分钟把思路理清了，还列了要准备的证据清单。'],
  ['胡延平', 1001, '电话咨询', 260, 4, [3], '讲解清楚，希望时间能再长一点。'],
  ['林晚照', 1001, '律师函', 77, 5, [0, 1], '函件发出第三天对方就联系我协商了。'],
  ['郭素心', 1001, '律师函', 640, 4, [4], '措辞有分寸，没有把关系弄僵。'],
  ['谢以南', 1021, '合同起草', 44, 5, [0, 2], '按我们公司的情况写的，不是套模板。'],
  ['徐嘉禾', 1021, '律师函', 512, 4, [1], '流程很快，进度都有告知。'],
  ['张若溪', 1008, '电话咨询', 18, 5, [2], '遇到家里的事很慌，律师先安抚再分析，谢谢。'],
  ['冯知微', 1008, '遗嘱起草与见证', 980, 5, [0, 2], '全程陪同老人，见证过程很规范。'],
]

const seed: Seed = {
  // The rows hold places, not ids, so reordering `evaluationTags` changes what clients ticked. The
  // first row's [0, 1, 3] becomes 9501, 9502 and 9504, and its age of 9 sets `createtime` nine
  // hours before seeding; an empty list stays empty.
  evaluations: ({ clients, serviceCatalogue }) =>
    rows.map(([client, person_id, service, age, level, tags, content], index) => ({
      id: 9601 + index,
      client_id: clients.find(({ name }) => name === client)!.id,
      person_id,
      service_id: serviceCatalogue.find(({ name }) => name === service)!.id,
      level,
      content,
      tag_ids: tags.map((place) => evaluationTags[place].id),
      createtime: dayjs().subtract(age, 'hour').unix(),
    })),
}
export default seed
