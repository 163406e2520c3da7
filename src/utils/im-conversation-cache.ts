// Nothing fills these lists: the conversations come from the service each time.
import type { ConversationRecord } from '@/api/chat-record'
import { storage } from '@/platform/storage'
import { getImUserInfoStore } from './im-helper'
import {
  KX_IM_CONVERSATION_CONSULT_LIST_STORAGE_NAME,
  KX_IM_CONVERSATION_LAWYER_LIST_STORAGE_NAME,
  KX_IM_CONVERSATION_LIST_STORAGE_NAME,
  KX_IM_CONVERSATION_SERVICE_LIST_STORAGE_NAME,
} from './im-storage-keys'

/**
 * Ids are compared as text, so 4 finds "4".
 */
type Id = string | number

/** A stored list of the signed-in user. */
function listAt(name: string) {
  // Built anew at each call, so that the lists follow whoever is signed in at that moment.
  const key = () => `${name}_${getImUserInfoStore()?.id}`
  return {
    get: () => storage.get<ConversationRecord[]>(key()) ?? [],
    set: (rows: ConversationRecord[]) => storage.set(key(), rows),
  }
}

const users = listAt(KX_IM_CONVERSATION_LIST_STORAGE_NAME)
const consults = listAt(KX_IM_CONVERSATION_CONSULT_LIST_STORAGE_NAME)
const services = listAt(KX_IM_CONVERSATION_SERVICE_LIST_STORAGE_NAME)

export const { get: getCurrentUserConversationListStorage, set: setCurrentUserConversationListStorage } =
  users
export const { get: getCurrentConsultConversationStorage, set: setCurrentConsultConversationStorage } =
  consults
export const { get: getCurrentServiceConversationStorage, set: setCurrentServiceConversationStorage } =
  services
/**
 * This key carries no user id, unlike the other three, so the list does not change with the user.
 */
export const getCurrentLawyerConversationStorage = () =>
  storage.get<ConversationRecord[]>(KX_IM_CONVERSATION_LAWYER_LIST_STORAGE_NAME) ?? []

/**
 * Any kind other than these two, also a missing one, means the general list.
 */
function listOfKind(kind?: string) {
  if (kind === 'service') return services
  return kind === 'connection' ? consults : users
}

export const handleGetStorage = (kind?: string) => listOfKind(kind).get()

const isOf = (id: Id) => (row: ConversationRecord) => String(row.conversation_id) === String(id)

function change(list: typeof users, id: Id, fields: Partial<ConversationRecord>) {
  const rows = list.get()
  const row = rows.find(isOf(id))
  // An unknown id writes nothing, so an edit cannot create a row.
  if (!row) return
  // Changes the row inside `rows`, which is then stored as a whole.
  Object.assign(row, fields)
  list.set(rows)
}

/** Moves a conversation to the top; below the pinned ones unless it is one of them. */
export function moveToTopConversation(id: Id) {
  const rows = users.get()
  const moved = rows.find(isOf(id))
  if (!moved) return
  // Comparing by identity works because both come from the same read.
  const others = rows.filter((row) => row !== moved)
  // With A and B pinned, moving 4 in A B C 4 gives A B 4 C. A pinned row skips this step and lands
  // first.
  const pinned = moved.is_pinned ? [] : others.filter((row) => row.is_pinned)
  users.set([...pinned, moved, ...others.filter((row) => !pinned.includes(row))])
}

/**
 * The service list is left as it is.
 */
export function removeConversationItem(id: Id) {
  for (const list of [users, consults]) {
    const rows = list.get()
    // Writes only a list that holds the conversation.
    if (rows.some(isOf(id))) list.set(rows.filter((row) => !isOf(id)(row)))
  }
}

export const updateConversationPinned = (id: Id, is_pinned: 0 | 1, kind?: string) =>
  change(listOfKind(kind), id, { is_pinned })

export const updateConversationRemark = (id: Id, remark: string) => change(users, id, { remark })

export function updateConversationUnreadCount(id: Id, unread_count: number) {
  // An empty id or 0 is ignored.
  if (id) change(users, id, { unread_count })
}
