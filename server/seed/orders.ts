/*
 * Turns a compact table into orders of clients, from newly placed to finished or closed. The
 * shared part of each order comes from the same helper that requests use; the service catalogue
 * supplies the service and the price, and the cases supply the project. Both must therefore be
 * seeded before, and the names in the table have to match theirs.
 */
import dayjs from 'dayjs'
import type { Code } from '../../src/api/base.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'
import { numbered, request } from './requests.ts'

const { DaiXiaDan, DaiZhiFu, FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM

interface OrderDetails {
  /**
   * Left out, the order counts as FuWuZhong, also where no taker is given.
   */
  status?: Code<typeof ORDER_STATUS_ENUM>
  /** The beginning of its case's name. */
  case?: string
  send_count?: number
  /**
   * Takes precedence over the catalogue. Without it, item_name must be the name of one of the
   * service's specs, because the price is read from the spec found.
   */
  price?: number
  /** Days that the service took, and what it gave. */
  days?: number
  file?: string
}

/** The age is in minutes. What a lawyer offers in a chat has a case before it is paid. */
const orders: [
  client: string,
  age: number,
  service: string,
  item_name: string,
  taker?: number,
  details?: OrderDetails,
][] = [
  ['何其瑞', 12, '合同审查', '民间借贷合同'],
  ['林晚照', 47, '律师函', '停止侵权'],
  ['朱明礼', 165, '电话咨询', '30分钟'],
  ['谢以南', 1380, '合同起草', '劳动合同'],
  ['张若溪', 4_400, '合同审查', '房屋租赁合同', 1001],
  ['李望舒', 9_700, '电话咨询', '60分钟', 1001],
  ['徐嘉禾', 13_200, '合同审查', '劳动合同', 1001],
  ['杨清越', 21_900, '合同审查', '买卖合同', 1001],
  ['胡延平', 30_500, '电话咨询', '30分钟', 1001],
  ['李望舒', 1_500, '合同审查', '房屋租赁合同', 1001, { status: DaiXiaDan, case: '李望舒房屋租赁' }],
  ['王思砚', 2_600, '律师函', '解除合同', 1001, { status: DaiZhiFu, case: '王思砚解除合同', send_count: 1 }],
  ['李望舒', 43_000, '合同审查', '买卖合同', 1001, { case: '李望舒买卖合同', send_count: 1 }],
  [
    '绍兴越陌纺织有限公司',
    2_900,
    '诉讼文书代写',
    '起诉状，3天内',
    1001,
    { case: '绍兴越陌纺织有限公司起诉状' },
  ],
  ['杨清越', 18_000, '诉讼文书代写', '答辩状，3天内', 1001, { case: '杨清越答辩状' }],
  [
    '绍兴越陌纺织有限公司',
    201_600,
    '企业常年法律顾问',
    '',
    1001,
    { case: '绍兴越陌纺织有限公司会员', price: 19_800 },
  ],
  [
    '林晚照',
    60_500,
    '律师函',
    '解除合同',
    1001,
    { status: YiWanJie, days: 9, file: '解除合同律师函（定稿）.pdf' },
  ],
  [
    '何其瑞',
    74_000,
    '合同起草',
    '合作协议',
    1001,
    { status: YiWanJie, days: 2, file: '合作协议（定稿）.docx' },
  ],
  ['谢以南', 90_000, '合同审查', '劳动合同', 1001, { status: YiGuanBi }],
  ['郭素心', 5_800, '律师函', '催收欠款', 1001],
  ['张若溪', 35_000, '律师函', '解除合同', 1001],
  ['杨清越', 320, '电话咨询', '30分钟', 1001, { status: DaiXiaDan }],
  [
    '绍兴越陌纺织有限公司',
    1_700,
    '律师函',
    '催收欠款',
    1001,
    { case: '绍兴越陌纺织有限公司与上海泓榭实业有限公司货款催收' },
  ],
]

const seed: Seed = {
  // The id is 7001 plus the position, so a row inserted in the middle changes the ids of those
  // after it.
  orders: (firm) =>
    orders.map(([client, age, name, item_name, taker, details = {}], index) => {
      // The case is looked up by the start of its name and the first match wins, so the text in
      // the table must be long enough to tell a client's cases apart. Without one, project_id is
      // 0.
      const { status = FuWuZhong, send_count = 0, days, file } = details
      const base = request(firm, 7001 + index, client, age, taker)
      const service = firm.serviceCatalogue.find((each) => each.name === name)!
      const bought = dayjs.unix(base.createtime)
      return {
        ...base,
        order_no: numbered('DD', base),
        service_id: service.id,
        item_name,
        price: details.price ?? service.specs.find((spec) => spec.name === item_name)!.price,
        status,
        project_id: details.case ? firm.cases.find((each) => each.name.startsWith(details.case!))!.id : 0,
        send_count,
        former_ids: [],
        files: file ? [keep(firm, makeFile(file, [file, client], index), file)] : [],
        finish_time: days ? bought.add(days, 'day').unix() : 0,
        terms: {},
        is_deleted: false,
      }
    }),
}
export default seed
