/*
 * Supplies the judgments that can be looked up: a few written out in full, then a series generated
 * from the firm's offices. Both kinds are rows of the same shape, and the seed joins them, numbers
 * them and composes each title from the parties and the cause. The offices have to be in the firm
 * first, since the series takes its courts from them.
 */
import type { Firm, Seed } from '../firm.ts'
import type { Judgment } from '../records/judgments.ts'

/**
 * What a row gets when it doesn't say otherwise.
 */
const usual = { document: '判决书', refer: 1 }

/**
 * `id` and `title` are left out because the seed makes them, and the fields of `usual` become
 * optional. `parties` exists only to build the title.
 */
type Row = Omit<Judgment, 'id' | 'title' | keyof typeof usual> & Partial<typeof usual> & { parties: string }

const rows: Row[] = [
  {
    parties: '杭州某建材公司与某装饰公司',
    cause: '买卖合同纠纷',
    court: '杭州市西湖区人民法院',
    type: '民事一审',
    code: '（2024）浙0106民初3127号',
    judged_on: '2024-09-12',
    facts:
      '原告按约交付价值86万元的石材，被告收货后仅支付30万元。合同约定逾期付款的，每日按欠款的千分之五支付违约金。',
    court_deems:
      '双方订立的买卖合同合法有效。被告未按约付款，应当承担违约责任。合同约定的违约金明显高于原告的资金占用损失，被告请求调减，本院根据合同履行情况和被告的过错程度，调整为按一年期贷款市场报价利率的1.5倍计算。',
    result:
      '一、被告于本判决生效之日起十日内支付原告货款56万元；\n二、被告支付原告逾期付款违约金，以56万元为基数，自2024年2月1日起按一年期贷款市场报价利率的1.5倍计算至实际付清之日止；\n三、驳回原告的其他诉讼请求。',
  },
  {
    parties: '陈某与林某',
    cause: '民间借贷纠纷',
    court: '杭州市拱墅区人民法院',
    type: '民事一审',
    code: '（2024）浙0105民初5586号',
    judged_on: '2024-11-05',
    facts:
      '原告通过微信分两次向被告转账8万元，双方没有书写借条。聊天记录中被告多次表示“年底一定还清”，此后未归还。',
    court_deems:
      '转账记录与聊天记录相互印证，能够证明双方存在借贷合意且款项已经交付。双方没有约定利息，原告主张自起诉之日起的逾期利息，符合法律规定。',
    result:
      '被告于本判决生效之日起十日内归还原告借款8万元，并支付自2024年8月20日起按一年期贷款市场报价利率计算的逾期利息。',
  },
  {
    parties: '周某与某科技公司',
    cause: '劳动合同纠纷',
    court: '杭州市中级人民法院',
    type: '民事二审',
    code: '（2025）浙01民终1042号',
    judged_on: '2025-04-22',
    facts: '公司以“组织架构调整”为由通知周某次日离职，没有与其协商变更工作岗位，也没有支付补偿。',
    court_deems:
      '公司未能证明客观情况发生重大变化致使合同无法履行，也没有与劳动者协商，其解除行为违反法律规定，应当按照经济补偿标准的二倍支付赔偿金。',
    result: '驳回上诉，维持原判。',
    refer: 3,
  },
  {
    parties: '某供应链公司与某贸易公司、王某',
    cause: '股东出资纠纷',
    court: '杭州市上城区人民法院',
    type: '民事一审',
    code: '（2025）浙0102民初2219号',
    judged_on: '2025-06-30',
    facts: '贸易公司经强制执行仍不能清偿到期货款。股东王某认缴出资500万元，出资期限为2039年，尚未实缴。',
    court_deems:
      '公司不能清偿到期债务的，债权人有权要求已认缴出资但未届出资期限的股东提前缴纳出资。王某应当在未出资范围内承担责任。',
    result: '被告王某于本判决生效之日起十日内向被告贸易公司缴纳出资500万元，用于清偿原告的债权。',
    refer: 2,
  },
  {
    parties: '某物业公司与赵某',
    cause: '物业服务合同纠纷',
    court: '杭州市余杭区人民法院',
    type: '民事一审',
    code: '（2024）浙0110民初8841号',
    judged_on: '2024-12-18',
    facts: '赵某自2020年起未交物业费，物业公司每年在其门口张贴催缴通知，并于2024年起诉。',
    court_deems: '',
    result: '被告于本判决生效之日起十日内支付原告物业费14260元。',
  },
]

/**
 * Its length also limits the series: 24 characters allow at most 24 courts, each with its own
 * defendant, and fewer if fewer offices match.
 */
const surnames = '钱孙李吴郑冯陈褚卫蒋沈韩杨朱秦尤许何吕施张孔曹严'

/** The same quarrel before many courts. */
const unpaidFees = ({ offices }: Firm): Row[] =>
  offices
    .filter(
      ({ type, name, province }) => type === 3 && province === '浙江省' && /[区市县]人民法院$/.test(name),
    )
    .slice(6, 6 + surnames.length)
    .map(({ name, city }, index) => {
      // All the variety comes from the index, so each run over the same offices gives the same
      // judgments. Index 7 gives the year 2023, a fee of 7680, the number 1459, the date
      // 2023-08-16 and three unpaid years.
      const year = 2021 + (index % 5)
      const fee = 3200 + index * 640
      // Every eighth case, from index 7 on, ends in a mediation, which states no reasoning: hence
      // its empty `court_deems` and its own wording of the result.
      const settled = index % 8 === 7
      return {
        parties: `${city.slice(0, -1)}某物业公司与${surnames[index]}某`,
        cause: '物业服务合同纠纷',
        court: name,
        type: '民事一审',
        code: `（${year}）浙${String(index + 1).padStart(4, '0')}民初${1200 + index * 37}号`,
        judged_on: `${year}-${String((index % 12) + 1).padStart(2, '0')}-16`,
        document: settled ? '调解书' : '判决书',
        refer: index === 5 ? 0 : 1,
        facts: `被告${surnames[index]}某连续${2 + (index % 3)}年未交物业费，辩称楼道照明损坏、电梯多次停运，物业公司没有及时维修。`,
        court_deems: settled
          ? ''
          : '物业公司已按约提供服务，局部瑕疵不足以免除被告交纳物业费的义务，但可以酌情减收。',
        result: settled
          ? `被告于三十日内支付原告物业费${fee}元，双方别无其他争议。`
          : `被告于本判决生效之日起十日内支付原告物业费${fee}元；驳回原告的其他诉讼请求。`,
      }
    })

const seed: Seed = {
  // `usual` is spread before the row so that the row's own values win, as with the third one's
  // `refer` of 3. The five written rows come first and keep 72001 to 72005 however many courts
  // match; the series starts at 72006.
  judgments: (firm) =>
    [...rows, ...unpaidFees(firm)].map(({ parties, ...row }, index) => ({
      id: 72_001 + index,
      ...usual,
      ...row,
      title: `${parties}${row.cause}案`,
    })),
}
export default seed
