/*
 * Supplies three trees of options: document types, case levels and places. The first two are
 * written as nested objects, and their numeric values are worked out from position or read from
 * the keys, while the places come from the area data package and are renamed to the Area shape.
 */
import { useCascaderAreaData } from '@vant/area-data'
import type { Seed } from '../firm.ts'
import { type Area } from '../records/catalogues.ts'

/**
 * Order is part of the data, because the values are computed from it. Adding at the end of a group
 * or list leaves the existing values alone.
 */
const docTypes = {
  诉讼仲裁: {
    立案材料: '起诉状 仲裁申请书 财产保全申请书 管辖权异议申请书 立案登记表',
    答辩与代理: '答辩状 代理词 质证意见 调查取证申请书 延期举证申请书',
    证据: '证据目录 书证 电子数据 证人证言 鉴定意见',
    裁判文书: '判决书 裁定书 调解书 仲裁裁决书 受理通知书 传票',
    执行: '强制执行申请书 执行裁定书 参与分配申请书',
  },
  刑事辩护: {
    侦查阶段: '会见笔录 取保候审申请书 羁押必要性审查申请书',
    审查起诉: '阅卷笔录 辩护意见书 不起诉法律意见书',
    审判阶段: '辩护词 发问提纲 量刑意见书',
  },
  非诉业务: {
    尽职调查: '资料清单 访谈记录 尽职调查报告',
    法律意见: '法律意见书 律师函 合规审查意见 备忘录',
    顾问服务: '合同审查意见 会议纪要 服务月报',
  },
  合同协议: {
    委托合同: '民事委托代理合同 刑事委托辩护合同 常年法律顾问合同 专项法律服务合同 风险代理合同',
    授权文件: '授权委托书 律师事务所函 当事人确认书',
  },
  客户资料: {
    身份证明: '居民身份证 营业执照 法定代表人身份证明 组织机构代码证',
    沟通记录: '谈话笔录 风险告知书 往来函件',
  },
  案件管理: {
    结案归档: '结案报告 卷宗目录 办案小结 服务质量监督卡',
    收费: '收费凭证 退费申请书 减免申请书',
  },
  律所管理: {
    制度: '管理制度 会议决议',
    人事: '聘用合同 实习鉴定',
    财务: '报销凭证 发票',
    用印: '用印登记表 公函 介绍信 证明 声明 承诺书 律所证照',
  },
}

/**
 * The keys are the values themselves. Object keys are strings, hence the Number call below.
 */
const caseLevels = {
  重点监管: {
    2: '群体性案件',
    3: '重大敏感案件',
    4: '涉黑涉恶案件',
    5: '危害国家安全案件',
    6: '社会高度关注案件',
  },
  服务类型: { 18: '法律援助', 19: '公益诉讼', 20: '党员示范岗承办', 21: '值班律师帮助' },
  涉外因素: { 31: '涉外案件', 32: '涉港澳台案件', 33: '境外仲裁' },
}

type Place = ReturnType<typeof useCascaderAreaData>[number]
/**
 * Calls itself for each level below. A place without children gets no children key at all.
 */
const area = ({ value, text, children }: Place): Area => ({
  code: value,
  name: text,
  ...(children && { children: children.map(area) }),
})

const seed: Seed = {
  // Hundreds stand for the nature, tens for the group and units for the type: the third nature is
  // 1300, its second group 1320 and that group's second type 1322. A tenth type in a group would
  // take the next group's value, and a tenth group the next nature's.
  docTypes: () =>
    Object.entries(docTypes).map(([nature, groups], first) => ({
      value: 1100 + first * 100,
      label: nature,
      children: Object.entries(groups).map(([group, types], second) => ({
        value: 1110 + first * 100 + second * 10,
        label: group,
        children: types
          .split(' ')
          .map((label, third) => ({ value: 1111 + first * 100 + second * 10 + third, label })),
      })),
    })),
  caseLevels: () =>
    Object.entries(caseLevels).map(([label, tags], index) => ({
      value: 101 + index,
      label,
      children: Object.entries(tags).map(([value, tag]) => ({ value: Number(value), label: tag })),
    })),
  places: () => useCascaderAreaData().map(area),
}
export default seed
