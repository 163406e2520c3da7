/*
 * Takes bids from form to application: a new or returned bid is filled from the form, then applied
 * for, and ending a bid is an application of its own. `fill` serves both adding and editing, and
 * applyForBid sends the result off with the outcome of the clash check. Bids are read through
 * bidOf, which holds the rule on who may see them.
 */
import dayjs from 'dayjs'
import type { BidEndBody } from '../../src/api/approval-project-record.ts'
import type { ApprovalWith } from '../../src/api/approval-record.ts'
import type { BidEditInfo, BidEndInfo } from '../../src/api/bid-record.ts'
import { refuse } from '../answer.ts'
import { apply, ownApplication, ownDraft } from '../rules/approvals.ts'
import { listOf, nextId, rowOf, textOf, type SentTo, type Caller, type Calls } from '../area.ts'
import { filesOf } from '../rules/case-edit-info.ts'
import { hasClash } from '../rules/clashes.ts'
import { clientRow, knownClients } from '../rules/clients.ts'
import { isHeadOf } from '../rules/organisation.ts'
import { tenderFlags } from '../rules/tenders.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Bid } from '../records/bids.ts'
import type { Person } from '../records/people.ts'

/** A bid for its applicant and the heads of the firm. */
function bidOf(firm: Firm, me: Person, id: unknown): Bid {
  const bid = rowOf(firm.bids, Number(id))
  return bid.admin_id === me.id || isHeadOf(firm, me, bid.admin_id) ? bid : refuse('您无权查看该投标')
}

/** The notice from which an application begins, if the law firm can still take part. */
function openTender(firm: Firm, me: Person, url_id: string | undefined) {
  // Without a notice there is nothing to check, and the bid goes on without one.
  if (url_id && !tenderFlags(firm, me, url_id).can_bid) refuse('本所已创建该项目的投标，或投标已截止')
  return url_id
}

/** Takes over what the form sent. */
function fill(
  firm: Firm,
  me: Person,
  bid: Pick<Bid, 'id' | 'admin_id'> & Partial<Bid>,
  body: SentTo<'/api/project/add_bid' | '/api/project/edit_bid'>,
): Bid {
  // Client and opposite parties are looked up among the clients known to this person, not in the
  // whole list of the firm.
  const parties = knownClients(firm, me)
  // The new values are all worked out before Object.assign copies the first, so a refusal among
  // them leaves an existing bid unchanged. A bid keeps its number when edited; a new one gets the
  // year and the count plus one, so with 7 bids in 2030 it is TB2030008. If no notice is sent, the
  // stored one is kept and checked again.
  return Object.assign(bid, {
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
    url_id: openTender(firm, me, textOf(body.url_id) || bid.url_id),
  })
}

function applyForBid(caller: Caller, { id, name, client_id, opposite_client_ids }: Bid) {
  const parties = { client_ids: [client_id], opposite_client_ids }
  // Whether the parties clash is worked out at each application, so an edited bid is judged by its
  // new parties.
  apply(
    caller,
    { approve_type: 'project_approve_bid', title: name, project_id: id },
    hasClash(caller.firm, caller.me, parties),
  )
}

export const calls: Calls = {
  '/api/project/edit_bid_info'({ id }, { firm, me }): BidEditInfo {
    // contract and opposite_client_ids are taken out because the form gets them resolved, as files
    // and client rows, under other names.
    const { contract, opposite_client_ids, ...bid } = ownDraft(
      firm,
      me,
      bidOf(firm, me, id),
      'project_approve_bid',
    )
    return {
      ...bid,
      client_name: rowOf(firm.clients, bid.client_id).name,
      contract_info: filesOf(contract, ({ url }) => storedFile(firm, url)),
      opposite_client_list: opposite_client_ids.map((party) => clientRow(firm, rowOf(firm.clients, party))),
    }
  },
  '/api/project/add_bid'(body, caller) {
    const { firm, me } = caller
    const bid = fill(firm, me, { id: nextId(), admin_id: me.id }, body)
    // Stored after fill, which counts the bids for the number and must not count this one, and
    // before the application that refers to its id.
    firm.bids.push(bid)
    applyForBid(caller, bid)
  },
  '/api/project/edit_bid'(body, caller) {
    const { firm, me } = caller
    // ownDraft stands between finding the bid and changing it, so the form is not taken over
    // unless that check lets the bid through.
    const draft = ownDraft(firm, me, bidOf(firm, me, body.id), 'project_approve_bid')
    applyForBid(caller, fill(firm, me, draft, body))
  },

  '/api/project/detail_bid_end'({ id }, { firm, me }): BidEndInfo {
    // The details come from the form of the application, the remark from what the applicant sent.
    const { form, approve_type, sent } = ownApplication(firm, me, id, 'project_approve_bid_end')
    const { body } = form as ApprovalWith<BidEndBody>
    return { ...body, approve_type, remark: textOf(sent.remark) }
  },
  '/api/project/bid_end'({ id, ...sent }, caller) {
    if (!textOf(sent.revoke_reason)) refuse('终止原因不能为空')
    const { name, id: project_id } = bidOf(caller.firm, caller.me, id)
    apply(caller, { approve_type: 'project_approve_bid_end', title: name, project_id, sent })
  },
}
