/*
 * Builds the tree of causes for each category and gives every option a number of its own. A
 * category holds either groups with causes beneath them or a plain list, both written as strings
 * separated by spaces. makeCauses walks them with one running counter, so the numbers depend on
 * order, and then adds one option whose value is fixed.
 */
import type { TreeOption } from '../../src/api/base.ts'
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import type { Seed } from '../firm.ts'

const { Civil, Criminal, Administration, AdministrationReconsideration } = CATEGORY_ENUM
const { CommercialArbitration, LaborArbitration, BankruptcyAdministration } = CATEGORY_ENUM

/** Whatever was arbitrated can go on to court. */
const labour = {
  劳动关系: '劳动关系确认纠纷 劳动合同纠纷 竞业限制纠纷 劳务派遣合同纠纷',
  报酬与待遇: '追索劳动报酬纠纷 经济补偿金纠纷 工伤保险待遇纠纷 生育保险待遇纠纷',
}

/** Groups with their causes, or the causes alone. */
const catalogue: Record<number, Record<string, string> | string> = {
  [Civil]: {
    合同纠纷:
      '买卖合同纠纷 民间借贷纠纷 金融借款合同纠纷 保证合同纠纷 房屋租赁合同纠纷 房屋买卖合同纠纷 融资租赁合同纠纷 承揽合同纠纷 加工合同纠纷 建设工程施工合同纠纷 建设工程分包合同纠纷 建设工程监理合同纠纷 装饰装修合同纠纷 公路货物运输合同纠纷 船舶修理合同纠纷 技术合同纠纷 计算机软件开发合同纠纷 物业服务合同纠纷 特许经营合同纠纷 劳务合同纠纷 委托合同纠纷 服务合同纠纷',
    婚姻家庭与继承纠纷:
      '离婚纠纷 离婚后财产纠纷 抚养纠纷 赡养纠纷 同居关系纠纷 法定继承纠纷 遗嘱继承纠纷 分家析产纠纷',
    人格权纠纷: '名誉权纠纷 肖像权纠纷 隐私权纠纷 生命权、身体权、健康权纠纷',
    物权纠纷: '所有权确认纠纷 排除妨害纠纷 相邻关系纠纷 共有纠纷 抵押权纠纷',
    知识产权与竞争纠纷: '著作权侵权纠纷 商标权侵权纠纷 专利权侵权纠纷 侵害商业秘密纠纷 不正当竞争纠纷',
    与公司有关的纠纷:
      '股权转让纠纷 股东出资纠纷 股东知情权纠纷 公司决议纠纷 损害公司利益责任纠纷 公司解散纠纷',
    侵权责任纠纷:
      '机动车交通事故责任纠纷 医疗损害责任纠纷 产品责任纠纷 提供劳务者受害责任纠纷 饲养动物损害责任纠纷',
    劳动争议: Object.values(labour).join(' '),
  },
  [Criminal]: {
    危害公共安全罪: '交通肇事罪 危险驾驶罪 重大责任事故罪 放火罪',
    破坏社会主义市场经济秩序罪:
      '合同诈骗罪 非法经营罪 虚开增值税专用发票罪 非法吸收公众存款罪 集资诈骗罪 假冒注册商标罪 串通投标罪',
    侵犯公民人身权利罪: '故意伤害罪 过失致人死亡罪 非法拘禁罪 侵犯公民个人信息罪',
    侵犯财产罪: '盗窃罪 诈骗罪 职务侵占罪 挪用资金罪 敲诈勒索罪 故意毁坏财物罪',
    妨害社会管理秩序罪: '寻衅滋事罪 聚众斗殴罪 开设赌场罪 掩饰、隐瞒犯罪所得罪 帮助信息网络犯罪活动罪',
    贪污贿赂罪: '贪污罪 受贿罪 行贿罪 对非国家工作人员行贿罪',
  },
  [Administration]: {
    行政行为: '行政处罚 行政许可 行政强制 行政确认 政府信息公开',
    征收与补偿: '房屋征收补偿 土地征收补偿 行政协议',
    不作为与赔偿: '不履行法定职责 行政赔偿',
  },
  [AdministrationReconsideration]:
    '环境行政处罚复议 税务处理复议 市场监管处罚复议 工伤认定复议 不动产登记复议',
  [CommercialArbitration]: {
    贸易与运输: '国际货物买卖合同纠纷 国际货物运输代理合同纠纷 仓储合同纠纷 船舶建造合同纠纷',
    投资与金融: '股权投资协议纠纷 借款合同纠纷 私募基金合同纠纷',
    工程与服务: '工程总承包合同纠纷 咨询服务合同纠纷',
  },
  [LaborArbitration]: labour,
  [BankruptcyAdministration]: '破产清算 破产重整 破产和解 预重整',
}

/** Has its own rules for the other side, which the app knows by this value. */
const compulsoryLiquidation: TreeOption = { value: 2447, label: '强制清算' }

function makeCauses() {
  // Lives inside the function, so each call starts over and yields the same values.
  let value = 2100
  // Splits at spaces alone, so a label may contain an enumeration comma. The counter is raised
  // before use, which makes 2101 the first value handed out.
  const listed = (names: string): TreeOption[] => names.split(' ').map((label) => ({ value: ++value, label }))
  // Keys that are whole numbers are visited in ascending order, whatever order the catalogue is
  // written in. A group takes its number before its causes do: a group at 2101 has causes from
  // 2102 on. The labour causes occur under two categories and get different values in each.
  const trees = Object.entries(catalogue).map(([category, causes]) => [
    category,
    typeof causes === 'string'
      ? listed(causes)
      : Object.entries(causes).map(([label, names]) => ({ value: ++value, label, children: listed(names) })),
  ])
  const all = Object.fromEntries(trees) as Record<number, TreeOption[]>
  // Has to come after the trees are built, and works because this category is a plain list. The
  // counter must stay below 2447, or two options would share that value.
  all[BankruptcyAdministration].push(compulsoryLiquidation)
  return all
}

const seed: Seed = { causes: makeCauses }
export default seed
