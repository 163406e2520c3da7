/*
 * Fills the public questions with their answers, comments and votes. The rows hold question and
 * answer together, and both get their ids from the same index, so 9001 belongs to 9101, 9002 to
 * 9102 and so on. Open questions are put after these rows to keep the pairs in step. Clients,
 * options and people must be seeded before, and the comments and votes also need the answers.
 */
import { host } from '../answer.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'

/** The age of an answer is in hours. */
const rows: [person: number, age: number, question: string, answer: string, pictures?: number][] = [
  [
    1001,
    5,
    '装修合同写明工期60天，现在拖了快三个月，能要求违约金吗？',
    '可以。先看合同里有没有约定逾期违约金的标准，有约定的按约定主张；没有约定的，可以按实际损失主张，例如这段时间在外租房的租金。建议先发书面催告，写明合理期限，并保留送达凭证。',
  ],
  [
    1001,
    29,
    '朋友借了5万元，只有微信转账记录，没有借条，起诉能赢吗？',
    '转账记录能证明钱款交付，还要证明双方是借款关系。请整理聊天记录中提到“借”“还”的内容，或者再次与对方沟通，请对方确认借款金额和还款时间，截图时保留对方的头像和微信号。',
    2,
  ],
  [
    1001,
    52,
    '二手房签约后卖家反悔要涨价，定金已付，怎么办？',
    '可以要求卖家继续履行合同，也可以要求双倍返还定金，两者选其一。图中是合同里要核对的条款。',
    1,
  ],
  [
    1001,
    75,
    '',
    '供货方逾期交货经催告后仍不履行的，买方有权解除合同。解除通知到达对方时合同解除，建议用邮政快递寄送并在面单上注明文件名称。',
  ],
  [
    1001,
    98,
    '公司章程没写，小股东可以查公司的会计账簿吗？',
    '可以。股东提出书面请求并说明目的即可，公司认为有不正当目的可以拒绝，但要在收到请求后十五日内书面答复并说明理由。',
  ],
  [
    1001,
    122,
    '合同上只有对方公司的合同专用章，没有法定代表人签字，有效吗？',
    '一般有效。重点看经办人是否有代理权或者足以让您相信他有代理权，付款记录、往来邮件都能帮助证明。',
  ],
  [
    1001,
    170,
    '发包方以没有审计为由拖欠工程款，合理吗？',
    '要看合同是否明确约定以审计结论作为结算依据。没有明确约定的，发包方不能单方以未审计为由拒绝付款。',
  ],
  [
    1001,
    218,
    '房东把房子卖了，租约还有一年，新房东让我搬走。',
    '买卖不破租赁，您可以继续住到租约期满，租金改向新房东支付。请让新房东出示产权证明后再转账。',
  ],
  [
    1001,
    290,
    '买到的设备用了两周就坏，卖家说已经过了七天不退。',
    '七天无理由退货和质量问题是两回事。存在质量问题的，您可以要求修理、更换；影响使用的，可以退货退款。',
  ],
  [
    1001,
    361,
    '对方欠货款但公司快注销了，还能追回吗？',
    '请尽快申报债权。公司未通知已知债权人就注销的，可以要求清算组成员或股东承担赔偿责任。',
  ],
  [
    1001,
    430,
    '担保人签字时写的是“见证”，还要承担责任吗？',
    '仅写“见证”且没有其他保证的意思表示，通常不承担保证责任，但要结合全文判断。',
  ],
  [
    1001,
    552,
    '合同约定“协商不成由原告所在地法院管辖”，有效吗？',
    '有效。起诉时谁是原告，就由谁所在地的法院管辖，但不能违反专属管辖和级别管辖的规定。',
  ],
  [
    1021,
    12,
    '试用期被辞退，公司只说“不符合录用条件”。',
    '公司需要证明录用条件已经告知您，并且考核结果有依据。拿不出证据的，属于违法解除，您可以要求赔偿。',
  ],
  [
    1008,
    33,
    '离婚后孩子的抚养费可以增加吗？',
    '可以。孩子的实际需要超过原定数额，或者当地生活水平明显提高时，可以协商增加，协商不成可以起诉。',
  ],
]

/** Nobody has answered them yet. */
const open = [
  '公司拖欠三个月工资，离职后还能要吗？',
  '网购的家具和图片不符，商家只肯退一半，合理吗？',
  '健身房换了老板，说以前的合同不算数，余额能退吗？',
  '口头约定的货款折扣，对方现在不认，聊天记录算证据吗？',
  '父母出资买的婚房，离婚时怎么分？',
]

