/** A contract to be filled in. */
export interface ContractTemplate {
  id: number
  title: string
  category: string
  text: string
  downloads: number
}

declare module '../firm.ts' {
  interface Firm {
    contractTemplates: ContractTemplate[]
  }
}

/**
 * The order of the keys sets the codes in templateCategories, so a category inserted before others
 * shifts the codes of all that follow it; one added at the end shifts none.
 */
export const titles: Record<string, string[]> = {
  买卖合同: [
    '设备采购合同',
    '原材料采购合同',
    '房屋买卖合同',
    '二手车买卖合同',
    '农产品购销合同',
    '商品寄售合同',
    '年度框架采购合同',
  ],
  租赁合同: [
    '房屋租赁合同',
    '商铺租赁合同',
    '厂房租赁合同',
    '设备租赁合同',
    '车辆租赁合同',
    '土地承包经营合同',
  ],
  劳动人事: [
    '固定期限劳动合同',
    '非全日制用工协议',
    '竞业限制协议',
    '保密协议',
    '培训服务期协议',
    '协商解除劳动合同协议',
    '退休返聘协议',
  ],
  服务合同: [
    '常年法律顾问合同',
    '物业服务合同',
    '软件开发合同',
    '广告发布合同',
    '仓储合同',
    '货物运输合同',
    '管理咨询服务合同',
  ],
  借款担保: ['民间借款合同', '企业借款合同', '保证合同', '房屋抵押合同', '股权质押合同', '还款协议'],
  公司投资: ['股权转让协议', '增资扩股协议', '股东协议', '合伙协议', '一致行动协议', '代持股协议'],
  知识产权: [
    '商标许可使用合同',
    '著作权转让合同',
    '专利实施许可合同',
    '技术研发（R&D）合作合同',
    '软件著作权许可合同',
  ],
  建设工程: ['建设工程施工合同', '装饰装修合同', '工程勘察设计合同', '劳务分包合同', '工程监理合同'],
}

/**
 * Codes count from 1 in the key order of titles: 买卖合同 gets 1 and 建设工程, the eighth key, gets 8. The
 * entry for everything has -1, which index + 1 can never yield.
 */
export const templateCategories = [
  { code: -1, name: '全部' },
  ...Object.keys(titles).map((name, index) => ({ code: index + 1, name })),
]
