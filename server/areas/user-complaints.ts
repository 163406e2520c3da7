/*
 * Lists the firm's complaint reasons and stores a caller's complaint about one of his own dialogs
 * once reason, text and files have passed.
 */
import { refuse } from '../answer.ts'
import { listOf, nextId, rowOf, textOf, type Calls } from '../area.ts'
import { ownDialog } from '../chats/conversations.ts'

export const calls: Calls = {
  '/v1/user/app/user/complain_option': (_, { firm }) => ({ type: firm.complaintReasons }),
  '/v1/user/app/user/submit_complain'({ dialog_id, type, content, doc_ids }, { firm, me }) {
    // Reasons nest one level deep, and a code from either level is accepted.
    const reasons = firm.complaintReasons.flatMap((reason) => [reason, ...(reason.childlist ?? [])])
    const { code } = reasons.find((reason) => reason.code === Number(type)) ?? refuse('请选择投诉类型')
    const text = textOf(content) || refuse('请输入投诉理由')
    const files = listOf(doc_ids).map((id) => rowOf(firm.files, id).id)
    if (!files.length) refuse('至少上传一张凭证')
    // ownDialog runs while the record is built, so its refusal comes before anything is pushed.
    firm.complaints.push({
      id: nextId(),
      person_id: me.id,
      dialog_id: ownDialog(firm, me, dialog_id).id,
      type: code,
      content: text,
      doc_ids: files,
    })
  },
}
