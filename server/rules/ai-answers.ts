/*
 * Composes the assistant's answers from fixed texts, without a language model. The last real
 * question of a talk picks a topic by its words, and the topic names the articles, the cause of
 * similar judgments and the web pages that go along as references. Marks such as [[laws:1]] in a
 * text count from 1 into those lists, so texts and lists must change together. Nothing is stored
 * about a stopped answer: what is left to say is worked out from the talk itself.
 */
import { host } from '../answer.ts'
import type { Firm } from '../firm.ts'
import type { AiRow } from '../records/ai-dialogs.ts'
import { documentKinds } from './ai-jobs.ts'

interface Topic {
  /** What a question about it speaks of. */
  words: RegExp
  /** Articles by their laws' titles, in the order of their marks. */
  laws: [title: string, article: string][]
  /**
   * The judgments cited are those with exactly this cause; a text with the mark [[cases:1]] needs
   * at least one.
   */
  cause?: string
  /** Web pages: the site, the title and an excerpt. */
  pages: [site: string, title: string, snippet: string][]
  /**
   * Blank lines divide it into the units by which a stopped answer is taken up, so a table and the
   * line above it count as two.
   */
  text: string
}

/**
 * The first match wins, so the order matters: a question about a 劳动合同 also contains 合同, and
 * reaches the labour topic only because that stands before the one on contracts. The names of
 * document kinds match only as the whole question.
 */
const topics: Topic[] = [
  {
    words: new RegExp(`^(?:${documentKinds.map(({ name }) => name).join('|')})$`),
    laws: [['民事诉讼法', '第六十七条']],
    pages: [],
    text: `**好的，我来准备这份文书。请先说明：**

1. **双方是谁**：姓名或名称、地址和联系方式。
2. **发生了什么**：时间、经过和现有的证据[[laws:1]]。
3. **要求什么**：金额、期限或者其他要求。

说明以后，点击“立即生成”就能得到初稿。`,
  },
  {
    words: /劳动|离职|辞退|违法解除|工资|赔偿金/,
    laws: [
      ['劳动合同法', '第四十七条'],
      ['劳动合同法', '第八十七条'],
      ['劳动争议', '第六条'],
    ],
    cause: '劳动合同纠纷',
    pages: [['劳动法观察', '违法解除赔偿金的计算', '赔偿金为经济补偿标准的二倍，工作年限自用工之日起计算。']],
    text: `**单位没有合法理由解除的，劳动者可以要求赔偿金。**

1. 经济补偿按工作年限计算，每满一年支付一个月工资[[laws:1]]。
2. 违法解除的，按经济补偿标准的二倍支付赔偿金[[laws:2]]；公司以“组织架构调整”为由直接通知离职的，法院认定为违法解除[[cases:1]]。
3. 接受委托时，先核对劳动合同、工资流水和解除通知，并计算仲裁时效[[laws:3]]。

> 劳动仲裁的申请时效为一年，自知道或者应当知道权利被侵害之日起计算。`,
  },
  {
    words: /违约|合同|货款|定金/,
    laws: [
      ['民法典', '第五百七十七条'],
      ['民法典', '第五百八十五条'],
      ['合同编通则', '第六十五条'],
    ],
    cause: '买卖合同纠纷',
    pages: [
      ['律政参考', '违约金过高如何调减', '法院通常以实际损失为基础，兼顾履行情况与过错程度综合衡量。'],
      ['合同实务', '逾期付款违约金的三种约定方式', '约定日利率时，应当同时写明计算基数与起算日。'],
    ],
    text: `**可以主张违约金，但金额可能被调减。**

1. **主张的依据**：对方未按约履行的，应当承担继续履行、赔偿损失等责任[[laws:1]]；合同约定了违约金的，可以直接按约定主张[[laws:2]]。
2. **调减的风险**：约定超过实际损失百分之三十的，一般会被认定为过高[[laws:3]]。类似案件中，法院把每日千分之五调整为市场报价利率的1.5倍[[cases:1]]。
3. **举证的重点**

| 要证明的事实 | 常用证据 |
|---|---|
| 合同约定 | 合同原件、补充协议 |
| 己方已履行 | 送货单、签收记录 |
| 实际损失 | 融资成本、替代采购的差价 |

建议先发出书面催告并保留送达凭证，再决定起诉或者申请仲裁。`,
  },
  {
    words: /借|还款|利息|欠/,
    laws: [
      ['民法典', '第六百七十五条'],
      ['民法典', '第六百八十条'],
      ['民间借贷', '第二十五条'],
    ],
    cause: '民间借贷纠纷',
    pages: [
      ['律政参考', '只有转账记录能否起诉还款', '转账凭证与聊天记录能够相互印证的，一般可以认定借贷关系。'],
      ['诉讼笔记', '民间借贷案件的证据清单', '除转账记录外，还应准备催款记录和借款人的身份信息。'],
    ],
    text: `**没有借条也可以起诉，关键是证明借贷合意和款项交付。**

- 转账记录证明款项已经交付；聊天中承认借款、承诺还款的内容证明借贷合意[[cases:1]]。
- 没有约定还款期限的，可以催告对方在合理期限内返还[[laws:1]]。
- 自然人之间没有约定利息的，视为没有利息[[laws:2]]；约定了利息的，不得超过合同成立时一年期市场报价利率的四倍[[laws:3]]。

起诉前请导出完整的聊天记录，不要删除原始载体。`,
  },
  {
    words: /股东|出资|公司|股权/,
    laws: [
      ['公司法', '第四十七条'],
      ['公司法', '第五十四条'],
    ],
    cause: '股东出资纠纷',
    pages: [
      ['商事札记', '股东出资加速到期的条件', '公司不能清偿到期债务时，债权人可以要求股东提前缴纳出资。'],
    ],
    text: `**可以要求未届出资期限的股东提前缴纳出资。**

- 全体股东的出资应当自公司成立之日起五年内缴足[[laws:1]]。
- 公司不能清偿到期债务的，债权人有权要求股东提前缴纳[[laws:2]]，法院支持过同样的请求[[cases:1]]。

建议先取得执行终结的裁定，用来证明公司不能清偿。`,
  },
]

