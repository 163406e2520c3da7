/*
 * Writes the articles and videos of the firm's lawyers. Person 1001 gets a hand-written set
 * covering the different states, the other writers three standard pieces about their first field.
 * Each row is then expanded with a text or clip, a column and tag chosen by its title, and reader
 * figures derived from its age. People, creation columns and creation tags must be seeded before.
 */
import dayjs from 'dayjs'
import { ContentStatus } from '../../src/api/content-record.ts'
import { host } from '../answer.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { Creation } from '../records/creations.ts'

const [article, video] = [1, 2]
const { Saved, UnderReview, Scheduled, Published, Rejected, Withdrawn } = ContentStatus

/**
 * Shared by the row and by the check that gives this article the long text, so the two cannot
 * drift apart.
 */
const longTitle = '建设工程施工合同纠纷：十个争点的裁判思路'
const clipAddress = `${host}/files/clips/clip.mp4`
/** In seconds. */
const clipLength = 2

/** The age is in hours. */
type Row = [
  type: number,
  status: Creation['status'],
  age: number,
  title: string,
  cover: string,
  intro: string,
]

/**
 * Covers drafts, reviews, scheduled, published, rejected and withdrawn pieces for both articles
 * and videos.
 */
const own: Row[] = [
  [
    article,
    Saved,
    3,
    '建设工程价款优先受偿权：从哪一天起算',
    '',
    '竣工、结算、起诉，三个日期三种算法，差一天就可能失去优先权。',
  ],
  [article, Scheduled, 7, '年底催款，先发函还是先起诉', 'letter', '一封写得好的律师函，常常省下半年的诉讼。'],
  [
    article,
    UnderReview,
    20,
    '股东知情权的边界：会计凭证能不能查',
    'company',
    '新公司法给了股东更大的空间，也留下了公司拒绝的理由。',
  ],
  [
    article,
    Published,
    52,
    '违约金约定过高，法院怎么调',
    'contract',
    '百分之三十不是一条硬线，关键看守约方的实际损失。',
  ],
  [
    article,
    Rejected,
    90,
    '一起工程款案件的全部细节',
    'building',
    '两年、三次开庭、一份鉴定意见，案件最后以调解结束。',
  ],
  [article, Withdrawn, 210, '民间借贷利率的新旧衔接', 'judicial', '合同签在新规之前，利息该按哪一套规则算。'],
  [
    article,
    Published,
    400,
    '签合同前，最该看的五个条款',
    'contract',
    '付款、验收、违约、解除、管辖：纠纷多半从这五处开始。',
  ],
  [
    article,
    Published,
    980,
    '公司章程别再抄模板了',
    'book',
    '表决比例、股权转让和退出机制，都值得股东们坐下来谈一次。',
  ],
  [article, Published, 470, longTitle, 'law-book', '三万起判决里反复出现的争点，一次说清。'],
  [
    article,
    Published,
    1100,
    '离职竞业限制：补偿停发三个月之后',
    'member',
    '停发补偿后，劳动者可以请求解除约定。',
  ],
  [
    article,
    Published,
    1300,
    '股权转让后，老股东还要不要补足出资',
    'company',
    '转让时期限未到，责任也可能还在。',
  ],
  [article, Published, 1500, '电子合同怎样签才算数', 'contract', '身份、意愿、时间和内容，四样都要能查证。'],
  [video, Published, 30, '一分钟看懂定金和订金', 'contract', '一字之差，能不能退完全不同。'],
  [
    video,
    UnderReview,
    44,
    '微信聊天记录怎样当证据',
    'message',
    '原始载体、完整上下文、对方身份，一样都不能少。',
  ],
  [video, Scheduled, 60, '工程款被拖欠，先做这三件事', 'building', '固定证据、核对结算、算准时效。'],
  [video, Saved, 75, '股权代持的三个坑', '', '名字写在别人那里，风险留在自己手里。'],
  [video, Rejected, 130, '庭审现场实录', 'court', '带你看一次真实的开庭。'],
  [video, Withdrawn, 300, '新公司法下的出资期限', 'company', '五年内缴足，老公司怎么过渡。'],
  [video, Published, 520, '借条和欠条，差在哪里', 'invoice', '诉讼时效的起点不一样。'],
  [video, Published, 640, '收到传票以后的十五天', 'court', '答辩、管辖异议、举证，各有各的期限。'],
  [video, Published, 760, '劳动合同到期不续签，有没有补偿', 'member', '谁不续、为什么不续，决定了答案。'],
  [video, Published, 880, '房屋租赁合同里的两个陷阱', 'building', '转租和提前解约，最容易吃亏。'],
  [video, Published, 990, '交通事故后先做什么', 'answer', '报警、拍照、留联系方式。'],
]

/** The column and the tag that words of a title stand for; the first that fit decide. */
const topics: [words: RegExp, column: string, tag: string][] = [
  [/工程|施工/, '工程价款', '优先受偿权'],
  [/借/, '民间借贷', '诉讼时效'],
  [/劳动|离职/, '劳动用工', '劳动仲裁'],
  [/婚姻/, '婚姻家事', '案例'],
  [/事故|侵权/, '侵权责任', '证据'],
  [/刑事|犯罪/, '刑事辩护', '案例'],
  [/商标|专利|数据/, '知识产权', '证据'],
  [/公司|知情权/, '公司治理', '股东权利'],
  [/股|并购|基金|金融/, '股权投资', '股东权利'],
  [/当证据|传票|庭审/, '办案手记', '证据'],
  [/违约金|定金/, '合同纠纷', '违约金'],
  [/./, '合同纠纷', '合同审查'],
]

