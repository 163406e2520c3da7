/*
 * Creates the firm's own clients and the opposing parties as one list, with the registration,
 * phone and bank details derived from the id, the city and the kind of party. Other seeds find
 * these records by a fragment of the name. cityOf needs the firm's districts, and the people must
 * be there for the law firm to be found.
 */
import type { Firm, Seed } from '../firm.ts'
import { cities } from '../map/cities.ts'

/** Only organisations have an industry and an ownership. */
type Row = [name: string, admin: number, industry?: number, ownership?: number]

/**
 * These 43 rows take ids 3001 to 3043 and the opponents follow from 3044, so a client added here
 * shifts the ids of all opponents.
 */
const clients: Row[] = [
  ['杭州青檐建材有限公司', 1001, 1, 1],
  ['浙江澜栎建设工程有限公司', 1001, 2, 1],
  ['宁波沧屿国际物流有限公司', 1028, 6, 1],
  ['杭州序里文化传媒有限公司', 1002, 9, 1],
  ['杭州栈桥云科技有限公司', 1012, 4, 1],
  ['绍兴越陌纺织有限公司', 1001, 1, 1],
  ['嘉兴禾畔食品有限公司', 1007, 10, 1],
  ['杭州岚谷餐饮管理有限公司', 1021, 7, 1],
  ['浙江棠溪医疗器械有限公司', 1012, 8, 3],
  ['温州瓯栾阀门有限公司', 1001, 1, 1],
  ['杭州砚池教育咨询有限公司', 1021, 9, 1],
  ['湖州苕原新能源有限公司', 1003, 1, 3],
  ['杭州霁川置业有限公司', 1007, 2, 2],
  ['宁波镇屿船舶工程有限公司', 1028, 1, 2],
  ['浙江垄间农业发展有限公司', 1005, 10, 2],
  ['杭州微榈软件有限公司', 1002, 4, 1],
  ['金华婺陌电动工具有限公司', 1001, 1, 1],
  ['杭州叠屿酒店管理有限公司', 1007, 7, 1],
  ['台州椒屿模具有限公司', 1021, 1, 1],
  ['杭州渡微供应链管理有限公司', 1012, 6, 1],
  ['舟山岱渔水产有限公司', 1028, 10, 1],
  ['衢州柯岭纸业有限公司', 1005, 1, 2],
  ['杭州市云畈街道办事处', 1005, 0, 4],
  ['浙江恒榆融资租赁有限公司', 1006, 5, 3],
  ['苏州枫栎机械有限公司', 2003, 1, 1],
  ['无锡蠡陌电子有限公司', 2031, 1, 3],
  ['无锡沙屿家纺有限公司', 2032, 1, 1],
  ['李望舒', 1001],
  ['陈牧之', 1016],
  ['王思砚', 1001],
  ['张若溪', 1008],
  ['刘景澄', 1016],
  ['杨清越', 1001],
  ['朱明礼', 1007],
  ['徐嘉禾', 1021],
  ['胡延平', 1016],
  ['郭素心', 1008],
  ['何其瑞', 1001],
  ['林晚照', 1002],
  ['梁启衡', 1004],
  ['谢以南', 1021],
  ['冯知微', 1008],
  ['董长庚', 1016],
]

/**
 * Nobody in the firm looks after them, hence admin 0. When no person has that id, the law firm
 * falls back to 1.
 */
const opposites: Row[] = [
  ['苏州沐桥贸易有限公司', 0, 3, 1],
  ['上海泓榭实业有限公司', 0, 3, 1],
  ['杭州润栎装饰工程有限公司', 0, 2, 1],
  ['安徽皖屿劳务有限公司', 0, 2, 1],
  ['宁波甬陌进出口有限公司', 0, 3, 1],
  ['深圳前澍科技有限公司', 0, 4, 1],
  ['浙江昱屿融资担保有限公司', 0, 5, 2],
  ['杭州闻栎物业服务有限公司', 0, 2, 1],
  ['江苏淮榆化工有限公司', 0, 1, 1],
  ['杭州市云畈区综合行政执法局', 0, 0, 4],
  ['郑海川', 0],
  ['孙永澄', 0],
  ['蔡玉筠', 0],
  ['潘建澜', 0],
  ['田小满', 0],
  ['曹志衡', 0],
  ['邵国屏', 0],
  ['龚丽蘅', 0],
]

/** Four digits that look like a number's end but are the same at every start. */
const ending = (id: number) => String((id * 7919) % 10_000).padStart(4, '0')

/** A company's name begins with its city, or with a province in whose capital it sits. */
export const cityOf = ({ districts }: Firm, name: string) =>
  districts.find(({ city, province }) => [city, province].some((place) => name.startsWith(place.slice(0, 2))))
    ?.city ?? '杭州市'

const seed: Seed = {
  clients: (firm) =>
    [...clients, ...opposites].map(([name, admin_id, industry, ownership], index) => {
      // The id also feeds ending: 3001 * 7919 is 23764919, which gives 4919. As 7919 shares no
      // factor with 10,000, ids this close together get different endings.
      const id = 3001 + index
      // Tested against undefined and on ownership, since an authority has industry 0, which would
      // count as false.
      const organisation = ownership !== undefined
      const isAuthority = ownership === 4
      // A name that begins with no known place gets the default city. The result has to be a key
      // of cities, or the phone number below cannot be built.
      const city = cityOf(firm, name)
      // Every ninth record, at index 8, 17 and so on, has an empty id_number.
      return {
        id,
        lawfirm_id: firm.people.find((person) => person.id === admin_id)?.lawfirm_id ?? 1,
        name,
        type: organisation ? 2 : 1,
        client_type: index < clients.length ? 1 : 2,
        id_number:
          index % 9 === 8 ? '' : `${isAuthority ? '1133' : organisation ? '9133' : '3301'}xxxx${ending(id)}`,
        phone: `${cities[city][2]}-5550${ending(id)}`,
        source: (index % 4) + 1,
        admin_id,
        industry: industry ?? 0,
        ownership_text: ownership ?? 0,
        deposit_bank: organisation ? `中国工商银行${city.slice(0, -1)}城东支行` : '',
        bank_account: organisation ? `6200 0000 0000 ${ending(id)}` : '',
      }
    }),
}
export default seed
