import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import { consultations } from '../seed/requests.ts'
import { textLetter, type Letter } from './letter.ts'

/** What a client hears as soon as a lawyer has taken his question. */
export const greeting = ({ name }: Person) => `您好，我是${name}律师，已接到您的咨询，请稍等。`

/** How the consultations began that lawyers have taken. */
export const consultTalk = ({ people }: Firm): Letter[] =>
  consultations.flatMap(([client, age, , question, taker_id]) => {
    const lawyer = people.find(({ id }) => id === taker_id)
    return lawyer
      ? [
          textLetter(client, lawyer.name, age, question),
          textLetter(lawyer.name, client, age - 3, greeting(lawyer)),
        ]
      : []
  })
