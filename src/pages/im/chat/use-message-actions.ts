/*
 * Turns a message row into the list of actions that its bubble offers, each with its looks and a
 * function to run. Deleting and revoking go through a question first, then through a submission to
 * the server, and the row changes only once that is done. Copying and quoting act at once.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ConversationRecord, MessageRecord } from '@/api/chat-record'
import { copyText } from '@/platform/outside'
import { getImUserInfoStore } from '@/utils/im-helper'
import { useSubmission } from '@/utils/mixins/use-submission'
import type { PageToast } from '@/utils/page-toast'
import type { Chat } from '../components/chat-host'
import { actionLooks, actionsFor, hasFailed, type MessageAction } from '../components/message-actions'

interface Options {
  conversation: Readonly<Ref<Pick<ConversationRecord, 'type'>>>
  toast: Readonly<Ref<PageToast | null>>
  /** Where messages can be quoted. */
  quote?: Chat['quote']
  ask: (question: { content: string; onOk: () => unknown }) => void
  drop: (row: MessageRecord) => void
  /** All that there are, unless the page names its own. */
  offered?: MessageAction[]
}

/** Milliseconds in which a deleted message makes room. */
const leavingTime = 300

/**
 * The sequence stands in where message_id is null or undefined; quotes are compared by the same ID
 * that the server is sent.
 */
const serverId = ({ message_id, sequence }: MessageRecord) => message_id ?? String(sequence)

/** What the bubble over a pressed message does. */
export function useMessageActions({ conversation, toast, quote, ask, drop, offered }: Options) {
  const { submit } = useSubmission(toast)

  /** A quote of the message has lost its ground. */
  function endQuote(row: MessageRecord) {
    if (quote?.value && serverId(quote.value) === serverId(row)) quote.value = undefined
  }

  // The quote ends at once, but the row stays in the list for 300 ms, marked as leaving, before
  // drop takes it out.
  function leave(row: MessageRecord) {
    endQuote(row)
    row.isDeleting = true
    setTimeout(() => drop(row), leavingTime)
  }

  function remove(row: MessageRecord) {
    // A failed message leaves without a call to the server.
    if (hasFailed(row)) return leave(row)
    const body = { message_ids: [serverId(row)], type: conversation.value.type }
    void submit(() => $api.chats.delMessage(body), {
      busy: '删除中',
      done: () => leave(row),
    })
  }

  function revoke(row: MessageRecord) {
    const body = { message_id: serverId(row), type: conversation.value.type }
    void submit(() => $api.chats.revokeMessage(body), {
      busy: '撤回中',
      // The row stays in its place and is only marked; void keeps the assignment's value from
      // being returned.
      done: () => void (row.is_revoked = true),
    })
  }

  const actions: Record<MessageAction, (row: MessageRecord) => unknown> = {
    copy: ({ payload }) => copyText(payload.text ?? ''),
    // Does nothing where the page has passed no quote.
    quote: (row) => quote && void (quote.value = row),
    delete: (row) => ask({ content: '您确定删除这条消息吗', onOk: () => remove(row) }),
    revoke: (row) => ask({ content: '您确定撤回这条消息吗', onOk: () => revoke(row) }),
  }

  // The user's ID is read anew for each row, so the actions follow the current login.
  const actionsOn = (row: MessageRecord) =>
    actionsFor(row, getImUserInfoStore()?.id, offered).map((action) => ({
      ...actionLooks[action],
      run: () => actions[action](row),
    }))

  return { actionsOn }
}