/**
 * Taken when no topic matches; its own `words` are not tested.
 */
const general: Topic = {
  words: /./,
  laws: [
    ['民法典', '第一百八十八条'],
    ['民事诉讼法', '第六十七条'],
  ],
  pages: [['律政参考', '接受委托前的五项核对', '主体、时效、管辖、证据和保全，缺一项都可能影响结果。']],
  text: `要给出准确的意见，还需要了解几个事实：

1. **时间**：纠纷是什么时候发生的？一般的诉讼时效为三年[[laws:1]]。
2. **证据**：手上有哪些书面材料？提出主张的一方负有举证责任[[laws:2]]。
3. **目标**：希望继续履行、解除合同，还是取得赔偿？

请补充上述情况，我再为您梳理请求权基础和诉讼策略。`,
}

/**
 * A part of the law's title is enough, and the first law that contains it is taken, but the
 * article's name must match exactly. A topic that names a law or article which the firm does not
 * hold makes this throw.
 */
const excerptOf = ({ laws }: Firm, [title, article]: Topic['laws'][number]) => {
  const law = laws.find((law) => law.title.includes(title))!
  const { text } = law.chapters.flatMap(({ articles }) => articles).find(({ name }) => name === article)!
  return {
    law_id: law.id,
    title: law.title,
    category: law.type,
    organ: law.organ,
    effective_time: law.effective_on,
    content: `${article}　${text}`,
  }
}

const casesAbout = ({ judgments }: Firm, cause?: string) =>
  judgments
    .filter((judgment) => judgment.cause === cause)
    .map(({ id, title, code, court, result, court_deems }) => ({
      case_id: id,
      title,
      case_code: code,
      court,
      result,
      court_deems,
    }))

const goOn = '继续'

/**
 * Follows once every paragraph of the topic has been said, and again each time after that. It
 * cites [[laws:1]], as the reasoning does, so each topic needs at least one law.
 */
const further = `**接着上面的回答，下一步可以这样做：**

1. 把事实按时间排成一张表，每一项注明对应的证据。
2. 对照条文逐项检查构成要件[[laws:1]]，缺少的证据列入补充清单。
3. 与客户确认底线和时间，再决定先协商还是直接起诉。`

/**
 * What the assistant says to the last question of a talk: its thoughts, the references in front of the text, and the
 * text. Asked to go on, it begins with the paragraph in which it was stopped.
 */
export function composeAnswer(
  firm: Firm,
  talk: Pick<AiRow, 'from_type' | 'content'>[],
  { net = false } = {},
) {
  // Requests to go on are skipped, so several in a row still lead back to the same question.
  // Asking that question again starts afresh, because only what follows it counts as said. In a
  // talk of nothing but such requests this is -1: the whole talk counts, and the question falls
  // back to `goOn`.
  const start = talk.findLastIndex(({ from_type, content }) => from_type === 1 && content.trim() !== goOn)
  const question = talk[start]?.content.trim() ?? goOn
  const said = talk
    .slice(start + 1)
    .map(({ content }) => content)
    .join('\n')
  const topic = topics.find(({ words }) => words.test(question)) ?? general
  const h5 = topic.pages.map(([siteName, name, snippet], index) => ({
    name,
    url: `${host}/h5/article.html?${new URLSearchParams({ siteName, name, snippet })}`,
    siteName,
    siteIcon: `${host}/mini/static/imgs/icon/link-icon.png`,
    datePublished: `2026-${index + 8}-12`,
    snippet,
  }))
  const references = {
    version: 'v2',
    h5: net ? h5 : [],
    laws: topic.laws.map((each) => excerptOf(firm, each)),
    cases: casesAbout(firm, topic.cause),
  }
  // Only a paragraph that was said in full drops out. After the first paragraph and nine
  // characters of the second, the answer resumes with the whole second one.
  const unsaid = topic.text.split('\n\n').filter((paragraph) => !said.includes(paragraph))
  // Stands outside the topic's paragraphs, so it closes every answer with `net`, continued ones
  // too.
  const onTheWeb = net ? `\n\n网上的讨论也持相同看法[[引用1]]。` : ''
  return {
    reasoning: `用户问的是“${question.slice(0, 40)}”。先确定法律关系，再核对适用的条文[[laws:1]]，最后检索相近的判决，比较法院的裁判思路。`,
    references: `<ref>${JSON.stringify(references)}</ref>`,
    text: (unsaid.join('\n\n') || further) + onTheWeb,
  }
}
