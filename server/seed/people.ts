/*
 * Turns literal tables into the law firms, departments, branches and people of the seed. The
 * tables hang together by ids alone: a person names a department, a department its parent, and the
 * leading digit of either id gives the law firm. A law firm is no table of its own but a
 * department without a parent, which takes its address and position from the branch with the same
 * id. New rows must therefore keep to this numbering.
 */
import { host } from '../answer.ts'
import type { Seed } from '../firm.ts'
import type { Branch, Lawfirm } from '../records/people.ts'

/**
 * A pid of 0 marks a root, and each root needs a branch of the same id. A leader may sit
 * elsewhere: 1001 leads 111 but belongs to 102.
 */
const departments: [id: number, pid: number, name: string, leader_id?: number][] = [
  [100, 0, '浙江栖岚律师事务所'],
  [101, 100, '管理委员会'],
  [102, 100, '民商事诉讼部'],
  [103, 100, '公司与并购部'],
  [104, 100, '刑事辩护部'],
  [105, 100, '知识产权部'],
  [106, 100, '劳动与人力资源部'],
  [107, 100, '行政中心'],
  [108, 107, '财务部'],
  [109, 107, '人事部'],
  [110, 100, '宁波分所'],
  [111, 110, '海事海商部', 1001],
  [200, 0, '江苏砚溪律师事务所'],
  [201, 200, '争议解决部'],
  [202, 200, '综合管理部'],
]

/**
 * The ids repeat those of departments, so 100, 110 and 200 must change in both tables together.
 */
const branches: Branch[] = [
  {
    id: 100,
    name: '杭州总所',
    province_city: '浙江杭州',
    city_id: 330100,
    address: '杭州市上城区钱江路1366号栖岚大厦18层',
    lng: 120.2103,
    lat: 30.2466,
  },
  {
    id: 110,
    name: '宁波分所',
    province_city: '浙江宁波',
    city_id: 330200,
    address: '宁波市鄞州区和济街118号9层',
    lng: 121.6206,
    lat: 29.8601,
  },
  {
    id: 200,
    name: '苏州总所',
    province_city: '江苏苏州',
    city_id: 320500,
    address: '苏州市工业园区苏州大道东288号12层',
    lng: 120.7274,
    lat: 31.3193,
  },
]

/**
 * The optional values stand last so that a row can simply end early. Expertise is one string with
 * a space between the fields.
 */
type Row = [
  id: number,
  department: number,
  name: string,
  gender: 1 | 2,
  duty: string,
  since?: number,
  expertise?: string,
]

/** Only lawyers have a year since which they practise, and their fields. */
const people: Row[] = [
  [1001, 102, '沈亦舟', 1, '高级合伙人', 2009, '合同纠纷 建设工程 公司诉讼'],
  [1002, 105, '顾念慈', 2, '合伙人', 2012, '商标 著作权 不正当竞争'],
  [1003, 103, '周砚秋', 2, '合伙人', 2011, '股权投资 并购重组'],
  [1004, 104, '许怀瑾', 1, '律师', 2018, '刑事辩护'],
  [1005, 101, '陆明谦', 1, '主任', 2001, '公司治理 破产重整'],
  [1006, 101, '程若安', 2, '副主任', 2004, '金融 资本市场'],
  [1007, 102, '贺云庭', 1, '合伙人', 2010, '建设工程 房地产'],
  [1008, 102, '江语桐', 2, '律师', 2016, '婚姻家事 继承'],
  [1009, 102, '宋知夏', 2, '律师', 2019, '合同纠纷 民间借贷'],
  [1010, 102, '罗景行', 1, '律师', 2020, '侵权责任 保险'],
  [1011, 102, '丁晓岚', 2, '律师助理'],
  [1012, 103, '方致远', 1, '高级合伙人', 2007, '并购重组 境外投资'],
  [1013, 103, '魏书宁', 2, '律师', 2017, '公司治理 股权激励'],
  [1014, 103, '孟子谦', 1, '律师', 2019, '私募基金 尽职调查'],
  [1015, 103, '白露晞', 2, '律师助理'],
  [1016, 104, '秦望川', 1, '合伙人', 2008, '经济犯罪 职务犯罪'],
  [1017, 104, '蒋以宁', 2, '律师', 2016, '刑事辩护 刑事控告'],
  [1018, 104, '韩屹', 1, '律师', 2021, '刑事辩护'],
  [1019, 105, '唐予安', 2, '律师', 2018, '专利 技术合同'],
  [1020, 105, '裴宴清', 1, '律师', 2020, '数据合规 著作权'],
  [1021, 106, '叶书禾', 2, '合伙人', 2013, '劳动争议 用工合规'],
  [1022, 106, '郑柏舟', 1, '律师', 2019, '劳动争议 工伤'],
  [1023, 106, '俞可心', 2, '律师助理'],
  [1024, 108, '吴静姝', 2, '财务主管'],
  [1025, 108, '赵启铭', 1, '出纳'],
  [1026, 109, '高婉清', 2, '人事主管'],
  [1027, 107, '马骏驰', 1, '行政专员'],
  [1028, 110, '黄思齐', 1, '分所主任', 2006, '海事海商 国际贸易'],
  [1029, 111, '杜若飞', 2, '律师', 2017, '海事海商'],
  [1030, 111, '任逸尘', 1, '律师', 2020, '国际贸易 保险'],
  [2003, 201, '周砚秋', 2, '合伙人', 2011, '股权纠纷 并购重组'],
  [2031, 201, '卢文澜', 1, '主任', 2003, '争议解决'],
  [2032, 201, '薛以恒', 1, '律师', 2018, '合同纠纷 执行'],
  [2033, 202, '苏芷萱', 2, '行政主管'],
]

