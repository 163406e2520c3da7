import type { MessageRecord } from '@/api/chat-record'
import { isQuotable } from './message-elements'

/** Seconds in which a message can be taken back; afterwards it can only be deleted. */
const revocable = 120

type Rule = (message: MessageRecord, self: string) => boolean

/** It never left this phone. */
export const hasFailed = ({ status }: MessageRecord) => status === 'fail'

const age = ({ time }: MessageRecord) => Date.now() / 1000 - time

const rules = {
  copy: ({ type }) => type === 'TIMTextElem',
  delete: (message) => hasFailed(message) || age(message) > revocable,
  quote: (message) => !hasFailed(message) && isQuotable(message),
  revoke: (message, self) => !hasFailed(message) && age(message) < revocable && message.from === self,
} satisfies Record<string, Rule>

export type MessageAction = keyof typeof rules

export const actionLooks: Record<MessageAction, { icon: GlyphName; label: string }> = {
  copy: { icon: 'icon-ri-file-copy-fill', label: '复制' },
  delete: { icon: 'icon-ri-delete-bin-4-fill', label: '删除' },
  quote: { icon: 'icon-ri-chat-quote-fill', label: '引用' },
  revoke: { icon: 'icon-ri-reply-fill', label: '撤回' },
}

const allActions = Object.keys(rules) as MessageAction[]

/** What can be done with a message now; the user is named by his messaging account. */
export const actionsFor = (message: MessageRecord, self = '', offered = allActions) =>
  offered.filter((action) => (rules[action] as Rule)(message, self))
