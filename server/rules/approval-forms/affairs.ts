/*
 * Defines the forms of three approvals: a change of sealed documents, a notice and a department's
 * plan. Each passes two functions to fromSent. The first writes request data that fits an
 * approval's title, and the second turns request data, with its ids and codes, into the body that
 * is read. Both deal in the same shape, so a field added to one usually concerns the other.
 */
import type {
  DocChangeApproval,
  NoticeApproval,
  PlanApproval,
} from '../../../src/api/approval-affairs-record.ts'
import { listOf, numbersOf, records, rowOf, type Body } from '../../area.ts'
import { refuse } from '../../answer.ts'
import { filesById, storedFile } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { SentFor } from '../../records/approvals.ts'
import type { Person } from '../../records/people.ts'
import { hasRole, optionName } from '../cases.ts'
import { fileOf, folderIn } from '../library.ts'
import { colleaguesOf } from '../organisation.ts'
import { attach, day, fromSent, staff, text } from './form.ts'

const sealStates: Record<number, string> = { 1: '待用印', 2: '已用印' }

/** Sealed documents, each with what is to take its place. */
export const sealedDocuments = (
  firm: Firm,
  { doc_info }: Pick<SentFor<'doc_approve_change' | 'doc_approve_revoke'>, 'doc_info'>,
) =>
  records(doc_info).map(({ id, url, stamp_type = 2, stamp_status = 1, paper_copies = 2 }) => ({
    ...rowOf(firm.files, id),
    stamp_type: Number(stamp_type),
    stamp_status: Number(stamp_status),
    paper_copies: Number(paper_copies),
    new_doc: storedFile(firm, url),
  }))

const docChange = fromSent<DocChangeApproval, 'doc_approve_change'>(
  (firm, { title }, applicant) => {
    // The title has to begin with two characters that also occur in the name of a case in which
    // the applicant has a role. Without such a case the next line throws.
    const client = title.slice(0, 2)
    const owner = firm.cases.find((each) => each.name.includes(client) && hasRole(each, applicant))!
    const { entries } = folderIn(firm, applicant, owner.id, undefined)
    // The case's top folder must hold a PDF of exactly this name, since the id of the document to
    // be replaced comes from there.
    const change = (name: string) => ({
      id: fileOf(
        firm,
        entries.find(({ filename }) => filename === `${name}.pdf`)!,
      )!.id,
      url: attach(firm, `${name}（修订）.pdf`, owner.name).url,
    })
    // The contract leaves stamp_type and stamp_status out, so sealedDocuments fills in 2 and 1,
    // and it reads 待用印. The second document's status 2 reads 已用印. Its paper_copies stays 0,
    // because a default replaces only undefined.
    return {
      doc_info: [
        { ...change('民事委托代理合同'), paper_copies: 3 },
        { ...change('风险告知书'), stamp_type: 1, stamp_status: 2, paper_copies: 0 },
      ],
      remark: '客户更名，合同抬头随之修改',
    }
  },
  (firm, sent) => ({
    body: {
      doc_info: sealedDocuments(firm, sent).map(({ stamp_status, new_doc, ...document }) => ({
        ...document,
        new_doc: new_doc ?? refuse('请上传变更文档'),
        stamp_status_text: sealStates[stamp_status],
      })),
      remark: text(sent.remark),
    },
  }),
)

/** So many people each post has in a department. */
export const establishmentSize = 4

/** Departments and people by their ids, which they never share. */
export const scopeOf = ({ departments, people }: Firm, ids: unknown) =>
  listOf(ids).flatMap((id) => {
    // An id that fits neither a department nor a person is dropped without a refusal, so the
    // result can be shorter than the list sent.
    const found = [...departments, ...people].find((each) => each.id === Number(id))
    return found ? { id: found.id, name: found.name } : []
  })

/**
 * A title with 值班 in it gets the text about duty shifts and one attachment; other titles get the
 * year-end text and two. The scope mixes no names in: it holds ids, which scopeOf turns into names
 * for the reader.
 */
