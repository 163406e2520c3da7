/*
 * Turns a table of short rows into the firm's opening cases and stars three of them for person
 * 1001. Each row goes through makeCase, which finds the parties among the firm's clients, derives
 * dates, progress and flags from the row's age, status and position, and has teamOf build the
 * members. The firm's clients, causes and people must therefore be filled in before cases is
 * called. Position matters too: ids and several flags come from the row's index, so a new row is
 * best added at the end.
 */
import dayjs from 'dayjs'
import type { Code } from '../../src/api/base.ts'
import {
  CASE_LEVEL_ENUM,
  CASE_STATUS_ENUM,
  CATEGORY_ENUM,
  ENTRUST_TYPE_ENUM,
  lawsuits,
  PROJECT_ROLE_TYPE_ENUM,
} from '../../src/api/case-enums.ts'
import { workdayAgo } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import { type Case, type CaseMember, yearly } from '../records/cases.ts'
import { caseName, caseNumber, membership } from '../rules/case-names.ts'
import { leavesOf } from '../rules/options.ts'

const { Accepting, Archived, Archiving, Ended, Registered, Revoked, Unaccepted, Unwound } = CASE_STATUS_ENUM
/**
 * Typed as plain numbers so that includes accepts a status of any value. A status listed here
 * gives a case full progress and an end date.
 */
const ended: number[] = [Unwound, Ended, Archiving, Archived, Revoked]

const { BankruptcyAdministration, PerennialConsultant, SpecialServices } = CATEGORY_ENUM

/**
 * Parties are named by a distinctive part of their name, behind a stroke whoever engages the firm for them. The first
 * of the team leads it.
 */
type Row = [
  category: number,
  client: string,
  opposite: string,
  cause: string,
  status: Code<typeof CASE_STATUS_ENUM>,
  fee: number,
  days: number,
  ...team: number[],
]

/**
 * An empty opposite or cause means there is none. Days is the age of the acceptance, so the dates
 * move along with today. A party's fragment should fit one client name alone, since the first
 * match is taken.
 */
