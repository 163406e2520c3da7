import type { NoticeApproval } from '../../src/api/approval-affairs-record.ts'
import { approvalDetail } from '../rules/approvals.ts'
import { rowOf, type Calls } from '../area.ts'

export const calls: Calls = {
  /** A notice that is published, or one that waits for it. */
  '/api/notice/detail_for_app'({ id }, { firm, me }) {
    const approve_type = 'approve_notice'
    if (firm.approvals.some((each) => each.id === Number(id) && each.approve_type === approve_type))
      return approvalDetail(firm, me, { id, approve_type })
    const notices = firm.publicNotices.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
    const { title, from_site, content, doc_list } = rowOf(notices, id)
    return {
      instanceid: '',
      approve_type,
      header: {
        approve_type_full_text: '发布公文',
        originator_name: from_site,
        originator_dept_name: '',
        approve_create_time: '',
        approve_status: 2,
      },
      button_option: {},
      body: { title, from_site, content, doc_list, scope: [] },
    } satisfies NoticeApproval
  },
}