const notice = fromSent<NoticeApproval, 'approve_notice'>(
  (firm, { title }) => ({
    notice_category_id: 1,
    title,
    ...(title.includes('值班')
      ? {
          content: '<p>诉讼部各位同事：</p><p>节假日期间每天由两位律师值班，值班表见附件。</p>',
          doc_ids: [attach(firm, '值班表.xlsx', title).id],
        }
      : {
          content:
            '<p>各部门：</p><p>为做好<strong>年终结算</strong>，请于本月 25 日前完成以下事项：</p>' +
            '<ul><li>核对已到账的律师费并完成分配</li><li>提交尚未报销的票据</li></ul>',
          doc_ids: [
            attach(firm, '结算时间表.xlsx', '报销截止：25 日').id,
            attach(firm, '律师费分配说明.pdf', title).id,
          ],
        }),
    scope: [102, 103, 108],
  }),
  (firm, { title, content, doc_ids, scope }, _, applicant) => ({
    body: {
      title: text(title),
      from_site: staff(firm, applicant).department_name,
      content: text(content),
      doc_list: filesById(firm, doc_ids),
      scope: scopeOf(firm, scope),
    },
  }),
)

/** The people of a department's plan, and what it asks for. */
export const planParts = (firm: Firm, applicant: Person, sent: SentFor<'plan_approve'>) => {
  const requirements = records(sent.requirement_list)
  // Type 1 is custom and whatever else is sent, even a missing type, counts as auto. Each
  // requirement thus lands in exactly one of the two lists.
  const isCustom = ({ type }: Body) => Number(type) === 1
  // The list is filtered from the applicant's colleagues, so an id from outside them is dropped,
  // and the order is that of the colleagues and not of the ids sent.
  return {
    admin_list: colleaguesOf(firm, applicant).filter(({ id }) => numbersOf(sent.admin_ids).includes(id)),
    custom: requirements.filter(isCustom),
    auto: requirements.filter((requirement) => !isCustom(requirement)),
  }
}

/**
 * The two requirements cover both branches of planParts: the first has type 1 and brings its own
 * num, "1", which is shown as the number 1. The second has type 2 and no num, and shows
 * establishmentSize, 4, instead.
 */
const plan = fromSent<PlanApproval, 'plan_approve'>(
  (_, { title }) => ({
    name: title,
    type: 2,
    start_end_time: [day(10), day(190)],
    is_important: true,
    is_urgency: true,
    secrecy: 2,
    admin_ids: [1009, 1010],
    budget_list: [
      { budget_category_subject_id: 1, amount: 6000 },
      { budget_category_subject_id: 2, amount: 1234.5 },
    ],
    requirement_list: [
      { organization_id: 2, type: 1, num: '1', arrival_time: day(60), desc: '有建设工程经验' },
      { organization_id: 3, type: 2 },
    ],
  }),
  (firm, sent, _, applicant) => {
    const { admin_list, custom, auto } = planParts(firm, applicant, sent)
    const postName = (id: unknown) => optionName(firm, 'establishment', Number(id))
    return {
      body: {
        name: text(sent.name),
        type_text: optionName(firm, 'plan_department_type', Number(sent.type)),
        start_end_time: listOf(sent.start_end_time).join(' 至 '),
        is_important: !!sent.is_important,
        is_urgency: !!sent.is_urgency,
        secrecy: Number(sent.secrecy),
        department_name: staff(firm, applicant).department_name,
        admin_names: admin_list.map(({ name }) => name),
        budget_list: records(sent.budget_list).map(({ budget_category_subject_id, amount }) => {
          // Only the subject's id and the amount come from the request; the names and the
          // description are read from the firm's own budget subjects.
          const { id, category_name, subject_name, desc } = rowOf(
            firm.budgetSubjects,
            budget_category_subject_id,
          )
          return {
            budget_category_subject_id: id,
            category_name,
            subject_name,
            amount: Number(amount),
            desc,
          }
        }),
        custom_requirement_list: custom.map(({ organization_id, num, arrival_time, desc }) => ({
          organization_id: Number(organization_id),
          duty_name: postName(organization_id),
          num: Number(num),
          status_text: '招聘中',
          arrival_time: text(arrival_time),
          desc: text(desc),
        })),
        auto_requirement_list: auto.map(({ organization_id }) => ({
          organization_id: Number(organization_id),
          duty_name: postName(organization_id),
          organization_num: establishmentSize,
        })),
      },
    }
  },
)

/**
 * The keys are the approval kinds that the fromSent calls above name as their second type
 * argument, so a form and its key have to change together.
 */
export const affairs = {
  doc_approve_change: docChange,
  approve_notice: notice,
  plan_approve: plan,
}