const rows: Row[] = [
  [1, '青檐', '沐桥', '买卖合同纠纷', 21, 68000, 50, 1001, 1009, 1011],
  [1, '澜栎', '润栎', '建设工程施工合同纠纷', 21, 260000, 74, 1001, 1007],
  [1, '越陌', '泓榭', '承揽合同纠纷', 11, 45000, 3, 1001, 1009],
  [39, '岚谷', '田小满', '劳动合同纠纷', 21, 12000, 25, 1021, 1022, 1023],
  [2, '陈牧之', '', '职务侵占罪', 21, 120000, 48, 1016, 1017],
  [49, '青檐', '', '', 12, 80000, 210, 1001, 1009],
  [1, '李望舒', '郑海川', '民间借贷纠纷', 26, 30000, 160, 1001, 1010],
  [1, '张若溪', '曹志衡', '离婚纠纷', 21, 35000, 39, 1008, 1011],
  [1, '序里', '前澍', '著作权侵权纠纷', 21, 56000, 66, 1002, 1020],
  [38, '沧屿', '甬陌', '国际货物运输代理合同纠纷', 12, 150000, 18, 1028, 1001, 1029],
  [1, '瓯栾', '淮榆', '产品责任纠纷', 22, 72000, 95, 1001, 1010],
  [42, '栈桥云', '', '股权收购尽职调查', 12, 180000, 21, 1012, 1014, 1015],
  [1, '霁川', '闻栎', '物业服务合同纠纷', 21, 40000, 88, 1007, 1001],
  [2, '刘景澄', '', '虚开增值税专用发票罪', 12, 150000, 9, 1016, 1018],
  [1, '王思砚', '润栎', '装饰装修合同纠纷', 21, 18000, 52, 1001, 1011],
  [49, '婺陌', '', '', 29, 60000, 349, 1001, 1022],
  [39, '徐嘉禾', '闻栎', '工伤保险待遇纠纷', 21, 9000, 33, 1021, 1022],
  [1, '澜栎', '皖屿', '劳务合同纠纷', 41, 52000, 230, 1001, 1007],
  [1, '棠溪', '前澍', '技术合同纠纷', 21, 96000, 57, 1012, 1001, 1019],
  [3, '岱渔', '综合行政执法局', '行政处罚', 21, 38000, 46, 1028, 1030],
  [1, '恒榆', '淮榆', '融资租赁合同纠纷', 31, 210000, 6, 1006, 1001],
  [50, '苕原', '', '增资扩股专项', 12, 220000, 61, 1003, 1001, 1013],
  [1, '杨清越', '邵国屏', '房屋租赁合同纠纷', 21, 15000, 41, 1001, 1009],
  [1, '叠屿', '泓榭', '特许经营合同纠纷', 21, 48000, 70, 1007, 1001],
  [45, '越陌', '泓榭', '货款催收', 1, 499, 1, 1001, 1011],
  [2, '胡延平', '', '危险驾驶罪', 41, 30000, 82, 1017, 1018],
  [1, '微榈', '前澍', '计算机软件开发合同纠纷', 21, 65000, 36, 1002, 1019],
  [49, '禾畔', '', '', 12, 72000, 128, 1007, 1013],
  [1, '郭素心', '蔡玉筠', '法定继承纠纷', 21, 28000, 77, 1008, 1009],
  [39, '砚池', '龚丽蘅', '竞业限制纠纷', 3, 16000, 14, 1021, 1022],
  [1, '何其瑞', '昱屿', '保证合同纠纷', 28, 42000, 63, 1010, 1001],
  [41, '柯岭', '综合行政执法局', '环境行政处罚复议', 12, 26000, 11, 1005, 1010],
  [38, '渡微', '甬陌', '仓储合同纠纷', 21, 88000, 91, 1012, 1014],
  [1, '婺陌', '前澍', '专利权侵权纠纷', 21, 130000, 104, 1019, 1001],
  [44, '柯岭', '', '破产重整', 12, 600000, 140, 1005, 1001, 1013],
  [2, '梁启衡', '', '合同诈骗罪', 21, 160000, 29, 1016, 1017, 1018],
  [49, '云畈街道', '', '', 12, 90000, 196, 1005, 1010],
  [1, '冯知微', '潘建澜', '机动车交通事故责任纠纷', 27, 8000, 112, 1010, 1011],
  [43, '垄间', '', '土地流转合规', 12, 50000, 17, 1005, 1013],
  [33, '朱明礼', '', '房屋买卖', 2, 1000, 2, 1001],
  [1, '青檐', '润栎', '买卖合同纠纷', 42, 54000, 420, 1001, 1009],
  [1, '澜栎', '皖屿', '建设工程分包合同纠纷', 42, 198000, 505, 1007, 1001],
  [39, '岚谷', '郑海川', '经济补偿金纠纷', 42, 10000, 300, 1021, 1023],
  [1, '李望舒', '孙永澄', '股权转让纠纷', 42, 88000, 390, 1001, 1013],
  [2, '董长庚', '', '非法经营罪', 42, 140000, 460, 1016, 1017],
  [1, '序里', '泓榭', '商标权侵权纠纷', 32, 46000, 280, 1002, 1020],
  [1, '瓯栾', '甬陌', '买卖合同纠纷', 51, 61000, 333, 1001, 1010],
  [3, '王思砚', '综合行政执法局', '政府信息公开', 42, 12000, 270, 1001, 1010],
  [49, '椒屿', '', '', 42, 50000, 720, 1021, 1001],
  [1, '谢以南', '曹志衡', '名誉权纠纷', 62, 15000, 240, 1010],
  [1, '青檐', '泓榭', '加工合同纠纷', 52, 39000, 690, 1001, 1011],
  [1, '越陌', '沐桥', '买卖合同纠纷', 52, 47000, 810, 1001, 1009],
  [2, '胡延平', '', '交通肇事罪', 52, 60000, 760, 1016, 1018],
  [1, '杨清越', '昱屿', '金融借款合同纠纷', 52, 33000, 590, 1001, 1010],
  [38, '镇屿', '淮榆', '船舶建造合同纠纷', 52, 320000, 900, 1028, 1029],
  [1, '霁川', '润栎', '建设工程监理合同纠纷', 52, 76000, 640, 1007, 1001],
  [39, '椒屿', '田小满', '劳动关系确认纠纷', 52, 9000, 560, 1022, 1023],
  [1, '林晚照', '前澍', '肖像权纠纷', 52, 22000, 530, 1002, 1020],
  [50, '恒榆', '', '资产证券化专项', 52, 380000, 870, 1006, 1014],
  [3, '云畈街道', '邵国屏', '房屋征收补偿', 52, 58000, 980, 1005, 1001],
  [1, '枫栎', '泓榭', '股东出资纠纷', 21, 110000, 44, 2003, 2032],
  [49, '蠡陌', '', '', 12, 60000, 90, 2031, 2003],
  [1, '沙屿', '淮榆', '公路货物运输合同纠纷', 52, 27000, 610, 2032, 2003],
  [48, '李望舒', '', '', 12, 1980, 95, 1001, 1009],
  [48, '越陌', '', '', 12, 19800, 140, 1001, 1011],
  [1, '棠溪', '泓榭', '买卖合同纠纷', 42, 58000, 310, 1001, 1012],
  [39, '婺陌', '田小满', '劳动合同纠纷', 42, 15000, 265, 1001, 1022],
  [1, '郭素心', '蔡玉筠', '民间借贷纠纷', 42, 18000, 350, 1001, 1009],
  [1, '叠屿', '闻栎', '物业服务合同纠纷', 32, 36000, 285, 1007, 1001],
  [1, '禾畔', '甬陌', '买卖合同纠纷', 42, 83000, 410, 1001, 1010],
  [1, '何其瑞', '曹志衡', '民间借贷纠纷', 51, 24000, 255, 1001, 1009],
  [1, '瓯栾', '前澍', '技术合同纠纷', 52, 71000, 620, 1001, 1010],
  [1, '恒榆', '昱屿', '保证合同纠纷', 52, 145000, 730, 1006, 1001],
  [38, '沧屿', '淮榆', '仓储合同纠纷', 52, 92000, 840, 1028, 1001],
  [1, '王思砚', '郑海川', '民间借贷纠纷', 52, 12000, 545, 1001, 1011],
  [1, '垄间', '沐桥', '买卖合同纠纷', 52, 55000, 910, 1001, 1005],
  [49, '澜栎', '', '', 52, 100000, 1050, 1001, 1007],
  [1, '霁川', '皖屿', '建设工程分包合同纠纷', 52, 168000, 690, 1007, 1001],
  // Former clients who now stand, or stood, on the other side.
  [1, '渡微', '镇屿', '船舶修理合同纠纷', 21, 64000, 26, 1012, 1028],
  [1, '序里', '林晚照', '肖像权纠纷', 42, 21000, 240, 1002, 1020],
  // Services that clients have ordered.
  [31, '李望舒', '', '房屋租赁合同审查', 12, 299, 1, 1001, 1009],
  [45, '王思砚', '', '解除合同律师函', 12, 599, 2, 1001, 1011],
  [31, '李望舒', '', '买卖合同审查', 12, 399, 30, 1001, 1009],
  [31, '越陌', '', '起诉状代写', 12, 399, 2, 1001, 1009],
  [31, '杨清越', '', '答辩状代写', 12, 499, 12, 1001, 1011],
  [2, '何其瑞/越陌', '', '交通肇事罪', 21, 30000, 20, 1001, 1009],
]
/** Nothing is done or paid yet. */
export const notAccepted: number[] = [Unaccepted, Registered, Accepting]

