/*
 * Sends notices for publication and shows them. Adding and editing are the same handler: both
 * check the title and start an approval that carries what was sent. Reading for the editor
 * therefore goes to the caller's own application, while reading in the app accepts the id of
 * either an approval or a published notice and answers both in the same form.
 */
import type { NoticeApproval } from '../../src/api/approval-affairs-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { rowOf, type Calls, type Handler } from '../area.ts'
import { filesById } from '../files.ts'
import { scopeOf } from '../rules/approval-forms/affairs.ts'
import { text } from '../rules/approval-forms/form.ts'
import { apply, approvalDetail, ownApplication } from '../rules/approvals.ts'
import type { SentFor } from '../records/approvals.ts'

/**
 * Used for starting, finding and showing the approval, so an approval of another kind is not taken
 * for a notice.
 */
const approve_type = 'approve_notice'

/** Every sending starts an approval of its own. */
const send: Handler<void, SentFor<'approve_notice'>> = (sent, caller) =>
  void apply(caller, {
    approve_type,
    title: text(sent.title) || refuse('标题不能为空'),
    sent,
  })

export const calls: Calls = {
  '/api/notice/get_category_list': (_, { firm }) => ({
    list: firm.options.notice_category.map(({ code: id, name }) => ({ id, name })),
  }),
  '/api/notice/add': send,
  '/api/notice/edit': send,
  '/api/notice/detail'({ id }, { firm, me }) {
    // The answer is rebuilt from what was sent with the application, with file ids and scope
    // resolved again, so it can fill the form for another sending.
    const { sent } = ownApplication(firm, me, id, approve_type)
    return {
      approve_type,
      notice_category_id: Number(sent.notice_category_id),
      title: text(sent.title),
      content: text(sent.content),
      doc_list: filesById(firm, sent.doc_ids),
      scope: scopeOf(firm, sent.scope),
    }
  },

  /** A notice that is published, or one that waits for it. */
  '/api/notice/detail_for_app'({ id }, { firm, me }) {
    // Approvals are tried first; only an id that belongs to none of this type is looked up among
    // the published notices.
    if (firm.approvals.some((each) => each.id === Number(id) && each.approve_type === approve_type))
      return approvalDetail(firm, me, id, approve_type)
    // Narrowed to the caller's firm before the lookup, so an id from another firm is not found.
    const notices = firm.publicNotices.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
    const { title, from_site, content, doc_list } = rowOf(notices, id)
    // A published notice has no approval behind it, so the fields for one are filled in: no
    // instance, no buttons, and the status of a passed approval. `satisfies` has the compiler
    // check the shape without widening the type.
    return {
      instanceid: '',
      approve_type,
      header: {
        approve_type_full_text: '发布公文',
        originator_name: from_site,
        originator_dept_name: '',
        approve_create_time: '',
        approve_status: APPROVE_STATUS_ENUM.YiTongGuo,
      },
      button_option: {},
      body: { title, from_site, content, doc_list, scope: [] },
    } satisfies NoticeApproval
  },
}