/** The field of law that the first matching word of a question stands for. */
const fields: [words: RegExp, name: string][] = [
  [/工资|辞退|离职/, '劳动争议'],
  [/离婚|抚养/, '婚姻家事'],
  [/会计账簿|注销/, '公司治理'],
  [/装修|工程/, '建设工程'],
  [/房/, '房地产'],
]
/**
 * Added beside the other fields except for labour and family matters, and the only field of a
 * question in which no word matches.
 */
const commonField = '合同纠纷'

/** The age is in hours; an answer to a comment names its place in the list. */
const comments: [answer: number, author: string, age: number, content: string, reply?: number][] = [
  [0, '李望舒', 3, '谢谢律师，讲得很清楚。'],
  [0, '沈亦舟', 2, '不客气，催告函可以参考平台的模板。', 1],
  [0, '王思砚', 1, '我也遇到同样的情况，先收藏了。'],
  [1, '徐嘉禾', 20, '微信转账的备注写了“借款”，有用吗？'],
  [1, '沈亦舟', 19, '有用，请一并截图保存。', 4],
  [12, '郑柏舟', 6, '补充一点：录用条件要在入职前告知才有效。'],
]

/**
 * All of these must be names of clients, because each question looks up its client by name.
 */
const askers = ['李望舒', '王思砚', '张若溪', '杨清越', '徐嘉禾', '郭素心', '何其瑞', '林晚照']

/**
 * The number in the address of a picture is its id, so the ids decide which image files are
 * needed.
 */
const pictures = (count: number, first: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: first + index,
    full_url: `${host}/mini/static/images/contract-photo-${first + index}.png`,
  }))

const seed: Seed = {
  // An answered question is made 6 hours older than its answer. The row with an empty question is
  // dropped only after numbering, so 9004 is left out and the later questions keep their ids.
  questions: ({ clients, options }) =>
    [
      ...rows.map(([, age, desc]) => ({ desc, age: age + 6 })),
      ...open.map((desc, index) => ({ desc, age: index + 1 })),
    ]
      .map(({ desc, age }, index) => {
        // After the eighth asker the list starts again, so the ninth question has the same client
        // as the first.
        const asker = askers[index % askers.length]
        // All matching fields are kept: a question with both 离婚 and 房 counts as family law and
        // real estate.
        const wanted = fields.filter(([words]) => words.test(desc)).map(([, name]) => name)
        const names =
          wanted.includes('劳动争议') || wanted.includes('婚姻家事') ? wanted : [...wanted, commonField]
        // The figures follow from the index and stay the same on every run. Each fifth question,
        // starting with the first, has two pictures; ten ids are set aside for each, so the first
        // has 9301 and 9302.
        return {
          id: 9001 + index,
          client_id: clients.find(({ name }) => name === asker)!.id,
          is_anonymous: index % 4 === 1,
          desc,
          category_ids: options.expertise.filter(({ name }) => names.includes(name)).map(({ code }) => code),
          images: pictures(index % 5 ? 0 : 2, 9301 + index * 10),
          follow_count: (index * 7) % 12,
          visit_count: 40 + ((index * 53) % 400),
          createtime: ago(age, 'hour').unix(),
        }
      })
      .filter(({ desc }) => desc),
  // The answer at index 1 has pictures 9211 and 9212. From index 10 on, pictures would reach the
  // ids from 9301 that the questions use.
  answers: () =>
    rows.map(([person_id, age, , desc, count = 0], index) => ({
      id: 9101 + index,
      question_id: 9001 + index,
      person_id,
      desc,
      images: pictures(count, 9201 + index * 10),
      createtime: ago(age, 'hour').unix(),
    })),
  // The first number of a comment is an index into the answers, so 12 means 9113, while reply_id
  // is the id of a comment, counted from 1. An author is looked up among the people before the
  // clients, and 0 means no reply.
  answerComments: ({ people, clients, answers }) =>
    comments.map(([answer, author, age, content, reply_id = 0], index) => ({
      id: 1 + index,
      answer_id: answers[answer].id,
      author_id: [...people, ...clients].find(({ name }) => name === author)!.id,
      reply_id,
      content,
      createtime: ago(age, 'hour').unix(),
    })),
  questionsSeen: () => new Map(),
  // Votes are strings of answer id and person id, and nobody votes for an answer of their own. The
  // remainder gives 0 to 8 voters: none for the first answer, 5 for the second and 1 for the
  // third.
  questionVotes: ({ answers, people }) =>
    new Set(
      answers.flatMap(({ id, person_id }, index) =>
        people
          .filter((person) => person.id !== person_id)
          .slice(5, 5 + ((index * 5) % 9))
          .map((person) => `answer:${id}:${person.id}`),
      ),
    ),
}
export default seed
