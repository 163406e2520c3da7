/*
 * Seeds cooperation agreements with clients, each with a generated PDF kept in the firm. The
 * clients must be there first, because rows refer to them by name fragment.
 */
import dayjs from 'dayjs'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'

/**
 * Counts forward, so a negative number is in the past.
 */
const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

/** Clients are named by a distinctive part of their name. */
const rows: [client: string, name: string, type: number, admin: number, amount: string, digest: string][] = [
  ['栈桥云', '栈桥云企业合规共建', 2, 1014, '36000.00', '为入驻企业提供合规培训，每季度一次现场答疑'],
  ['栈桥云', '栈桥云年度培训合作', 2, 1014, '36000.00', '为员工提供劳动用工与数据合规培训'],
  ['栈桥云', '栈桥云合同模板合作', 2, 1014, '28000.00', '提供并按季度更新合同模板'],
  ['栈桥云', '栈桥云线下讲座合作', 2, 1014, '12000.00', '每季度一次线下讲座'],
  ['青檐', '青檐建材供应商合规培训', 2, 1001, '24000.00', '为供应商讲解合同与廉洁条款，每年两次'],
  ['澜栎', '澜栎建设项目法务共建', 1, 1001, '60000.00', '派律师每周驻场一天，处理工程签证与索赔'],
  ['禾畔', '禾畔食品标签审查合作', 2, 1001, '18000.00', '审查新品标签与广告用语'],
  ['霁川', '霁川置业业主讲堂合作', 2, 1001, '9600.00', '每两月为业主讲解物业管理法规'],
  ['序里', '序里文化版权登记合作', 2, 1001, '15000.00', '协助作品登记与授权合同审查'],
]

const seed: Seed = {
  cooperations: (firm) =>
    rows.map(([client, name, bid_type, admin_id, amount, digest], index) => {
      const id = 9801 + index
      // The file is stored before the record is built, because the contract entry needs its url.
      const agreement = keep(
        firm,
        makeFile('合作协议.pdf', ['合作协议', '', name, digest], id),
        '合作协议.pdf',
      )
      // The number joins the current year and the row's place, padded to three digits, so the
      // first ends in 001. Each agreement began 340 days ago and has 24 days left, which keeps it
      // running whenever the seed is made.
      return {
        id,
        admin_id,
        number: `HZ${dayjs().format('YYYY')}${String(index + 1).padStart(3, '0')}`,
        name,
        bid_type,
        client_ids: [firm.clients.find((each) => each.name.includes(client))!.id],
        digest,
        start_end_time: [day(-340), day(24)],
        amount,
        contractor: admin_id,
        remark: '',
        contract: [{ url: agreement.url, paper_copies: 2 }],
        isOver: false,
      }
    }),
}
export default seed
