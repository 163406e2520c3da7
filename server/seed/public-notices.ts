/*
 * Publishes a few notices of the first law firm, with HTML as content and generated attachments.
 * The file names trail each row; each goes through makeFile and keep, and the results become
 * doc_list. A row without names gets an empty list.
 */
import { host } from '../answer.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'

/**
 * The texts are put in unescaped, which lets tags inside them take effect.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

const rows: [title: string, from: string, content: string, ...files: string[]][] = [
  [
    '关于规范案件卷宗归档期限的通知',
    '管理委员会',
    paragraphs(
      '各部门：',
      '为保证卷宗完整，自下月起，案件办结后 <strong>30 日内</strong>须完成归档；逾期未归档的，暂缓结算该案律师费。',
      '归档前请核对以下材料：',
    ) +
      '<ul><li>委托合同与授权委托书原件</li><li>裁判文书及送达回证</li><li>结案小结</li></ul>' +
      paragraphs('具体要求见附件。'),
    '卷宗归档管理办法.pdf',
    '归档材料清单.xlsx',
    '结案小结模板.docx',
  ],
  [
    '新办公区启用安排',
    '行政中心',
    paragraphs('十二层新办公区将于下周一启用，调解室与两间会议室同时开放预约。') +
      `<figure><img src="${host}/mini/static/images/building-photo.png" alt="十二层平面示意"><figcaption>十二层平面示意</figcaption></figure>` +
      paragraphs('搬迁期间请妥善保管卷宗，当事人接待暂时安排在八层。'),
  ],
]

const seed: Seed = {
  // The ids follow the order of the rows from 9601, and the row's index is also passed to
  // makeFile.
  publicNotices: (firm) =>
    rows.map(([title, from_site, content, ...files], index) => ({
      id: 9601 + index,
      lawfirm_id: 1,
      title,
      from_site,
      content,
      doc_list: files.map((name) => keep(firm, makeFile(name, [title, name], index), name)),
    })),
}
export default seed
