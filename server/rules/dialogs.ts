/*
 * Supplies a fresh conversation, unread, unpinned and visible, and a mobile number made up from a
 * client's id.
 */
import type { Dialog } from '../records/dialogs.ts'

export const newDialog = (
  id: number,
  dialog: Pick<Dialog, 'account' | 'type' | 'peer' | 'visit'>,
): Dialog => ({
  id,
  remark: '',
  pinned: false,
  read: 0,
  marked: 0,
  hidden: 0,
  deleted: 0,
  ...dialog,
})

/**
 * Eleven digits come out only for an id of four.
 */
export const visitorMobile = (client_id: number) => `1370000${client_id}`
