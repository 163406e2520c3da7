import type { Seed } from '../firm.ts'

export interface Option {
  code: number
  name: string
}

declare module '../firm.ts' {
  interface Firm {
    /** The lists of the select configuration by key. */
    options: Record<string, Option[]>
  }
}

const all: Option = { code: 0, name: '全部' }

/** Numbers the names from 1. */
const numbered = (names: string): Option[] =>
  names.split(' ').map((name, index) => ({ code: index + 1, name }))

const coded = (names: Record<number, string>): Option[] =>
  Object.entries(names).map(([code, name]) => ({ code: Number(code), name }))

const seed: Seed = {
  options: () => ({
    case_type: [
      all,
      ...coded({
        1: '民事',
        2: '刑事',
        3: '行政诉讼',
        33: '咨询',
        38: '商事仲裁',
        39: '劳动仲裁',
        41: '行政复议',
        42: '尽职调查',
        43: '法律意见书',
        44: '破产管理',
        45: '律师函',
        49: '常年法律顾问',
        50: '专项法律顾问',
      }),
    ],
    readyregister_status: [
      all,
      ...coded({ 1: '未受理', 2: '已登记', 3: '延期中', 4: '已超期', 11: '受理中' }),
    ],
    registered_status: [
      all,
      ...coded({
        2: '已登记',
        12: '已受理',
        21: '已立案',
        22: '变更中',
        26: '诉讼程序终结中',
        27: '退款中',
        28: '减免中',
        29: '续约中',
        31: '解约中',
        41: '结案中',
      }),
    ],
    end_status: [all, ...coded({ 32: '已解约', 42: '已结案', 51: '归档中', 62: '已作废' })],
    archive_status: [all, ...coded({ 52: '已归档' })],
    industry: numbered(
      '制造业 建筑与房地产 批发零售 信息技术 金融 物流运输 餐饮住宿 医疗健康 教育文化 农业食品',
    ),
    ownership_text: numbered('民营企业 国有企业 外商投资企业 机关事业单位'),
    daily_type: numbered('党务 所务 业务 其他'),
    project_role_list: [
      { code: 6, name: '主办律师' },
      ...coded({ 1: '协办律师', 2: '律师助理', 4: '承揽人', 5: '案件管理人' }),
    ],
    mandate_list: numbered('一般授权 特别授权'),
    expertise: [
      { code: 0, name: '自定义' },
      ...numbered(
        '合同纠纷 婚姻家事 继承 劳动争议 工伤 交通事故 刑事辩护 经济犯罪 建设工程 房地产 公司治理 并购重组 商标 著作权 专利 金融 保险 海事海商 国际贸易 数据合规',
      ),
    ],
    task_result: numbered('准予 驳回'),
    testimony_type: numbered('我方证据 对方证据 法院调取'),
    leave_office_reason_list: numbered('个人发展 家庭原因 身体原因 继续深造 合同到期 其他'),
    come_notice_type: numbered('阅件 办件'),
    plan_department_secrecy: numbered('公开 内部 秘密'),
  }),
}
export default seed
