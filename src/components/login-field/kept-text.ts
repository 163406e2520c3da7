/** What a field keeps of a typed or pasted text. */
export const digits = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** Autofill may bring the country code. */
export const nationalNumber = (text: string) => digits(text.replace(/^\s*(\+|00)86/, '')).slice(0, 11)
