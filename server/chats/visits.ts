/*
 * Turns a dialog of the online desk into two shapes, a row for the list and a short look back at
 * an earlier visit. Both read the start and end from the dialog's visit, so they may only be given
 * dialogs that have one.
 */
import type { EarlierVisit } from '../../src/api/consult.ts'
import type { VisitRecord } from '../../src/api/dialog.ts'
import type { Firm } from '../firm.ts'
import type { Dialog } from '../records/dialogs.ts'
import { conversationRecord, messagesIn, previewOf } from './conversations.ts'

/** A visit as a row of the online desk. */
export function visitRecord(firm: Firm, dialog: Dialog): VisitRecord {
  // The unread count and last message come from the conversation record, so the row agrees with
  // it.
  const { id, user_profile, last_message, unread_count } = conversationRecord(firm, dialog)
  const { start, end, source } = dialog.visit!
  return {
    id,
    dialog_id: id,
    user_profile: user_profile!,
    source,
    message: last_message ? { msg: last_message.message_for_show, last_time: last_message.last_time } : null,
    unread_count,
    start_time_int: start,
    end_time_int: end,
  }
}

export function earlierVisit(firm: Firm, dialog: Dialog): EarlierVisit {
  const { id, account, visit } = dialog
  // May find nobody, and then service_profile stays undefined.
  const agent = firm.people.find((person) => String(person.id) === account)
  return {
    id,
    dialog_id: id,
    create_time: visit!.start,
    end_time: visit!.end,
    service_profile: agent && { nick: agent.name },
    message: messagesIn(firm, dialog)
      .slice(0, 3)
      .map((message) => ({ id: message.sequence, nickname: message.nick, msg: previewOf(message) })),
  }
}
