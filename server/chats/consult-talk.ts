import dayjs from 'dayjs'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import { textLetter, type Letter } from './letter.ts'

/** What a client hears as soon as a lawyer has taken his question. */
export const greeting = ({ name }: Person) => `您好，我是${name}律师，已接到您的咨询，请稍等。`

/** How the consultations began that lawyers have taken. */
export const consultTalk = ({ consultations, clients, people }: Firm): Letter[] =>
  consultations.flatMap(({ client_id, taker_id, createtime, question }) => {
    const client = clients.find(({ id }) => id === client_id)!
    const lawyer = people.find(({ id }) => id === taker_id)
    const age = dayjs().diff(dayjs.unix(createtime), 'minute')
    return lawyer
      ? [
          textLetter(client.name, lawyer.name, age, question),
          textLetter(lawyer.name, client.name, age - 3, greeting(lawyer)),
        ]
      : []
  })
