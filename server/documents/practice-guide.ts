/*
 * Builds a statute once, when the module loads, as a record from a section's path to its numbered
 * articles. Areas, stages, sections and rules are multiplied: 7 × 9 × 2 × 10 articles.
 */
import { chineseNumber } from '../../src/utils/chinese-number.ts'

/**
 * The place in this list gives the part's number, so an insertion renumbers the parts and articles
 * after it.
 */
const areas = ['民事案件', '刑事案件', '行政案件', '劳动争议案件', '公司业务', '知识产权案件', '执行案件']
const stages = [
  '接受委托',
  '调查取证',
  '立案与应诉',
  '财产保全',
  '庭前准备',
  '出庭',
  '调解与和解',
  '上诉与申诉',
  '结案归档',
]
const sections = ['一般要求', '风险防范']

/**
 * Each rule yields one article in every section. It isn't told the section, so both sections of a
 * chapter read alike but for their numbers.
 */
const rules: ((area: string, stage: string) => string)[] = [
  (area, stage) =>
    `律师办理${area}，在${stage}时应当先核对委托人的身份和授权。律师不得超越授权代委托人作出决定；超越授权的，由该律师承担责任。`,
  (area, stage) =>
    `律师在${stage}前，应当向委托人说明${area}的程序、期限和律师费用，并由律师作书面记录；律师助理不得代为说明。`,
  (area, stage) =>
    `${stage}中形成的材料，由承办律师当日存入案件文档。${area}的原件由律师与委托人当面清点，律师不得代为销毁。`,
  (area, stage) =>
    `两名以上律师共同办理${area}的，应当在${stage}前分工。主办律师对期限负责，协办律师负责复核。`,
  (area, stage) =>
    `律师发现${area}存在利益冲突的，应当停止${stage}工作，由律师事务所告知委托人，并另行指派律师。`,
  (area, stage) =>
    `委托人的陈述与证据不一致的，律师应当在${stage}时提示其后果。律师不得协助伪造${area}的证据，也不得建议其他律师这样做。`,
  (area, stage) =>
    `${stage}的期限届满前三日，律师应当再次核对。${area}的期限由律师事务所另设提醒，提醒同时发给协办律师。`,
  (area, stage) =>
    `律师可以在${stage}时检索同类${area}的裁判，并注明出处。检索报告由律师签名，供其他律师参考。`,
  (area, stage) =>
    `对方没有委托律师的，律师在${stage}时应当使用通俗语言，不得就${area}作误导性说明。对方另行委托律师的，应当与该律师联系。`,
  (area, stage) =>
    `${stage}结束后三日内，律师应当向委托人书面通报${area}的进展，并由律师归入卷宗；更换律师的，一并移交。`,
]

/**
 * Runs on across sections: the first holds articles 1 to 10, the second 11 to 20, and the next
 * chapter starts at 21.
 */
let count = 0
const nextArticle = () => `第${chineseNumber(++count)}条`

/** A long statute: 1260 articles by the names of their sections. */
export const practiceGuide: Record<string, Record<string, string>> = Object.fromEntries(
  areas.flatMap((area, part) =>
    stages.flatMap((stage, chapter) =>
      sections.map((section, index) => [
        `第${chineseNumber(part + 1)}编 ${area}/第${chineseNumber(chapter + 1)}章 ${stage}/第${chineseNumber(index + 1)}节 ${section}`,
        Object.fromEntries(rules.map((rule) => [nextArticle(), rule(area, stage)])),
      ]),
    ),
  ),
)
