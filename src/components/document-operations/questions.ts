/*
 * Maps some of the operations to the question put before them; a key missing here has none. Each
 * value is a function of the chosen entries, so the texts and the request belong to that choice,
 * and nothing goes out until `send` is called.
 */
import { $api } from '@/api'
import type { DocItem } from '@/api/library-record'
import type { ApiCallResult } from '@/api/request'
import type { OperationKey } from './operations'

/** What the user confirms first. */
export interface Question {
  title: string
  content?: string
  confirmText?: string
  send: () => Promise<ApiCallResult<unknown>>
  done: string
  /** Stays open until the service has agreed, and says so with a text of its own when it does not. */
  refused?: string
}

const withdrawn = '撤销成功'
const idsOf = (items: DocItem[]) => items.map(({ id }) => id)

export const questions: { [Key in OperationKey]?: (items: DocItem[]) => Question } = {
  // The one question here that covers several entries: with two the title counts them, "确定删除2项？",
  // and all their ids go in one request.
  del: (items) => ({
    title: items.length > 1 ? `确定删除${items.length}项？` : '确定删除？',
    content: '删除的内容将进入回收站，30天后自动彻底删除',
    confirmText: '删除',
    send: () => $api.docs.docShareDel({ ids: idsOf(items) }),
    done: '删除成功',
  }),
  // Only the first entry counts, and an empty list throws. The request goes by `approve_id`, not
  // by the entry's own id.
  cancel: ([{ approve_id: id, approve_type, approve_type_full_text }]) => ({
    title: '确认撤销',
    content: `您确认撤销“${approve_type_full_text}”吗？`,
    send: () => $api.flow.cancel({ id, approve_type }),
    done: withdrawn,
    refused: '撤销异常',
  }),
  cancel_stamp: ([{ id }]) => ({
    title: '你确定要撤销盖章审批吗？',
    send: () => $api.doc.cancelStamp({ id }),
    done: withdrawn,
  }),
  cancel_electronic: ([{ id }]) => ({
    title: '确认撤销？',
    send: () => $api.doc.cancelElectronic({ id }),
    done: withdrawn,
  }),
  cancel_electronic_third: ([{ id: att_id }]) => ({
    title: '确认撤销？',
    send: () => $api.esign.cancelElectronicThird({ att_id }),
    done: withdrawn,
  }),
  urge_electronic: ([{ id: att_id }]) => ({
    title: '确认催签？',
    send: () => $api.esign.urgeElectronic({ att_id }),
    done: '催签成功',
  }),
}
