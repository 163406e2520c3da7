/*
 * Generates 76 tender notices by walking through short lists of services, buyers, kinds and
 * budgets in different steps, so that the combinations vary but come out the same each time. The
 * districts come from the firm's places, which must therefore be loaded first. Publication days
 * are counted back from now, and the dates of bidding follow from them.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { Area } from '../records/catalogues.ts'
import type { Tender } from '../records/tenders.ts'

const services: [name: string, product: string, industry: string][] = [
  ['常年法律顾问服务采购', '合同审查、法律咨询、规章制度合法性审核', '专业服务'],
  ['专项法律服务采购', '重大项目尽职调查和交易文件起草', '投资'],
  ['诉讼案件代理服务采购', '买卖合同、建设工程合同纠纷的诉讼代理', '建筑工程'],
  ['法律服务机构入库', '入库律师事务所三家，服务期两年', '专业服务'],
  ['行政执法合法性审核服务采购', '行政处罚案卷评查和听证代理', '公共管理'],
  ['物业纠纷调解服务采购', '物业费、维修资金纠纷的调解和法律咨询', '物业管理'],
  ['知识产权维权服务采购', '商标和著作权侵权的监测、取证和诉讼', '信息技术'],
]

const buyers = [
  '人民政府办公室',
  '城市建设投资集团',
  '市场监督管理局',
  '第一人民医院',
  '轨道交通有限公司',
  '教育局',
]
const kinds = [
  { type: '招标公告', sub_type: '招标' },
  { type: '招标公告', sub_type: '招标' },
  { type: '中标公告', sub_type: '中标' },
  { type: '招标公告', sub_type: '招标' },
  { type: '变更公告', sub_type: '变更' },
  { type: '中标公告', sub_type: '候选人' },
  { type: '终止公告', sub_type: '终止' },
  { type: '招标公告', sub_type: '招标' },
]
const methods = ['公开招标', '竞争性磋商', '邀请招标', '询价']
const budgets = [9, 18, 36, 60, 88, 120, 260, 480, 900]

/**
 * The first 28 notices fall on the last six days, five a day from today. From there the gaps
 * widen: number 28 is 7 days old, and the last, number 75, is 7 + 47² × 0.45, or about 1001 days.
 */
const recent = 28
const count = 76

/** Several notices a day in the last week, before that ever fewer. */
const ageOf = (index: number) => (index < recent ? Math.floor(index / 5) : 7 + (index - recent) ** 2 * 0.45)

/**
 * Takes up to three districts of each city and keeps their province and city beside them. A place
 * without children adds nothing.
 */
const districtsOf = (places: Area[]) =>
  places
    .filter(({ name }) => ['浙江省', '上海市', '江苏省'].includes(name))
    .flatMap((province) =>
      (province.children ?? []).flatMap((city) =>
        (city.children ?? []).slice(0, 3).map((area) => ({ province, city, area })),
      ),
    )

const seed: Seed = {
  tenders({ places }) {
    const districts = districtsOf(places)
    return Array.from({ length: count }, (_, index): Tender => {
      // Steps of seven put neighbouring notices into different districts. The list must not be
      // empty, or there would be nothing to take apart here.
      const { province, city, area } = districts[(index * 7) % districts.length]
      const [service, product, industry] = services[index % services.length]
      // Because 3 and 8 share no factor, the steps reach all eight kinds before they repeat: 0, 3,
      // 6, 1, 4, 7, 2, 5. The same holds for steps of 2 through the nine budgets.
      const { type, sub_type } = kinds[(index * 3) % kinds.length]
      const buyer = area.name + buyers[index % buyers.length]
      const budget = budgets[(index * 2) % budgets.length]
      const published = ago(Math.round(ageOf(index)), 'day')
        .startOf('day')
        .hour(8)
      // Counts from the day of publication: `time(20, 17)` is 17:00 twenty days later. The minutes
      // are already zero from `startOf`.
      const time = (days: number, hour: number) => published.add(days, 'day').hour(hour).unix()
      // Notices that only name candidates don't count as decided, although their type is the same;
      // they get neither a winning amount nor a bidder.
      const isDecided = sub_type === '中标'
      // Some fields are left out at intervals: the agency at every fourth notice, the telephone
      // number at every fifth and the link at every ninth. The city is blank where it has the same
      // name as its province. A winning amount is 92% of the budget, rounded, so 60 becomes 55.
      return {
        id: 74_001 + index,
        url_id: `ZB${74_001 + index}`,
        title: `${buyer}${published.year()}年度${service}${type}`,
        type,
        sub_type,
        province: province.name,
        city: city.name === province.name ? '' : city.name,
        area: area.name,
        area_code: area.code,
        industry,
        budget,
        bidding_budget: `${budget}万元`,
        bid_winning_amount: isDecided ? `${Math.round(budget * 0.92)}万元` : '',
        pub_time: published.unix(),
        update_time: published.unix(),
        project_name: `${buyer}${service}`,
        project_id: `CG-${published.format('YYYY')}-${1000 + index}`,
        bid_start_time: time(1, 9),
        bid_deadline_time: time(20, 17),
        bid_open_time: time(21, 9),
        tender_method: methods[index % methods.length],
        product,
        tender: [{ subject_name: buyer }],
        agency: index % 4 ? [{ subject_name: `${city.name.slice(0, -1)}诚采招标代理有限公司` }] : [],
        bidder: isDecided ? [{ subject_name: '浙江云桥律师事务所' }] : [],
        owner_contact_mobile: index % 5 ? `0571-5550${String(1000 + index).slice(-4)}` : '',
        html_url: index % 9 === 8 ? '' : `https://zb.example.com/notice/${74_001 + index}`,
      }
    })
  },
}
export default seed
