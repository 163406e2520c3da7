/*
 * Answers the calls that list consultations, count them and show the chats that belong to them.
 * Each call first narrows the firm's consultations to the caller's view, either what he may see or
 * what he has taken, and then counts the rows or passes them to paged. The state is not a field of
 * its own but is worked out from taker_id and is_over, so lists and totals agree on it.
 */
import { paged, rowOf, timeText, type Calls } from '../area.ts'
import { conversationRecord, dialogWith } from '../chats/conversations.ts'
import type { Firm } from '../firm.ts'
import type { Consultation } from '../records/requests.ts'
import type { Person } from '../records/people.ts'

/**
 * Indexed by the number from stateOf, so the order of the texts has to follow it.
 */
const stateTexts = ['未接单', '咨询中', '已结束']
/**
 * Being over outweighs being taken: with is_over set the state is 2 even if taker_id is 0.
 */
const stateOf = ({ taker_id, is_over }: Consultation) => (is_over ? 2 : taker_id ? 1 : 0)

/** A lawyer sees what waits and what is his; the overview shows all. */
const visibleTo = ({ consultations }: Firm, { id }: Person, source: unknown) =>
  consultations.filter(({ taker_id }) => source !== 'lawyer' || [0, id].includes(taker_id))

const ownOnes = ({ consultations }: Firm, { id }: Person) =>
  consultations.filter(({ taker_id }) => taker_id === id)

/**
 * A key without rows still gets a 0. A row whose key is not among the keys counts in 'all' alone,
 * so the parts may add up to less.
 */
const countBy = (rows: Consultation[], keys: string[], keyOf: (row: Consultation) => string) =>
  Object.fromEntries([
    ['all', rows.length],
    ...keys.map((key) => [key, rows.filter((row) => keyOf(row) === key).length]),
  ]) as Record<string, number>

export const calls: Calls = {
  '/v1/im/api/dialog/customer_service_list_total': ({ source }, { firm, me }) =>
    countBy(visibleTo(firm, me, source), ['0', '1', '2'], (row) => String(stateOf(row))),
  '/v1/im/api/dialog/customer_service_list'({ source, state, ...body }, { firm, me }) {
    // Without a state the list is empty, since Number(undefined) is NaN and equals no state.
    const rows = visibleTo(firm, me, source).filter(
      (row) => state === 'all' || stateOf(row) === Number(state),
    )
    return paged(rows, body, (row) => ({
      id: row.id,
      state: stateOf(row),
      state_text: stateTexts[stateOf(row)],
      avatar: '',
      nickname: rowOf(firm.clients, row.client_id).name,
      question_message: row.question,
      category: row.category,
      createtime_text: timeText(row.createtime),
      admin_name: row.taker_id ? rowOf(firm.people, row.taker_id).name : '',
    }))
  },

  '/v1/im/api/dialog/service_dialog_list_total': (_, { firm, me }) =>
    countBy(ownOnes(firm, me), ['SERVICE', 'LAWSERVICE'], ({ kind }) => kind),
  '/v1/im/api/dialog/service_dialog_list'({ type, ...body }, { firm, me }) {
    const rows = ownOnes(firm, me).filter(({ kind }) => !type || type === 'all' || type === kind)
    return paged(rows, body, (row) => ({
      id: row.id,
      user: { avatar: '', nick: rowOf(firm.clients, row.client_id).name },
      state: stateOf(row),
      state_text: stateTexts[stateOf(row)],
      question_message: row.question,
      category: row.category,
      first_send_time: row.createtime,
    }))
  },
  /** The chats of the caller's consultations, each under the consultation's id, whoever wrote last first. */
  '/v1/im/api/dialog/dialog_list'(body, { firm, me }) {
    const rows = ownOnes(firm, me).map(({ id, client_id, question, createtime }) => {
      const record = conversationRecord(firm, dialogWith(firm, String(me.id), 'C2C', String(client_id)))
      // Stands in for the last message of a chat without any, so that the sort below has a
      // last_time for it.
      const asked = { nick: '', message_for_show: question, last_time: createtime }
      // The id has to follow the spread, or the id of the record would win.
      return { ...record, id, last_message: record.last_message ?? asked }
    })
    // Sorted before paging, as a page is cut from the finished order; map has made a new array, so
    // the firm's own stays as it was.
    rows.sort((one, other) => other.last_message.last_time - one.last_message.last_time)
    return paged(rows, body)
  },
}
