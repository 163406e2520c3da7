/*
 * Fills the AI chat history: plain conversations with their questions and answers, and document
 * jobs that appear only as dialogs. The talks table feeds both seed methods, which pair a dialog
 * with its questions by position. aiRows therefore needs the dialogs to exist already, with the
 * talks first and in the table's order.
 */
import { unguessableId } from '../area.ts'
import { ago } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import type { AiDialog, AiRow } from '../records/ai-dialogs.ts'
import type { AiWork } from '../records/ai-jobs.ts'
import { composeAnswer } from '../rules/ai-answers.ts'

/** The age is in hours. */
const talks: [age: number, model: number, questions: string[]][] = [
  [
    2,
    1,
    [
      '装修公司逾期三个月还没完工，合同约定每天千分之五的违约金，能全额主张吗？',
      '对方说疫情影响，能免责吗？',
    ],
  ],
  [5, 2, ['客户的朋友借了8万元，只有微信转账和聊天记录，怎么准备证据？']],
  [9, 4, ['晴天的施工现场，几栋在建的楼房']],
  [30, 3, ['这份采购合同的付款条款有什么风险？']],
  [52, 1, ['公司以组织架构调整为由辞退员工，赔偿金怎么算？']],
  [120, 2, ['债务人公司没有财产，能不能追究股东的出资责任？']],
  [200, 1, ['起诉前如何申请财产保全？']],
  [400, 1, ['合同没有约定管辖法院，应该在哪里起诉？']],
  [700, 2, ['货物有质量问题，买方能否拒付货款？']],
  [1100, 1, ['试用期内辞退员工需要支付补偿吗？']],
  [2600, 1, ['股权转让后，原股东还要承担出资责任吗？']],
  [5200, 1, ['借款约定月息两分，法院会支持吗？']],
  [9500, 2, ['定金和订金有什么区别？']],
]

const often = [
  '违约金约定过高怎么办？',
  '没有借条能起诉吗？',
  '违法解除劳动合同怎么赔？',
  '股东没有实缴出资，债权人怎么办？',
]
// Adds one very long conversation of 200 questions, cycling through the four texts. It has to be
// pushed before the seed methods run, as they read the table's length.
talks.push([1300, 1, Array.from({ length: 200 }, (_, index) => often[index % often.length])])

function answerTo(firm: Firm, { id, content }: AiRow, model: number) {
  // Model 4 answers with a picture and no text, so composeAnswer is skipped and reasoning keeps
  // its empty default.
  if (model === 4) {
    const picture = keep(firm, makeFile('画面.png', [], id), '画面.png')
    return { content: '', pictures: [picture], size: '1792x1024' }
  }
  const net = model === 1
  // Only the question at hand is passed on, so an answer doesn't depend on earlier turns.
  // References go in front of the text within a single content string.
  const { reasoning, references, text } = composeAnswer(firm, [{ from_type: 1, content }], { net })
  return { content: references + text, reasoning }
}

/** What the user has attached to a question about a contract. */
function attachments(firm: Firm) {
  const store = (name: string, lines: string[]) => keep(firm, makeFile(name, lines, 9), name)
  return {
    files: [store('采购合同.docx', ['采购合同', '货到后九十日内付款。'])],
    pictures: [store('盖章页.png', [])],
  }
}

/** What a job was asked for, by its kind. */
const orders: [kind: number, files: string[], papers: string[], more?: Partial<AiWork>][] = [
  [200, [], ['律师函.docx'], { file_type: 5 }],
  [201, ['采购合同.docx'], ['采购合同审查报告.docx', '主体风险审查报告.pdf']],
  [203, ['代理词.docx'], ['代理词（修订版）.docx']],
  [
    204,
    ['民事起诉状.docx', '证据目录.docx', '代理意见.pdf'],
    ['批注版-民事起诉状等3份.docx', '要素式-民事起诉状等3份.docx', '报告版-民事起诉状等3份.docx'],
  ],
]

/** One that is done and one that has failed, of each kind. */
const jobs = (firm: Firm): Omit<AiDialog, 'id'>[] =>
  orders.flatMap(([model_id, files, papers, more], index) =>
    [false, true].map((fails) => ({
      person_id: 1001,
      model_id,
      title: papers[0],
      created_at: ago(index * 7 + (fails ? 90 : 3), 'hour').unix(),
      feedback: 0,
      work: {
        files: files.map((name) => keep(firm, makeFile(name, [name], 0), name)),
        papers: papers.map((filename) => ({
          filename,
          desc: /^(.*)-/.exec(filename)?.[1] ?? filename.replace(/^采购|\..*$/g, ''),
          lines: [filename],
        })),
        fails,
        ...more,
      },
    })),
  )

const seed: Seed = {
  // Talks count from 81001 and jobs from 81101, so more than 100 talks would run into the ids of
  // the jobs.
  aiDialogs: (firm) => [
    ...talks.map(([age, model_id, [title]], index) => {
      const created_at = ago(age, 'hour').unix()
      return {
        id: 81_001 + index,
        person_id: 1001,
        model_id,
        title,
        created_at,
        pinned_at: index === 4 ? created_at : undefined,
        feedback: index === 1 ? 1 : 0,
      }
    }),
    ...jobs(firm).map((job, index) => ({ id: 81_101 + index, ...job })),
  ],
  aiRows(firm) {
    const rows: AiRow[] = []
    // The slice leaves out the job dialogs, which have no entry in talks and get no rows.
    firm.aiDialogs.slice(0, talks.length).forEach(({ id: dialog_id, model_id }, index) => {
      const own = { dialog_id, reasoning: '', pictures: [], files: [] }
      const [age, , questions] = talks[index]
      for (const [place, content] of questions.entries()) {
        const id = unguessableId()
        // Each question comes a ninth of an hour, or 400 seconds, after the one before, and its
        // answer 20 seconds after it. The 200 questions span about 22 hours, well within that
        // talk's age of 1300.
        const time = ago(age - place / 9, 'hour').unix()
        const question: AiRow = { ...own, id, from_type: 1, content, created_at: time }
        if (model_id === 3) Object.assign(question, attachments(firm))
        const answer = { ...own, id: unguessableId(), from_type: 2, question_id: id, created_at: time + 20 }
        // The result of answerTo is spread last so that its content, reasoning or pictures replace
        // the empty defaults from own.
        rows.push(question, { ...answer, ...answerTo(firm, question, model_id) })
      }
    })
    return rows
  },
}
export default seed
