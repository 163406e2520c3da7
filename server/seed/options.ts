/*
 * Supplies the lists of choices, each made of codes with their names. Lists whose codes have gaps
 * are written out with explicit codes, while plain lists are one string of names that are numbered
 * by position. In those the position is the code, so the order of the words is data and not just
 * presentation.
 */
import type { Seed } from '../firm.ts'
import type { Option } from '../records/options.ts'
import { coded } from '../rules/options.ts'

/**
 * Leads the case type list and the four status lists. The other lists count from 1, so 0 does not
 * clash with a real choice.
 */
const all: Option = { code: 0, name: '全部' }

/** Numbers the names from 1. */
const numbered = (names: string): Option[] =>
  names.split(' ').map((name, index) => ({ code: index + 1, name }))

/**
 * Add a name to a numbered list only at its end. In source, 渠道获客 is 1 and 运营转介 is 4; a new word in
 * front would move each of them up by one, and records that hold a code would then show another
 * name. A name must not contain a space, since it would be split into two choices.
 */
const seed: Seed = {
  // Integer keys of an object are enumerated in ascending order, however they are written. That is
  // why 主办律师 with code 6 stands outside the coded roles: as a key among them it would follow 5
  // instead of leading the list. In expertise the entry with code 0 is likewise set in front by
  // hand, and the numbered names after it still begin with 1.
  options: () => ({
    case_type: [
      all,
      ...coded({
        1: '民事',
        2: '刑事',
        3: '行政诉讼',
        29: '代办事务',
        30: '专项非诉',
        31: '其他非诉',
        33: '咨询',
        38: '商事仲裁',
        39: '劳动仲裁',
        41: '行政复议',
        42: '尽职调查',
        43: '法律意见书',
        44: '破产管理',
        45: '律师函',
        46: '律师见证',
        47: '调解',
        48: '专项服务',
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
        1: '未受理',
        2: '已登记',
        3: '延期中',
        4: '已超期',
        11: '受理中',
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
    /** Of a client: two channels, walked in, sent by the firm's own operations. */
    source: numbered('渠道获客 线上获客 上门咨询 运营转介'),
    organization_type: numbered('企业 个体工商户 事业单位 社会团体 机关单位 其他组织'),
    party_type: numbered('企业 个体工商户 事业单位 社会团体 机关单位 其他组织'),
    id_number_type: numbered('身份证 护照'),
    /** Of bids. */
    purchase_type: numbered('公开招标 邀请招标 竞争性谈判 竞争性磋商 单一来源采购 询价'),
    bid_type: numbered('法律服务采购 律所入库'),
    contract_type: numbered('招标文件 投标文件'),
    /** The posts that the firm has, and what their holders may see. */
    establishment: numbered('合伙人 律师 律师助理 行政专员'),
    auth_role: numbered('律师 律师助理 案件成员 财务 人事'),
    post_title: numbered('实习律师 执业律师 行政人员'),
    plan_department_type: numbered('会议活动 业务拓展 人才培养'),
    plan_requirement_type: numbered('自定需求 按编制补足'),
    /** Of cooperations. */
    cooperation_type: numbered('业务合作 其它合作'),
    daily_type: numbered('党务 所务 业务 其他'),
    project_role_list: [
      { code: 6, name: '主办律师' },
      ...coded({ 1: '协办律师', 2: '律师助理', 4: '承揽人', 5: '案件管理人' }),
    ],
    mandate_list: numbered('一般授权 特别授权'),
    /** Of an application to end a case early, to void it or to reduce its fee. */
    unwind_type: coded({ 6: '解约', 7: '作废', 19: '减免' }),
    unwind_reason_type: numbered('已达成和解 更换律师 撤回委托 其他'),
    expertise: [
      { code: 0, name: '自定义' },
      ...numbered(
        '合同纠纷 婚姻家事 继承 劳动争议 工伤 交通事故 刑事辩护 经济犯罪 建设工程 房地产 公司治理 并购重组 商标 著作权 专利 金融 保险 海事海商 国际贸易 数据合规',
      ),
    ],
    task_result: numbered('准予 驳回'),
    testimony_type: numbered('本人证据 对方证据 法院调取'),
    leave_office_reason_list: numbered('个人发展 家庭原因 身体原因 继续深造 合同到期 其他'),
    come_notice_type: numbered('阅件 办件'),
    seal: numbered('律师事务所公章 合同专用章 财务专用章'),
    notice_category: numbered('通知 公告 制度 表彰 会议纪要'),
    court_member_type: numbered('审判长 审判员 人民陪审员 书记员 首席仲裁员 仲裁员 仲裁秘书'),
    allot_status: numbered('未分配 待确认 已分配'),
    wallet_flow_type: coded({
      1: '业务收入',
      2: '收到转账',
      3: '转账',
      4: '提现',
      5: '报销',
      6: '退款',
      7: '扣个税',
      8: '扣社保',
      9: '增值税',
      10: '所营提成',
      11: '所得税调整',
      12: '费用',
      13: '采购',
      16: '工资补扣项',
      17: '工资',
    }),
    plan_department_secrecy: numbered('公开 内部 秘密'),
  }),
}
export default seed
