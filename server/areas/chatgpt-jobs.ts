import { refuse } from '../answer.ts'
import { nextId, ownRows, rowOf, type Calls } from '../area.ts'
import { filesAt } from '../files.ts'
import { documentKinds, workFor } from '../rules/ai-jobs.ts'
import { beginDialog } from '../rules/ai-dialogs.ts'

/** A contract's parties are known when they are asked for so often. */
const enough = 2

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
  '/v1/user/api/chatgpt/company_body'({ task_id }, { firm, me }) {
    const parse = rowOf(ownRows(firm.aiParses, me), task_id)
    const isOver = ++parse.asked >= enough
    if (!isOver || !parse.hasParties) return { running: isOver ? 2 : 1, hasBody: 0 }
    const [a, b, other] = firm.clients.filter(({ type }) => type === 2)
    return { running: 2, hasBody: 1, a: a.name, b: b.name, other: [other.name] }
  },
}
