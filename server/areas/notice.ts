import { rowOf, type Calls } from '../area.ts'

export const calls: Calls = {
  '/api/notice/detail_for_app'({ id }, { firm, me }) {
    const notices = firm.publicNotices.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
    const { title, from_site, content, doc_list } = rowOf(notices, id)
    return { body: { title, from_site, content, doc_list } }
  },
}