/**
 * Looked up by category for matters that are not lawsuits. A category without an entry shows its
 * cause instead.
 */
const services: Record<number, string> = {
  [PerennialConsultant]: '日常法律咨询、合同审查与修订、规章制度审核',
  [SpecialServices]: membership,
}

/**
 * Keyed by the exact text of the cause, so cases with the same cause share a digest. A cause
 * without an entry gets an empty one.
 */
const digests: Record<string, string> = {
  买卖合同纠纷: '交货后对方拖欠货款，多次催要未果，客户要求支付货款并赔偿逾期付款损失。',
  建设工程施工合同纠纷: '工程竣工验收后双方对结算金额有争议，客户要求支付剩余工程款及利息。',
  装饰装修合同纠纷: '装修公司中途停工，客户要求解除合同并返还预付的工程款。',
  民间借贷纠纷: '借款到期后对方未归还本金，客户要求归还借款并支付利息。',
  离婚纠纷: '双方对子女抚养和共同房产的分割未能达成一致。',
  劳动合同纠纷: '员工离职后主张未休年休假工资与经济补偿，公司认为已足额支付。',
  著作权侵权纠纷: '对方未经许可在其应用中使用客户享有著作权的插画，比对相似度较高。',
}

/**
 * A negative count lands in the future: day(-15) is fifteen days from today. The end of a yearly
 * term relies on this.
 */
const day = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD')

const { LeadLawyer, CoCounseL, Contractor } = PROJECT_ROLE_TYPE_ENUM
const assistant = 2

