/*
 * Provides the lists behind purchases and expenses, together with a few assets, plans and payees.
 * Names are written as strings with spaces between them, and numbered turns these into options
 * whose codes follow from their position. A new name therefore belongs at the end, or later codes
 * shift. Only writeOffs reads the firm, and it needs the approvals to be there already.
 */
import type { Seed } from '../firm.ts'
import type { Option } from '../records/options.ts'

const goods: Record<string, string> = {
  办公用品: 'A4复印纸 档案盒 案卷封皮 装订线 中性笔 荧光笔 便利贴 印泥 录音笔电池 U盘',
  办公设备: '会议显示屏 移动支架 彩色打印机 扫描仪 碎纸机 录音笔 投影仪 笔记本电脑',
  家具: '书柜 会议桌 办公椅 文件柜',
  图书: '法律释义丛书 案例汇编 期刊年订',
  茶水间: '咖啡机 饮水机 茶叶',
}

/** What names no law firm belongs to the first one. */
const assets: [name: string, no: string, lawfirm_id?: number][] = [
  ['彩色复印机', 'GD-2023-017'],
  ['碎纸机', 'GD-2018-004'],
  ['会议室投影仪', 'GD-2020-011'],
  ['前台饮水机', 'GD-2021-009'],
  ['高速扫描仪', 'GD-2022-015'],
  ['办公笔记本电脑', 'GD-2019-032'],
  ['激光打印机', 'YX-2022-003', 2],
  ['会议室电视', 'YX-2021-008', 2],
]

const purposes =
  '交通费 住宿费 餐费 差旅备用金 诉讼费 保全费 鉴定费 公证费 公告费 档案查询费 翻译费 办公费 快递费 会务费 业务招待费 图书资料费 培训费 通讯费'

/**
 * An empty unit is passed on as it is, and a plan without a law firm falls to 1.
 */
const plans: [name: string, num: number, unit: string, lawfirm_id?: number][] = [
  ['年度鉴定评估费用', 12, '次'],
  ['会议显示屏', 2, '台'],
  ['档案盒', 300, '个'],
  ['法律释义丛书', 5, '套'],
  ['远程庭审设备维护', 4, ''],
  ['案卷封皮', 200, '个', 2],
]

/**
 * A name must not contain a space, as it would become two options.
 */
const numbered = (names: string, from = 1): Option[] =>
  names.split(' ').map((name, index) => ({ code: from + index, name }))

const seed: Seed = {
  costPurposes: () => numbered(purposes).map(({ code, name }) => ({ id: code, name })),
  // Items are numbered within the hundred of their category: 办公设备 has code 2 and its items start
  // at 201. More than 100 items would run into the codes of the next category.
  goods: () =>
    Object.entries(goods).map(([name, items], index) => ({
      code: index + 1,
      name,
      children: numbered(items, (index + 1) * 100 + 1),
    })),
  units: () => numbered('个 台 盒 包 套 本 把 张 件 次'),
  assets: () =>
    assets.map(([name, no, lawfirm_id = 1], index) => ({ id: 201 + index, lawfirm_id, name, no })),
  // The keys are law firm ids, and the codes start again at 1 for each.
  storagePlaces: () => ({
    1: numbered('三楼档案室 三楼会议室 前台 行政库房 宁波分所库房'),
    2: numbered('档案室 会议室 前台'),
  }),
  purchasePlans: () =>
    plans.map(([consumable_name, num, unit_text, lawfirm_id = 1], index) => ({
      id: 301 + index,
      lawfirm_id,
      consumable_name,
      num,
      unit_text,
    })),
  /** The fare to a hearing, part of which was paid in advance. */
  writeOffs({ approvals }) {
    // Approvals are found by their exact title. Renaming one there without changing it here makes
    // the lookup throw.
    const idOf = (title: string) => approvals.find((approval) => approval.title === title)!.id
    return [{ claim_id: idOf('宁波开庭差旅费'), advance_id: idOf('湖州公证处保全费'), used: 1762.5 }]
  },
  payees: () => [
    {
      person_id: 1001,
      receive_name: '浙江中衡司法鉴定所',
      bank_name: '中国银行杭州钱江支行',
      bank_account: '3584 6201 0098 7712',
    },
    {
      person_id: 1001,
      receive_name: '杭州铭信公证处',
      bank_name: '中国建设银行杭州城西支行',
      bank_account: '3305 0161 7420 0000 1186',
    },
    {
      person_id: 1010,
      receive_name: '湖州安吉公证处',
      bank_name: '中国农业银行湖州安吉支行',
      bank_account: '1921 0104 0008 6653',
    },
  ],
}
export default seed
