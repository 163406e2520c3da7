import type { Person } from '../records/people.ts'

/** What a client hears as soon as a lawyer has taken his question. */
export const greeting = ({ name }: Person) => `您好，我是${name}律师，已接到您的咨询，请稍等。`
