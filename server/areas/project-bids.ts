import dayjs from 'dayjs'
import type { BidEditInfo, BidEndInfo } from '../../src/api/bid-record.ts'
import { refuse } from '../answer.ts'
import { apply } from '../rules/approvals.ts'
import { listOf, nextId, rowOf, textOf, type Body, type Calls } from '../area.ts'
import { filesOf } from '../rules/case-edit-info.ts'
import { optionName } from '../rules/cases.ts'
import { hasClash } from '../rules/clashes.ts'
import { clientRow, knownClients } from '../rules/clients.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Bid } from '../seed/bids.ts'
import type { Person } from '../seed/people.ts'

function bidOf({ bids, people }: Firm, me: Person, id: unknown): Bid {
  const bid = rowOf(bids, id)
  return rowOf(people, bid.admin_id).lawfirm_id === me.lawfirm_id ? bid : refuse('您无权查看该投标')
}

/** Takes over what the form sent. */
function fill(firm: Firm, me: Person, bid: Pick<Bid, 'id'> & Partial<Bid>, body: Body): Bid {
  const parties = knownClients(firm, me)
  return Object.assign(bid, {
    admin_id: me.id,
    client_id: rowOf(parties, body.client_id).id,
    agent_name: textOf(body.agent_name),
    agent_contacter: textOf(body.agent_contacter),
    agent_tel: textOf(body.agent_tel),
    name: textOf(body.name) || refuse('请输入项目名称'),
    number: bid.number ?? `TB${dayjs().format('YYYY')}${String(firm.bids.length + 1).padStart(3, '0')}`,
    purchase_type: Number(body.purchase_type),
    bid_type: Number(body.bid_type),
    contract_type: Number(body.contract_type),
    subject_amount: textOf(body.subject_amount),
    amount: textOf(body.amount),
    report_time: textOf(body.report_time),
    report_end_time: textOf(body.report_end_time),
    start_end_time: listOf(body.start_end_time).map(String),
    digest: textOf(body.digest),
    contract: listOf(body.contract_info) as Bid['contract'],
    opposite_client_ids: listOf(body.opposite_client_ids).map((id) => rowOf(parties, id).id),
    revoke_reason: '',
    remark: '',
    url_id: textOf(body.url_id) || bid.url_id,
  })
}

function applyForBid(firm: Firm, me: Person, { id, name, client_id, opposite_client_ids }: Bid) {
  const application = {
    todo_type: 'todo_project_initiate_apply',
    approve_type: 'project_approve_bid',
    type_text: '投标申请',
    title: name,
    project_id: id,
  }
  apply(firm, me, application, hasClash(firm, me, { client_ids: [client_id], opposite_client_ids }))
}

export const calls: Calls = {
  '/api/project/edit_bid_info'({ id }, { firm, me }): BidEditInfo {
    const { contract, opposite_client_ids, ...bid } = bidOf(firm, me, id)
    return {
      ...bid,
      client_name: rowOf(firm.clients, bid.client_id).name,
      contract_info: filesOf(contract, ({ url }) => storedFile(firm, url)),
      opposite_client_list: opposite_client_ids.map((party) => clientRow(firm, rowOf(firm.clients, party))),
    }
  },
  '/api/project/add_bid'(body, { firm, me }) {
    const bid = fill(firm, me, { id: nextId() }, body)
    firm.bids.push(bid)
    applyForBid(firm, me, bid)
  },
  '/api/project/edit_bid': (body, { firm, me }) =>
    applyForBid(firm, me, fill(firm, me, bidOf(firm, me, body.id), body)),

  '/api/project/detail_bid_end'({ id }, { firm, me }): BidEndInfo {
    const { project_id, approve_type } = rowOf(firm.approvals, id)
    const bid = bidOf(firm, me, project_id)
    return {
      ...bid,
      client_name: rowOf(firm.clients, bid.client_id).name,
      category_id: 0,
      category_name: '投标',
      purchase_type_text: optionName(firm, 'purchase_type', bid.purchase_type),
      bid_type_text: optionName(firm, 'bid_type', bid.bid_type),
      approve_type,
    }
  },
  '/api/project/bid_end'({ id, revoke_reason, remark }, { firm, me }) {
    const bid = bidOf(firm, me, id)
    bid.revoke_reason = textOf(revoke_reason) || refuse('终止原因不能为空')
    bid.remark = textOf(remark)
    apply(firm, me, {
      todo_type: 'todo_end_bid_apply',
      approve_type: 'project_approve_bid_end',
      type_text: '投标终止',
      title: bid.name,
      project_id: bid.id,
    })
  },
}
