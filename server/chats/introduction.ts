import type { PersonalCard } from '../../src/api/chat-record.ts'
import { rowOf, type Caller } from '../area.ts'
import type { Firm } from '../firm.ts'
import { branchOf } from '../rules/organisation.ts'
import type { Person } from '../records/people.ts'

export function personalCard(firm: Firm, person: Person): PersonalCard {
  const { id, name, avatar, mobile, lawfirm_id, department_id, expertise_names, practice_year } = person
  return {
    id,
    avatar,
    nickname: name,
    mobile,
    province_city: branchOf(firm, department_id).province_city,
    lawfirm_name: rowOf(firm.lawfirms, lawfirm_id).name,
    expertise_names,
    practice_year,
  }
}

/** What a client hears as soon as a lawyer has taken his question. */
export const greeting = ({ name }: Person) => `您好，我是${name}律师，已接到您的咨询，请稍等。`

/** The chat with a client whom the caller has taken begins with what he asked, if he did, and the lawyer's card. */
export function introduce({ firm, me, messaging }: Caller, client_id: number, question?: string) {
  const [client, lawyer] = [String(client_id), String(me.id)]
  const chat = { conversationType: 'C2C' } as const
  if (question)
    messaging.post({ ...chat, from: client, to: lawyer, type: 'TIMTextElem', payload: { text: question } })
  const extension = JSON.stringify(personalCard(firm, me))
  messaging.post({
    ...chat,
    from: lawyer,
    to: client,
    type: 'TIMCustomElem',
    payload: { data: 'personal', description: '[联系人]', extension },
  })
}
