import type {
  DocChangeApproval,
  NoticeApproval,
  PlanApproval,
  StampApproval,
} from '../../../src/api/approval-affairs-record.ts'
import type { Firm } from '../../firm.ts'
import type { Person } from '../../seed/people.ts'
import { attach, day, type Filler } from './form.ts'

const caseOf = ({ cases }: Firm, { id }: Person) =>
  cases.find(({ team }) => team.some(({ admin_id }) => admin_id === id)) ?? cases[0]

const stamp: Filler<StampApproval> = (firm, { title }, applicant) => {
  const { id, name, opposite_client_ids } = caseOf(firm, applicant)
  // One of them is a client of the firm, too.
  const recipients = firm.clients.filter(
    (client) => opposite_client_ids.includes(client.id) || client.name.includes('越陌'),
  )
  const relate_info = { id, name }
  return {
    body: {
      doc_info: [
        { ...attach(firm, `${title.replace(/用印$/, '')}.pdf`, name), paper_copies: 3, relate_info },
        {
          ...attach(firm, '律师函.docx', name),
          need_accept_name: true,
          accept_names: recipients.map((client) => client.name),
          accept_ids: recipients.map((client) => client.id),
          paper_copies: 2,
          relate_info,
        },
      ],
      seal_name: '律师事务所公章',
      remark: '今天下午寄出',
    },
  }
}

const docChange: Filler<DocChangeApproval> = (firm, { title }) => ({
  body: {
    doc_info: [
      {
        ...attach(firm, '委托代理合同.pdf', title),
        new_doc: attach(firm, '委托代理合同（修订）.pdf', title),
        stamp_type: 2,
        stamp_status_text: '待用印',
        paper_copies: 3,
      },
      {
        ...attach(firm, '风险告知书.pdf', title),
        new_doc: attach(firm, '风险告知书（修订）.pdf', title),
        stamp_type: 1,
        stamp_status_text: '已用印',
        paper_copies: 0,
      },
    ],
    remark: '客户更名，合同抬头随之修改',
  },
})

const notice: Filler<NoticeApproval> = (firm, { title }) => ({
  body: {
    title,
    from_site: '管理委员会',
    content:
      '<p>各部门：</p><p>为做好<strong>年终结算</strong>，请于本月 25 日前完成以下事项：</p>' +
      '<ul><li>核对已到账的律师费并完成分配</li><li>提交尚未报销的票据</li></ul>',
    doc_list: [attach(firm, '结算时间表.xlsx', '报销截止：25 日'), attach(firm, '律师费分配说明.pdf', title)],
    scope: [{ name: '民商事诉讼部' }, { name: '公司与并购部' }, { name: '财务部' }],
  },
})

const plan: Filler<PlanApproval> = (_, { title }) => ({
  body: {
    name: title,
    type_text: '业务拓展',
    start_end_time: `${day(10)} 至 ${day(190)}`,
    is_important: true,
    is_urgency: true,
    secrecy: 2,
    department_name: '民商事诉讼部',
    admin_names: ['宋知夏', '罗景行'],
    budget_list: [
      {
        budget_category_subject_id: 1,
        category_name: '市场费用',
        subject_name: '讲座场地',
        amount: 6000,
        desc: '每季度一场，共两场',
      },
      { budget_category_subject_id: 2, category_name: '市场费用', subject_name: '资料印制', amount: 1234.5 },
    ],
    custom_requirement_list: [
      {
        organization_id: 102,
        duty_name: '律师',
        num: 1,
        status_text: '招聘中',
        arrival_time: day(60),
        desc: '有建设工程经验',
      },
    ],
    auto_requirement_list: [{ organization_id: 102, duty_name: '律师助理', organization_num: 4 }],
  },
})

export const affairs = {
  doc_approve_stamp: stamp,
  doc_approve_change: docChange,
  approve_notice: notice,
  plan_approve: plan,
}
