/*
 * Lists approvals for the person signed in: those he started, those waiting for him, those he
 * decided and those copied to him. The four list calls differ only in the test they pass to
 * listed, which filters by kind and status, searches, sorts and pages, and has shown turn each
 * approval into a row. Counts are worked out from firm.approvals at each request, so there are no
 * stored totals to keep in step. Whether a copy was read is kept in the approval's own read list,
 * which set_all_read fills.
 */
import type {
  ApplicationGroup,
  ApprovalButtons,
  ApprovalKindNode,
  ApprovalRecord,
  ApprovalStatusOption,
  QuickPhrase,
} from '../../src/api/approval-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { agreed, refused } from '../rules/approval-decisions.ts'
import { buttonsOf, detailCall } from '../rules/approvals.ts'
import { paged, rowOf, searched, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { approvalKinds, type Approval } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'

const { DaiShenPi, YiTongGuo, YiTuiHui, YiCheXiao } = APPROVE_STATUS_ENUM

/**
 * Serves both the rows and the labels of the totals.
 */
const statuses: Record<number, string> = {
  [DaiShenPi]: '待审批',
  [YiTongGuo]: '已通过',
  [YiTuiHui]: '已退回',
  [YiCheXiao]: '已撤销',
}
/**
 * The values for read and unread go out as is_read and come back as read_status. Neither is 0,
 * which leaves 0 free to mean no filter.
 */
const unread = 1
const read = 2

/** The kinds of approvals begin with the name of their group. */
const groups: Record<string, string> = {
  project_approve: '案件与项目',
  archive_borrow: '档案借阅',
  doc_approve: '文档',
  approve_notice: '公文',
  plan_approve: '部门计划',
  normal_approve: '行政与报销',
  finance_approve: '工资',
  personnel_approve: '人事',
}

/**
 * Worked out once when the module loads, as the kinds and groups are fixed.
 */
const kindTree = Object.entries(groups).flatMap(([group, name]): ApprovalKindNode[] => {
  const childlist = Object.entries(approvalKinds).flatMap(([id, kind]) =>
    id.startsWith(group) ? { id, name: kind.name } : [],
  )
  // A group with one kind would be a needless level, so the kind stands in its place; a group
  // without kinds disappears. With three kinds, the group becomes a node with three children.
  return childlist.length > 1 ? [{ id: group, name, childlist }] : childlist
})

/**
 * The codes are short names for the application forms, not values of approve_type: reimburse here
 * is normal_approve_reimburse there.
 */
const applications: ApplicationGroup[] = [
  {
    code: 'finance',
    name: '财务',
    children: [
      { code: 'reimburse', name: '报销' },
      { code: 'payout', name: '预支' },
      { code: 'borrow', name: '借支' },
      { code: 'linkuan', name: '领款' },
    ],
  },
  {
    code: 'office',
    name: '行政',
    children: [
      { code: 'claim', name: '领用' },
      { code: 'purchase', name: '采购' },
      { code: 'maintain', name: '维修/报废' },
    ],
  },
  {
    code: 'personnel',
    name: '人事',
    children: [
      { code: 'worker', name: '转正' },
      { code: 'leave', name: '离职' },
      { code: 'recruitment', name: '招聘' },
    ],
  },
]

/** By what the opinion goes with. */
const phrases: Record<number, string[]> = {
  [agreed]: ['同意', '同意，请尽快办理', '情况属实，同意'],
  [refused]: ['材料不齐，请补充后重新提交', '金额与票据不符，请核对', '请先与部门负责人沟通'],
}

/** A month's wages are confirmed in the list, without an opinion. */
function listButtons(firm: Firm, me: Person, approval: Approval): ApprovalButtons {
  // For wages, pass goes out under the name confirm, and the other two buttons are left out.
  const { waiver, refuse, pass } = buttonsOf(firm, me, approval)
  return approval.approve_type === 'finance_approve_wage' ? { confirm: pass } : { waiver, refuse, pass }
}

/**
 * Takes firm and me first, so that what it returns can be handed to paged as the function for one
 * row.
 */
const shown =
  (firm: Firm, me: Person) =>
  (approval: Approval): ApprovalRecord => {
    const { id, approve_type, type_text, title, create_time, status, received } = approval
    const { name, gender } = rowOf(firm.people, approval.admin_id)
    // is_read is present only for people the approval was copied to; for others the spread of
    // false adds no field. received turns from ids into names.
    return {
      id,
      approve_type,
      type_text,
      title,
      initiator: { name, gender },
      create_time,
      status,
      status_text: statuses[status],
      received: received.map((person) => rowOf(firm.people, person).name),
      ...(approval.copied.includes(me.id) && { is_read: approval.read.includes(me.id) ? read : unread }),
      button_option: listButtons(firm, me, approval),
    }
  }

/**
 * Looks through every step, so a decision counts even when the approval has since moved on to
 * others.
 */
const hasDecided = ({ steps }: Approval, me: Person) =>
  steps.some(({ decisions }) => decisions.some(({ admin_id }) => admin_id === me.id))

/**
 * Someone it wasn't copied to has nothing unread, whatever the read list says.
 */
const isUnread = ({ copied, read }: Approval, { id }: Person) => copied.includes(id) && !read.includes(id)

/** A group stands for all its kinds. */
const isOfKind = ({ approve_type }: Approval, wanted: string) =>
  !wanted ||
  approve_type === wanted ||
  (Object.hasOwn(groups, wanted) && approve_type.startsWith(`${wanted}_`))

/** The newest first. */
function listed(
  firm: Firm,
  me: Person,
  query: SentTo<
    | '/api/approve/get_from_me_list_for_app'
    | '/api/approve/get_to_me_wait_deal'
    | '/api/approve/get_to_me_already_deal'
    | '/api/approve/get_at_me_list_for_app'
  >,
  belongs: (approval: Approval) => boolean,
) {
  // Nothing sent means every kind. A group such as personnel_approve takes in
  // personnel_approve_worker, and a full kind matches itself alone.
  const type = String(query.type ?? '')
  // Missing or unreadable text becomes 0, which lets every status through.
  const status = Number(query.status) || 0
  const rows = firm.approvals.filter(
    (each) => belongs(each) && isOfKind(each, type) && (!status || each.status === status),
  )
  // The words searched are those of the title and the applicant's name.
  const found = searched(rows, query.search, ({ title, admin_id }) => [
    title,
    rowOf(firm.people, admin_id).name,
  ])
  // Times are compared as text, so create_time has to keep a form that sorts by date. At equal
  // times the higher id comes first. toSorted returns a new array.
  const sorted = found.toSorted(
    (one, other) => other.create_time.localeCompare(one.create_time) || other.id - one.id,
  )
  return paged(sorted, query, shown(firm, me))
}

/**
 * Withdrawn approvals count in 全部 but stand beside it, not among its children. With two waiting,
 * one passed and one withdrawn, 全部 is 4, its children are 2, 1 and 0, and 已撤销 is 1.
 */
function totals(approvals: Approval[]): ApprovalStatusOption[] {
  const option = (id: number) => ({
    id,
    label: statuses[id],
    total: approvals.filter(({ status }) => status === id).length,
  })
  return [
    { id: 0, label: '全部', total: approvals.length, children: [DaiShenPi, YiTongGuo, YiTuiHui].map(option) },
    option(YiCheXiao),
  ]
}

export const calls: Calls = {
  '/api/approve/wait_deal_num': (_, { firm, me }) => ({
    wait_deal: firm.approvals.filter(({ received }) => received.includes(me.id)).length,
    wait_read: firm.approvals.filter((each) => isUnread(each, me)).length,
  }),
  '/api/approve/get_option_list': () => ({ type_list: kindTree }),
  '/api/approve/get_type_list_for_app': () => applications,
  '/v1/user/api/approve/fast_repair_option': ({ operate_type }): QuickPhrase[] =>
    (phrases[Number(operate_type)] ?? Object.values(phrases).flat()).map((content) => ({ content })),

  '/api/approve/get_from_me_list_for_app': (query, { firm, me }) =>
    listed(firm, me, query, ({ admin_id }) => admin_id === me.id),
  '/api/approve/get_to_me_wait_deal': (query, { firm, me }) =>
    listed(firm, me, query, ({ received }) => received.includes(me.id)),
  '/api/approve/get_to_me_already_deal': (query, { firm, me }) =>
    listed(firm, me, query, (each) => hasDecided(each, me)),
  '/api/approve/get_at_me_list_for_app': ({ read_status, is_read, ...query }, { firm, me }) =>
    listed(firm, me, query, (each) => {
      // An approval that wasn't copied to the person comes out as read here, which is why copied
      // is tested again below.
      const state = isUnread(each, me) ? unread : read
      // For one already read, the state is 2: read_status 2 or 0 keeps it, and read_status 1 drops
      // it.
      const isWanted = !Number(read_status) || Number(read_status) === state
      // is_read works the other way from the field in the rows: 1 asks for unread ones only, and
      // any other value asks for nothing.
      return each.copied.includes(me.id) && isWanted && (Number(is_read) !== 1 || state === unread)
    }),
  '/api/approve/get_from_me_total': (_, { firm, me }) =>
    totals(firm.approvals.filter(({ admin_id }) => admin_id === me.id)),
  '/api/approve/get_to_me_total_for_app': (_, { firm, me }) =>
    totals(firm.approvals.filter((each) => hasDecided(each, me))),
  '/api/approve/get_at_me_total': (): ApprovalStatusOption[] => [
    { id: 0, label: '全部' },
    { id: unread, label: '未读' },
    { id: read, label: '已读' },
  ],
  '/api/approve/set_all_read'(_, { firm, me }) {
    // Only unread copies get the id, so calling this twice never enters a person twice.
    for (const each of firm.approvals) if (isUnread(each, me)) each.read.push(me.id)
  },

  '/api/approve/detail_worker_for_app': detailCall('personnel_approve_worker'),
  '/api/approve/detail_leave_office_for_app': detailCall('personnel_approve_leave'),
  '/api/approve/detail_recruitment_for_app': detailCall('personnel_approve_recruitment'),
}
