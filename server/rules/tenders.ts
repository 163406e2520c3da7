/*
 * Searches tender notices, tells whether a law firm can still apply for one, and words saved
 * subscriptions for display. Searches and subscriptions share the same conditions, which are first
 * brought into one form where an empty text or list means no restriction. Budget ranges come from
 * one table that feeds the options, the filter and the subscription texts alike.
 */
import dayjs from 'dayjs'
import type { BidConditions, BidOptionLists, BidSubscription, TenderFlags } from '../../src/api/bid-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { alike, listOf, rowOf, textOf, wordsOf, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Area } from '../records/catalogues.ts'
import type { Person } from '../records/people.ts'
import type { TenderSubscription } from '../records/tender-subscriptions.ts'
import type { Tender } from '../records/tenders.ts'

const { DaiShenPi, YiTongGuo } = APPROVE_STATUS_ENUM

/** Notices show these as they come. */
const words = (names: string) => names.split(' ').map((name) => ({ code: name, name }))

/**
 * Bounds are in units of 10,000 yuan, as the names say, and both ends count: a budget of 50 falls
 * under code 2 as well as code 3.
 */
const amounts: Record<string, [name: string, from: number, to: number]> = {
  1: ['20万以下', 0, 20],
  2: ['20-50万', 20, 50],
  3: ['50-100万', 50, 100],
  4: ['100-500万', 100, 500],
  5: ['500万以上', 500, Infinity],
}

export const tenderOptions: BidOptionLists = {
  query_scope: [
    { code: 'all', name: '全部内容' },
    { code: 'title', name: '仅标题' },
    { code: 'product', name: '仅采购内容' },
  ],
  type: words('招标公告 中标公告 变更公告 终止公告'),
  sub_type: words('招标 候选人 中标 变更 终止 废标'),
  bidding_budget: Object.entries(amounts).map(([code, [name]]) => ({ code, name })),
}

export function conditionsOf(
  body: SentTo<
    '/v1/user/api/bid/get_list' | '/v1/user/api/bid/add_subscribe' | '/v1/user/api/bid/edit_subscribe'
  >,
): BidConditions {
  return {
    query: textOf(body.query),
    query_scope: textOf(body.query_scope),
    area_code: listOf(body.area_code).map(String),
    bidding_budget: textOf(body.bidding_budget),
    type: textOf(body.type),
    sub_type: textOf(body.sub_type),
  }
}

/** The codes of a province and a city end in zeros where those of their districts go on. */
const liesIn = (district: string, code: string) => district.startsWith(code.replace(/(00){1,2}$/, ''))

/**
 * Takes a code from the table or a range typed as text. "30-80" is no code, so it is split into 30
 * and 80; the leading amount merely fills the place of the name, which is skipped.
 */
function isAffordable(budget: number, amount: string) {
  const [, from, to] = amounts[amount] ?? [amount, ...amount.split('-').map(Number)]
  return budget >= from && budget <= to
}

/**
 * Days are compared as text, which works because YYYY-MM-DD sorts by date; the range has to come
 * in that form. Both days are included, and if either is left out there is no limit.
 */
function isWithin(seconds: number, range: unknown) {
  const day = dayjs.unix(seconds).format('YYYY-MM-DD')
  const [start, end] = listOf(range)
  return !start || !end || (day >= String(start) && day <= String(end))
}

function textsOf({ title, product, project_name, province, city, area }: Tender, scope: string) {
  if (scope === 'title') return title
  return scope === 'product' ? product : [title, product, project_name, province, city, area].join(' ')
}

/** The tenders of which one of the words tells, and that meet all else. */
export function findTenders({ tenders }: Firm, body: SentTo<'/v1/user/api/bid/get_list'>): Tender[] {
  const { query, query_scope, area_code, bidding_budget, type, sub_type } = conditionsOf(body)
  const wanted = wordsOf(query)
  // One matching word or area is enough, but the separate conditions must hold together. Area
  // codes match by prefix: "330000" is cut to "33" and takes in "330106", while "330100" is cut to
  // "3301".
  return tenders.filter(
    (tender) =>
      (!wanted.length || wanted.some((word) => alike(textsOf(tender, query_scope) ?? '').includes(word))) &&
      (!area_code.length || area_code.some((code) => liesIn(tender.area_code, code))) &&
      (!bidding_budget || isAffordable(tender.budget, bidding_budget)) &&
      (!type || tender.type === type) &&
      (!sub_type || tender.sub_type === sub_type) &&
      isWithin(tender.pub_time!, body.pub_time) &&
      isWithin(tender.update_time, body.create_time),
  )
}

/** What a law firm can do about a tender: apply to take part, once, until its deadline. */
export function tenderFlags(firm: Firm, me: Person, id: unknown): TenderFlags {
  const { tenders, bids, people, approvals } = firm
  const url_id = String(id)
  // A tender without a deadline gets Infinity, so the time check below stays open for it.
  const { sub_type, bid_deadline_time = Infinity } =
    tenders.find((each) => each.url_id === url_id) ?? refuse('该标讯不存在')
  // What was refused or taken back counts no more.
  const isApplied = approvals.some(
    ({ approve_type, status, admin_id, project_id }) =>
      approve_type === 'project_approve_bid' &&
      (status === DaiShenPi || status === YiTongGuo) &&
      rowOf(people, admin_id).lawfirm_id === me.lawfirm_id &&
      rowOf(bids, project_id).url_id === url_id,
  )
  // An application by a colleague of the same law firm counts too. Once one is pending or agreed
  // to, show_bid stays true while can_bid turns false, even after the deadline.
  const can_bid = !isApplied && sub_type === '招标' && dayjs().unix() < bid_deadline_time
  return { show_bid: isApplied || can_bid, can_bid }
}

/**
 * Searches depth first and falls through to undefined when neither a place nor its children have
 * the code.
 */
function areaName(places: Area[], code: string): string | undefined {
  for (const { code: own, name, children = [] } of places) {
    const found = own === code ? name : areaName(children, code)
    if (found) return found
  }
}

/**
 * Leaves out person_id. An unknown area shows its bare code, a typed budget such as "30-80"
 * becomes "30-80万", and an empty one stays empty.
 */
export function subscriptionRow({ places }: Firm, subscription: TenderSubscription): BidSubscription {
  const { person_id, ...row } = subscription
  const { query_scope, bidding_budget, area_code } = row
  return {
    ...row,
    query_scope_text: tenderOptions.query_scope.find(({ code }) => code === query_scope)?.name ?? '',
    area_code_list: area_code.map((code) => areaName(places, code) ?? code),
    bidding_budget_text: amounts[bidding_budget]?.[0] ?? (bidding_budget && `${bidding_budget}万`),
  }
}
