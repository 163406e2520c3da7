/*
 * Makes the incoming notices from rows that hold only what sets each one apart. The seed adds
 * defaults, times spaced by the row's position, and scanned files that it stores in the firm on
 * the way.
 */
import { ago } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'
import type { IncomingNotice } from '../records/incoming-notices.ts'

/**
 * Hours from now: the sign is turned for `ago`, so time(96) is four days ahead and time(-30) is
 * thirty hours back.
 */
const time = (hours: number) => ago(-hours, 'hour').format('YYYY-MM-DD HH:mm:ss')

/**
 * The picked fields have no default below, so a row must give them; the rest is optional.
 */
type Row = Pick<IncomingNotice, 'title' | 'from_site' | 'from_number' | 'admin_id'> & Partial<IncomingNotice>

/** One in each state. */
const rows: Row[] = [
  {
    title: '关于开展律师行业专项检查的通知',
    from_site: '杭州市司法局',
    from_number: '杭司〔2026〕118号',
    admin_id: 1027,
    approver: 1001,
    remark: '请民商事诉讼部准备自查材料',
  },
  {
    title: '关于报送年度考核材料的函',
    from_site: '杭州市律师协会',
    from_number: '杭律协函〔2026〕76号',
    admin_id: 1001,
    approver: 1005,
    approve_comment: '请人事部汇总后于周五前报送',
  },
  {
    title: '协助调查函',
    from_site: '杭州市云畈区人民法院',
    from_number: '（2026）浙0199民初5002号',
    admin_id: 1001,
    approver: 1005,
    approve_comment: '同意协助，注意保密',
    undertake_department_id: 102,
  },
  {
    title: '关于调整诉讼服务中心办公时间的公告',
    from_site: '杭州市中级人民法院',
    from_number: '杭中法〔2026〕41号',
    admin_id: 1027,
    notice_category_id: 1,
    scope: [102, 104, 1002],
  },
]

const seed: Seed = {
  incomingNotices: (firm) =>
    rows.map((row, index) => {
      // Each call stores another file, so it runs only where an id is needed: for the scan, and
      // for a reply when a department undertakes the matter.
      const store = (filename: string) =>
        keep(firm, makeFile(filename, [row.title, '', row.from_site, row.from_number], index), filename).id
      // The row is spread last so that its values replace the defaults. Index 2 is created 90
      // hours ago, received 93 hours ago and planned for 48 hours ahead; a notice of category 1
      // has no planned time.
      return {
        id: 9601 + index,
        notice_category_id: 2,
        remark: '',
        doc_ids: [store('来文扫描件.pdf')],
        scope: [],
        approver: 0,
        create_time: time(-30 * (index + 1)).slice(0, -3),
        receive_time: time(-31 * (index + 1)),
        plan_operate_time: row.notice_category_id === 1 ? '' : time(96 - 24 * index),
        approve_comment: '',
        undertake_department_id: 0,
        transact_result: row.undertake_department_id ? [store('回函.pdf')] : [],
        ...row,
      }
    }),
}
export default seed
