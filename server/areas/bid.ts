/*
 * Answers searches for tenders and keeps each person's subscriptions to search conditions.
 * Subscriptions of everybody share one array, so each call narrows it with ownRows first, and
 * nobody reaches another's by id.
 */
import { refuse } from '../answer.ts'
import { nextId, ownRows, paged, remove, rowOf, type Calls } from '../area.ts'
import { conditionsOf, findTenders, subscriptionRow, tenderFlags, tenderOptions } from '../rules/tenders.ts'

/**
 * Counted per person: with ten of his own, the next is refused.
 */
const mostSubscriptions = 10

export const calls: Calls = {
  '/v1/user/api/bid/get_area_tree': (_, { firm }) => firm.places,
  '/v1/user/api/bid/get_option_list': () => tenderOptions,
  '/v1/user/api/bid/get_list'(body, { firm }) {
    const { rows, total } = paged(findTenders(firm, body), body)
    return { list: rows, total }
  },
  '/v1/user/api/bid/detail': ({ url_id }, { firm, me }) => tenderFlags(firm, me, url_id),

  '/v1/user/api/bid/get_subscribe_list': (_, { firm, me }) =>
    ownRows(firm.tenderSubscriptions, me).map((each) => subscriptionRow(firm, each)),
  '/v1/user/api/bid/detail_subscribe': ({ id }, { firm, me }) =>
    subscriptionRow(firm, rowOf(ownRows(firm.tenderSubscriptions, me), id)),
  '/v1/user/api/bid/add_subscribe'(body, { firm, me }) {
    const { tenderSubscriptions } = firm
    if (ownRows(tenderSubscriptions, me).length >= mostSubscriptions) refuse('订阅数量已达上限')
    const conditions = conditionsOf(body)
    // Checked after conditionsOf, so it is the query as worked out there that must not be empty.
    if (!conditions.query) refuse('请输入关键词')
    // Put in front, which is what makes the list show the newest first.
    tenderSubscriptions.unshift({ id: nextId(), person_id: me.id, ...conditions })
  },
  '/v1/user/api/bid/edit_subscribe'(body, { firm, me }) {
    const subscription = rowOf(ownRows(firm.tenderSubscriptions, me), body.id)
    const conditions = conditionsOf(body)
    if (!conditions.query) refuse('请输入关键词')
    // Changes the row in place, so an edited subscription keeps its position.
    Object.assign(subscription, conditions)
  },
  '/v1/user/api/bid/del_subscribe': ({ id }, { firm, me }) =>
    remove(firm.tenderSubscriptions, rowOf(ownRows(firm.tenderSubscriptions, me), id)),
}