/** The first leads, lawyers beside the lead are its co-counsel, and everybody else assists. */
function teamOf({ people }: Firm, team: number[], contractor: number): CaseMember[] {
  const members = team.map((admin_id, index): CaseMember => {
    // Mandate falls from 2 for the lead to 1 for other lawyers and 0 for the rest. Whether the
    // lead is a lawyer is not looked up.
    if (!index) return { admin_id, roles: [LeadLawyer], mandate: 2 }
    // An id that is not among the firm's people throws here.
    const isLawyer = people.find(({ id }) => id === admin_id)!.is_lawyer
    return { admin_id, roles: [isLawyer ? CoCounseL : assistant], mandate: isLawyer ? 1 : 0 }
  })
  // The contractor may already be on the team. Then the role is pushed onto that same member
  // object, so nobody is listed twice.
  const own = members.find(({ admin_id }) => admin_id === contractor)
  own?.roles.push(Contractor)
  // Somebody from outside is appended last, which leaves the lead at index 0. Team 1010, 1011 with
  // contractor 1008 gives three members, the third holding just the Contractor role.
  return own ? members : [...members, { admin_id: contractor, roles: [Contractor], mandate: 0 }]
}

function makeCase(row: Row, index: number, firm: Firm): Case {
  const { clients, causes } = firm
  const [category_id, clientParts, oppositePart, cause, status, amount, days, ...team] = row
  // The first part has to match a client, or reading client.name below throws.
  const parties = clientParts.split('/').map((part) => clients.find(({ name }) => name.includes(part))!)
  // With a single party the client is its own mandator. With two, source, contractor and
  // mandator_ids follow the second, while the case name and client_ids follow the first.
  const [client, mandator = client] = parties
  // The empty string has to be caught first: any name includes it, so find would return the first
  // client as the opponent.
  const opposite = oppositePart ? clients.find(({ name }) => name.includes(oppositePart)) : undefined
  const id = 5001 + index
  const name = caseName(category_id, cause, client.name, opposite?.name)
  const accept_time = day(days)
  const since = (daysAgo: number) => workdayAgo(firm, daysAgo, accept_time)
  const number = caseNumber(id, accept_time)
  const isEnded = ended.includes(status)
  const isAccepted = !notAccepted.includes(status)
  const isLawsuit = lawsuits.includes(category_id)
  // A case ends after two thirds of its age: accepted 420 days ago, it ended about 140 days ago.
  // Archiving follows 20 days later, so an archived row needs an age of about 60 days or more, or
  // the count given to since turns negative.
  const endedDays = Math.round(days / 3)
  const members = teamOf(firm, team, mandator.admin_id)
  // Holds for index 4, 17, 30 and so on. Such a case lists no mandator, yet the mandator's admin
  // still joins the team as contractor.
  const isAssigned = index % 13 === 4
  // Progress of a running case stays below 90: 50 days give 350 % 90 = 80. Registration comes
  // seven days after acceptance, clamped to today for younger cases. A yearly term lasts 364 days,
  // so one accepted 349 days ago has 15 left. category_ids is empty when the category has no
  // causes or none with this label. The dossier is made for archived cases alone; spreading false
  // adds no key to the others.
  return {
    id,
    name,
    number,
    category_id,
    category_ids: leavesOf(causes[category_id] ?? [])
      .filter(({ label }) => label === cause)
      .map(({ value }) => value),
    status,
    source: mandator.source,
    bid_type: isAssigned ? ENTRUST_TYPE_ENUM.LegalAidCenter : ENTRUST_TYPE_ENUM.Entrust,
    case_levels: isAssigned ? [CASE_LEVEL_ENUM.LegalAid] : [],
    is_batch: index % 17 === 3 ? 1 : 0,
    complete: isEnded ? 100 : isAccepted ? (days * 7) % 90 : 0,
    amount,
    former_fees: 0,
    accept_time,
    register_time: isLawsuit && isAccepted ? since(Math.max(days - 7, 0)) : '',
    end_case_time: isEnded ? since(endedDays) : '',
    archive_time: status === Archived ? since(endedDays - 20) : '',
    start_end_time: yearly.includes(category_id) ? [accept_time, day(days - 364)] : [],
    content: isLawsuit ? '' : (services[category_id] ?? cause),
    digest: digests[cause] ?? '',
    contract_remark: index % 4 ? '' : '差旅费、鉴定费由客户另行承担',
    team: members,
    told_ids: status === Unaccepted ? [] : members.map(({ admin_id }) => admin_id),
    mandator_ids: isAssigned || category_id === BankruptcyAdministration ? [] : [mandator.id],
    client_ids: [client.id],
    opposite_client_ids: opposite ? [opposite.id] : [],
    ...(status === Archived && {
      dossier: keep(firm, makeFile('电子卷宗.pdf', ['电子卷宗', name, number], id), '电子卷宗.pdf'),
    }),
  }
}

const seed: Seed = {
  cases: (firm) => rows.map((row, index) => makeCase(row, index, firm)),
  // These ids are the first, second and sixth row; a row inserted above them would move the stars
  // to other cases.
  stars: () => new Map([[1001, new Set([5001, 5002, 5006])]]),
}
export default seed
