/*
 * Builds the notices that one reader finds from the service account. It first picks the records
 * that concern this reader, then lists rows of age, kind and content, and finally turns each row
 * into a custom letter. Titles and ids are largely taken from the firm's records, so people,
 * devices, cases, invoice requests, questions, comments, log copies and schedules must be filled
 * before this runs.
 */
import type { Firm } from '../firm.ts'
import { noticeAccount } from '../messaging.ts'
import { booksOf } from '../rules/books.ts'
import { copyNotice } from '../rules/work-logs.ts'
import { customLetter, type Letter } from './letter.ts'

/**
 * Letters are addressed by name, and the same name finds the person below, so it must match an
 * entry in people exactly.
 */
const reader = '沈亦舟'

/** What the service itself tells: one notice of every kind. */
export function notices(firm: Firm): Letter[] {
  const { approvals, schedules, cases, questions, people, devices, orders } = firm
  // The id leads to the reader's case, approval and log copy; the mobile number leads to the
  // device.
  const { id: account, mobile } = people.find(({ name }) => name === reader)!
  const device = devices.find((each) => each.mobile === mobile)!
  const own = cases.find(({ team }) => team.some(({ admin_id }) => admin_id === account))!
  // If the reader has received no approval, the first one of the firm stands in, so the last row
  // still has something to show.
  const approval = approvals.find(({ received }) => received.includes(account)) ?? approvals[0]
  // The invoice notice follows a chain from request to order to client, and each link has to
  // exist.
  const [request] = firm.invoiceRequests
  const order = orders.find(({ id }) => id === request.order_id)!
  const buyer = firm.clients.find(({ id }) => id === order.client_id)!
  // Shared by several rows, which the type_code inside their content tells apart.
  const business = ['system-dynamic', '[业务动态]'] as const
  // Ages are minutes, so 20_000 is nearly fourteen days ago. The rows do not run by age: 3900
  // follows 1460.
  const rows: [age: number, kind: readonly [data: string, description: string], extension: object][] = [
    [
      20_000,
      ['system-notification', '[系统通知]'],
      { type: 'welcome', title: '欢迎使用律师端', content: '案件、审批、日程和消息，都在这里。' },
    ],
    [
      9300,
      ['TYPE_INVOICE_APPLY', '[开票申请]'],
      {
        id: request.id,
        title: '开票申请',
        content: `客户${buyer.name}申请开具服务费发票，金额${booksOf(firm, order).received}元`,
      },
    ],
    [
      8700,
      ['system-notification', '[系统通知]'],
      {
        type: 'noButton',
        title: '接单成功',
        content: '您已成功接单，请在“我服务的用户”中尽快与用户沟通。',
      },
    ],
    [
      4300,
      ['case_notice', '[案件通知]'],
      { title: '案件有新的进展：<b>证据交换</b>已完成', project_name: own.name, project_id: own.id },
    ],
    [
      2950,
      ['comment', '[评论]'],
      {
        id: questions[0].id,
        comment_id: firm.answerComments[0].id,
        title: '您的回答收到新评论',
        content: firm.answerComments[0].content,
        question: questions[0].desc,
      },
    ],
    [
      1460,
      ['TYPE_ORDER_CONSULT', '[新咨询]'],
      {
        ext: { service_title: '劳动争议', service_content: '公司口头通知我下周不用来了，我该怎么保留证据？' },
      },
    ],
    [
      3900,
      business,
      { type_code: 'esign_finish', type_name: '签署完成', title: '委托代理合同已由各方签署', relate_id: 1 },
    ],
    [
      3300,
      business,
      {
        type_code: 'login_device_confirm',
        type_name: '新设备登录',
        title: `您的账号在“${device.name}”上登录`,
        relate_id: device.id,
      },
    ],
    [
      1900,
      business,
      copyNotice(
        firm,
        firm.logCopies.findLast(({ person_id }) => person_id === account)!,
      ),
    ],
    [
      520,
      business,
      {
        type_code: 'company_detector_remind',
        type_name: '企业变更提醒',
        title: '您关注的 2 家企业有工商变更',
      },
    ],
    [
      240,
      business,
      {
        type_code: 'normal_schedule',
        type_name: '日程提醒',
        title: schedules[0].title,
        relate_id: schedules[0].id,
      },
    ],
    [
      35,
      business,
      {
        type_code: approval.approve_type,
        type_name: approval.type_text,
        title: approval.title,
        relate_id: approval.id,
      },
    ],
  ]
  // The kind is spread because its tuple is readonly and customLetter takes a mutable one.
  return rows.map(([age, kind, extension]) =>
    customLetter(noticeAccount, reader, age, [...kind], { ...extension }),
  )
}
