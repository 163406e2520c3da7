/*
 * Supplies the ordinary text chats: a fixed list between clients, colleagues and groups, followed
 * by thousands of generated messages between two colleagues. The generated part walks back over
 * working days from yesterday and fills sample exchanges with changing topics. Ages count back
 * from the moment of the call, and the firm is needed to tell which days are workdays.
 */
import dayjs from 'dayjs'
import type { Firm } from '../firm.ts'
import { isWorkday } from '../rules/work-logs.ts'
import { textLetter, type Letter } from './letter.ts'

/** Takes what clients write while no agent has them. */
export const deskAccount = 'quillmora-desk'
/** The service's own, which hears clients out until somebody of the desk has time. */
export const assistant = '智能客服'

/** So many minutes ago. */
const rows: [from: string, to: string, age: number, text: string][] = [
  ['贺云庭', '沈亦舟', 2900, '澜栎的施工合同案对方想调解，方案我发你邮箱了'],
  ['沈亦舟', '贺云庭', 2880, '收到，我今晚看完回复你'],
  ['王思砚', '沈亦舟', 1510, '沈律师，装修公司昨天又打电话来了，说愿意退一半'],
  ['沈亦舟', '王思砚', 1490, '先不要答应，把通话录音保存好，我们周一商量'],
  ['台州椒屿模具有限公司', '沈亦舟', 8650, '顾问合同的续签我们内部讨论后再联系您'],
  ['沈亦舟', '台州椒屿模具有限公司', 8640, '好的，有需要随时找我'],
  ['衢州柯岭纸业有限公司', '沈亦舟', 320, '债权人名册已经更新，麻烦您核对'],
  ['丁晓岚', '沈亦舟', 190, '青檐建材的证据目录已经整理好，一共 23 份'],
  ['丁晓岚', '沈亦舟', 188, '原件放在您桌上了'],
  ['冯知微', '沈亦舟', 75, '您好，想请教一下遗产继承的问题，您方便吗？'],
  ['李望舒', '沈亦舟', 42, '沈律师，法院来电话，说判决书可以去领了'],
  ['宋知夏', '沈亦舟', 16, '青檐客户来访的会议室订好了，在第二会议室'],
  ['裴宴清', '顾念慈', 64, '序里文化的比对报告出来了，相似度 87%'],
  ['魏书宁', '周砚秋', 33, '苕原的尽调清单请您过目'],

  ['何其瑞', '沈亦舟', 58, '你好，我网上借给朋友的钱一直不还，能起诉吗？'],
  ['沈亦舟', '何其瑞', 56, '您好，请问有借条或者转账记录吗？'],
  ['何其瑞', '沈亦舟', 55, '有微信转账记录，也有他答应还钱的聊天'],
  ['谢以南', deskAccount, 9, '公司让我签自愿离职，我该签吗？'],
  ['梁启衡', '沈亦舟', 4415, '物业费拖了两年，会被起诉吗？'],
  ['沈亦舟', '梁启衡', 4412, '会的，建议先和物业核对账单，有争议的部分书面提出'],
  ['梁启衡', '沈亦舟', 4400, '明白了，谢谢律师[握手]'],
  ['何其瑞', '宋知夏', 12_298, '借条上没有写利息，可以要吗？'],
  ['宋知夏', '何其瑞', 12_295, '没有约定的，借期内视为没有利息；逾期后可以要求逾期利息'],
  ['何其瑞', '宋知夏', 12_290, '好的，谢谢'],
  ['何其瑞', '沈亦舟', 40_598, '电话咨询怎么预约？'],
  ['沈亦舟', '何其瑞', 40_590, '在服务页面选择时长并付款，律师会在约定的时间联系您'],
  ['董长庚', deskAccount, 10, '你们周末可以面谈吗？'],
  ['张若溪', deskAccount, 4, '律师函发出去三天了，对方还没有回复'],

  ['贺云庭', '民商事诉讼部', 1640, '本周例会改到下午五点，大家安排一下时间'],
  ['江语桐', '民商事诉讼部', 1632, '收到'],
  ['罗景行', '民商事诉讼部', 1631, '收到[ok]'],
  ['丁晓岚', '民商事诉讼部', 96, '新到的调解案例汇编放在茶水间了，需要的自取'],
  ['沈亦舟', '王思砚装修合同案', 2600, '王女士，之后案件的进展都在这个群里同步给您'],
  ['王思砚', '王思砚装修合同案', 2590, '好的，辛苦两位'],
  ['丁晓岚', '王思砚装修合同案', 300, '法院已经排期，传票稍后发给您'],
  ['杨清越', '青檐建材买卖合同案', 1330, '送货单的原件都找到了，今天寄给您'],
  ['沈亦舟', '青檐建材买卖合同案', 1320, '好的，收到后我们整理进证据目录'],
  ['唐予安', '知产读书会', 9000, '下期读《著作权法的边界》，周五晚上见'],
]