/** What law firms tell about themselves, by their ids. */
const introductions: Record<number, Pick<Lawfirm, 'introduction' | 'phone'>> = {
  1: {
    introduction: '成立于2001年，以诉讼仲裁、公司并购和知识产权见长，在杭州、宁波设有办公室。',
    phone: '0571-8800 1366',
  },
  2: { introduction: '专注于商事争议解决，服务长三角的制造业和科技企业。', phone: '0512-6288 0288' },
}

/** The first digit of an id names the law firm; the last three of a person's end the mobile number. */
const lawfirmOf = (id: number) => Number(String(id)[0])
/**
 * The id 1001 gives 13800000001. Ids that differ only in the first digit share a number, as 1003
 * and 2003 do, who also bear the same name.
 */
const mobileOf = (id: number) => `13800000${String(id).slice(1)}`

/**
 * Titles must match in full. One that is not listed here, such as 律师, gets level 3 when the people
 * are built.
 */
const dutyLevels: Record<string, number> = { 主任: 1, 副主任: 1, 高级合伙人: 2, 合伙人: 2, 分所主任: 2 }

const seed: Seed = {
  lawfirms: () =>
    departments
      .filter(([, pid]) => !pid)
      .map(([id, , name]) => {
        // The lookup has to succeed, since taking fields out of undefined would throw and stop the
        // seed.
        const { address, lng, lat } = branches.find((branch) => branch.id === id)!
        return { id: lawfirmOf(id), name, logo: '', ...introductions[lawfirmOf(id)], address, lng, lat }
      }),
  // A department without a leader gets no leader_id key at all, because spreading undefined adds
  // nothing.
  departments: () =>
    departments.map(([id, pid, name, leader_id]) => ({
      id,
      pid,
      lawfirm_id: lawfirmOf(id),
      name,
      ...(leader_id && { leader_id }),
    })),
  // This hands out the table itself, so changing a returned branch changes it for later calls too.
  branches: () => branches,
  // The year of practice decides who is a lawyer. The years are counted by calendar year at the
  // time of the call, so somebody with 2009 gains one each January. Ids divisible by 4, such as
  // 1004, have an empty avatar.
  people: () =>
    people.map(([id, department_id, name, gender, duty_name, since, expertise]) => ({
      id,
      lawfirm_id: lawfirmOf(id),
      department_id,
      name,
      gender,
      mobile: mobileOf(id),
      // Some people never upload a picture.
      avatar: id % 4 ? `${host}/mini/people/${id}.svg` : '',
      duty_name,
      duty_level: dutyLevels[duty_name] ?? 3,
      is_lawyer: since !== undefined,
      practice_year: since ? new Date().getFullYear() - since : 0,
      expertise_names: expertise?.split(' ') ?? [],
    })),
}
export default seed
