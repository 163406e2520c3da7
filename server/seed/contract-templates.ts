/*
 * Makes a contract template for each listed title, with clauses that vary by position.
 */
import type { Seed } from '../firm.ts'
import { titles } from '../records/contract-templates.ts'

/** So many let an arbitration commission decide. */
const arbitrated = 25

/**
 * The subject is the title without its closing 合同 or 协议, and the last two characters name the kind
 * of document, so titles should end in one of these. The fifth clause alternates, and the first 25
 * templates go to arbitration.
 */
const textOf = (title: string, index: number) =>
  [
    `甲乙双方经平等协商，就${title.replace(/(合同|协议)$/, '')}事宜订立本${title.slice(-2)}。`,
    '第一条　标的与范围\n双方确认的标的、数量和质量标准见附件一。附件与正文具有同等效力。',
    '第二条　价款与支付\n价款为人民币____元，甲方在收到合法有效的发票后十五日内支付。',
    '第三条　履行期限\n自____年__月__日起至____年__月__日止。',
    '第四条　违约责任\n一方逾期履行的，每逾期一日按未履行部分价款的万分之五支付违约金；逾期超过三十日的，对方可以解除。',
    index % 2
      ? '第五条　通知\n书面通知送达双方在本文首页写明的地址即为有效。'
      : '第五条　保密\n双方对在履行中知悉的商业秘密负有保密义务，期限为三年。',
    index < arbitrated
      ? '第六条　争议解决\n因履行发生的争议，提交甲方所在地的仲裁委员会裁决。'
      : '第六条　争议解决\n因履行发生的争议，由甲方所在地人民法院管辖。',
    '甲方（盖章）：____________　乙方（盖章）：____________',
  ].join('\n')

const seed: Seed = {
  // Downloads are scattered but repeatable: index 1 gives 37 * 12 + 3 = 447.
  contractTemplates: () =>
    Object.entries(titles)
      .flatMap(([category, titles]) => titles.map((title) => ({ category, title })))
      .map((template, index) => ({
        id: 85_001 + index,
        ...template,
        text: textOf(template.title, index),
        downloads: ((index * 37) % 90) * 12 + 3,
      })),
}
export default seed