/**
 * Builds ten chapters of eighteen numbered sections. It reads paragraphs, which is declared
 * further down, so it must not be called while the module is still loading.
 */
const longText = () =>
  Array.from({ length: 10 }, (_, chapter) => {
    const sections = Array.from(
      { length: 18 },
      (_, index) => `<p>${index + 1}. ${paragraphs[index % 3].repeat(2)}</p>`,
    )
    const picture = `<p><img src="${host}/mini/static/imgs/poster/chapter-${chapter + 1}-poster.png"></p>`
    // True for chapter index 1 and 6, so the second and seventh chapters embed the clip.
    const film =
      chapter % 5 === 1 ? `<figure class="media"><oembed url="${clipAddress}"></oembed></figure>` : ''
    return `<h2>第${chapter + 1}个争点</h2>${picture}${film}${sections.join('')}`
  }).join('')

/** What every other lawyer writes about his fields. */
const usual = (field: string): Row[] => [
  [
    article,
    Published,
    130,
    `${field}：当事人最常问的三个问题`,
    'answer',
    `办理${field}案件多年，这三个问题几乎每次都会被问到。`,
  ],
  [article, Published, 620, `${field}案件的证据清单`, 'book', '先把材料理清楚，再谈策略。'],
  [video, Published, 260, `两分钟了解${field}`, 'judicial', '常见情形、处理步骤和大致周期。'],
]

const paragraphs = [
  '实践中，争议往往不是因为谁有意违约，而是因为约定得不够清楚。把时间、金额和条件写明白，能避免大部分麻烦。',
  '如果争议已经发生，请先保存好合同、往来函件、付款凭证和聊天记录，不要急于在电话里承诺什么。',
  '每个案件的情况都不同，以上内容供参考；需要具体意见时，欢迎带着材料来谈。',
]

/**
 * The intro opens the text and the three shared paragraphs follow.
 */
const shortText = (intro: string) => [intro, ...paragraphs].map((text) => `<p>${text}</p>`).join('')

const seed: Seed = {
  // Returns a new object on each call, so a changed flag does not carry over to another firm.
  creationReview: () => ({ nextFails: false }),
  creations({ people, creationColumns, creationTags }) {
    // Flattens the columns to their children, since topics name the finer level.
    const columns = creationColumns.flatMap(({ children = [] }) => children)
    const lawyers = people.filter(({ is_lawyer }) => is_lawyer)
    // The youngest has not written anything yet.
    const writers = lawyers.filter(({ id }) => id !== 1018)
    // A lawyer other than 1001 needs at least one expertise name, or the word undefined would end
    // up in the titles.
    const rows = writers.flatMap(({ id, expertise_names }) =>
      (id === 1001 ? own : usual(expertise_names[0])).map((row) => ({ person_id: id, row })),
    )
    return rows.map(({ person_id, row: [type, status, age, title, cover, intro] }, index) => {
      const update_time = ago(age, 'hour').unix()
      // Order settles overlaps: a title with both 知情权 and 股 goes to 公司治理, because that pattern
      // stands before the one for 股. The last pattern fits any title that isn't empty, so find has
      // a result.
      const [, column, tag] = topics.find(([words]) => words.test(title))!
      // A withdrawn piece was public once, so it keeps its readers and its publishing time.
      const wasPublished = status === Published || status === Withdrawn
      // Older pieces tend to have more readers, with a repeatable spread of up to 89. At index 3
      // and age 52 that is 52 + 111 % 90 = 73, from which follow 6 shares, 10 likes and 3 tucks.
      const readers = wasPublished ? age + ((index * 37) % 90) : 0
      // Videos carry an address and a length but no content; articles are the reverse. An empty
      // cover stays empty instead of becoming a broken address. Scheduled pieces are planned for
      // nine o'clock two days from now, so the time lies ahead whenever the seed is made. Both
      // publishing times are left out as keys where they don't apply.
      return {
        id: 9801 + index,
        person_id,
        type,
        title,
        intro,
        content: type === video ? '' : title === longTitle ? longText() : shortText(intro),
        video_url: type === video ? clipAddress : '',
        column_ids: columns.filter(({ name }) => name === column).map(({ id }) => id),
        tag_ids: creationTags.filter(({ name }) => name === tag).map(({ id }) => id),
        source: 1,
        source_from: '',
        is_auto_create_cover: '0',
        cover_url: cover && `${host}/mini/static/imgs/${cover}-poster.png`,
        video_time: type === video ? clipLength : 0,
        status,
        approve_comment: status === Rejected ? '内容涉及未公开的案件信息，请隐去当事人后再提交。' : '',
        read: readers,
        reader_ids: [],
        share: Math.floor(readers / 12),
        like: Math.floor(readers / 7),
        tuck: Math.floor(readers / 20),
        update_time,
        ...(status === Scheduled && {
          plan_publish_time: dayjs().add(2, 'day').startOf('day').hour(9).unix(),
        }),
        ...(wasPublished && { real_publish_time: update_time }),
      }
    })
  },
}
export default seed