/**
 * One of these replaces the braces in an exchange. With five topics and six exchanges, the same
 * pair returns only after thirty talks.
 */
const topics = ['青檐', '澜栎', '瓯栾', '越陌', '婺陌']
const exchanges: string[][] = [
  ['{}的代理词改好了吗？', '改好了，刚发您邮箱', '好，我看一下'],
  ['下午去法院立案，{}的材料齐了吗？', '齐了，授权委托书也盖了章', '辛苦[赞]'],
  ['对方律师来电话，想延期质证', '几天？', '一周，我说要先问您', '可以，让他们书面申请'],
  ['{}的客户问什么时候开庭', '下个月中旬，传票到了我告诉他'],
  ['中午一起吃饭吗？', '好呀，楼下那家面馆', '十二点楼下见'],
  [
    '{}这份补充协议的第七条，违约金按日千分之一算，一年下来超过合同总价的三成，法院很可能会调低，我们要不要在起诉状里先按损失来主张，把计算过程附在后面？',
    '同意，我把损失清单整理出来',
    '今天下班前给我就行',
  ],
]

/** So many messages stand in one conversation. */
const many = 10_000

/** Two colleagues who have shared an office for years. */
function yearsOfTalk(firm: Firm): Letter[] {
  // The first pass of the loop steps back at least one day before anything is written, so no talk
  // falls on today.
  let nine = dayjs().startOf('day').hour(9)
  const letters: Letter[] = []
  // One message is left out of the count because the rows above already hold one between these
  // two, which brings their conversation to exactly 10,000.
  for (let exchange = 0; letters.length < many - 1; exchange++) {
    const lines = exchanges[(exchange * 7) % exchanges.length]
    const topic = topics[exchange % topics.length]
    // Three talks on each working day, the first at nine in the morning.
    if (exchange % 3 === 0)
      do nine = nine.subtract(1, 'day')
      while (!isWorkday(firm, nine.format('YYYY-MM-DD')))
    // Minutes since the talk began. The three talks of a day start 150 minutes apart, at 9:00,
    // 11:30 and 14:00, so letters run forward within a day while the days run backward.
    const begin = dayjs().diff(nine, 'minute') - (exchange % 3) * 150
    lines.forEach((line, index) => {
      // Speakers alternate by line, and the parity of the exchange decides who begins: 宋知夏 opens
      // exchange 0 and 沈亦舟 exchange 1.
      const [from, to] = (exchange + index) % 2 ? ['沈亦舟', '宋知夏'] : ['宋知夏', '沈亦舟']
      // Each line comes a minute and a half after the one before, so its age is smaller.
      letters.push(textLetter(from, to, begin - index * 1.5, line.replace('{}', topic)))
    })
  }
  // Whole exchanges can overshoot. Six of them make 18 lines, so 555 rounds give 9,990 and three
  // more talks reach 10,000, of which the last line is dropped.
  return letters.slice(0, many - 1)
}

export const smallTalk = (firm: Firm): Letter[] => [
  ...rows.map((row) => textLetter(...row)),
  ...yearsOfTalk(firm),
]
