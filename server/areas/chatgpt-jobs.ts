import { refuse } from '../answer.ts'
import { nextId, ownRows, rowOf, type Calls } from '../area.ts'
import { readText } from '../documents/read-text.ts'
import { contentOfFile, filesAt } from '../files.ts'
import type { Firm } from '../firm.ts'
import { documentKinds, workFor } from '../rules/ai-jobs.ts'
import { beginDialog } from '../rules/ai-dialogs.ts'
import type { FileRecord } from '../records/files.ts'

/** A contract's parties are known when they are asked for so often. */
const enough = 2

const gap = '[^\\S\\n]*'
/** Up to a comma or what the contract calls it from then on; 杭州（中国）有限公司 is one name, and a line to fill in none. */
const partyName = '(?:[^\\s，,；;。_＿【（(]|[（(](?!以下|下称|简称)[^）)\\n]*[）)])+'

/** Those whom a contract names as 甲方, 乙方 and so on. */
async function partiesOf(firm: Firm, file: FileRecord) {
  const content = Buffer.from(await contentOfFile(firm, file).arrayBuffer())
  // They stand at the beginning, and the pattern takes ever longer over a long text.
  const text = readText(file.filename, content).slice(0, 10_000)
  return [...'甲乙丙丁'].map((party) => {
    const naming = new RegExp(`${party}方${gap}(?:[（(][^）)]*[）)])?${gap}[:：]${gap}(${partyName})`)
    return naming.exec(text)?.[1]
  })
}

export const calls: Calls = {
  '/v1/user/api/chatgpt/option': () => ({ file_type: documentKinds }),
  '/v1/user/api/chatgpt/ai_contract'(body, { firm, me }) {
    const { work, title } = workFor(firm, me, body)
    return { chatgpt_dialog_id: beginDialog(firm, me, Number(body.type), title, work).id }
  },
  '/v1/user/api/chatgpt/review_company'({ file_url }, { firm, me }) {
    const [file] = filesAt(firm, [file_url])
    if (!file) return refuse('请重新上传合同')
    const hasParties = !firm.aiFaults.delete('nameless')
    const parse = { id: nextId(), person_id: me.id, file, hasParties, asked: 0 }
    firm.aiParses.push(parse)
    return { task_id: parse.id }
  },
  async '/v1/user/api/chatgpt/company_body'({ task_id }, { firm, me }) {
    const parse = rowOf(ownRows(firm.aiParses, me), task_id)
    if (++parse.asked < enough) return { running: 1, hasBody: 0 }
    const [a, b, ...other] = parse.hasParties ? await partiesOf(firm, parse.file) : []
    return a || b
      ? { running: 2, hasBody: 1, a, b, other: other.filter((name) => name !== undefined) }
      : { running: 2, hasBody: 0 }
  },
}
