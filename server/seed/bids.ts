/*
 * Seeds one bid per table row for lawyer 1001, with dates that move along with today. The client
 * is found by a fragment of its name and must exist, so clients have to be seeded first.
 */
import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'
import { attach } from '../rules/approval-forms/form.ts'

/**
 * Sets the hour and clears the minutes, so the result doesn't depend on when the seed runs. The
 * first bid is opened in 12 days at 10:00, an hour after its deadline at 9:00.
 */
const time = (days: number, hour: number) =>
  dayjs().add(days, 'day').hour(hour).minute(0).format('YYYY-MM-DD HH:mm')
const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

const rows: [client: string, name: string, type: number, amount: string, digest: string][] = [
  ['云畈街道', '云畈街道办事处常年法律顾问服务采购', 1, '90000', 'ggzy.example.com/notice/20270118'],
  ['柯岭', '柯岭纸业公司法律服务机构入库', 2, '', 'https://zb.example.com/keling/3317'],
]

const seed: Seed = {
  bids: (firm) =>
    rows.map(([client, name, bid_type, amount, digest], index) => ({
      id: 9501 + index,
      admin_id: 1001,
      client_id: firm.clients.find((each) => each.name.includes(client))!.id,
      agent_name: '浙江云畈招标代理有限公司',
      agent_contacter: '赵予宁',
      agent_tel: '0571-55509260',
      name,
      number: `TB${dayjs().format('YYYY')}${String(index + 1).padStart(3, '0')}`,
      purchase_type: index + 1,
      bid_type,
      contract_type: 1,
      subject_amount: amount && '2000',
      amount,
      report_time: time(12 + index, 10),
      report_end_time: time(12 + index, 9),
      start_end_time: [day(30), day(394)],
      digest,
      contract: [{ url: attach(firm, '投标文件.pdf', name).url, paper_copies: 5 }],
      opposite_client_ids: [],
    })),
}
export default seed
