import { digits } from '@/utils/plain'

/** Autofill may bring the country code. */
export const nationalNumber = (text: string) => digits(text.replace(/^\s*(\+|00)86/, '')).slice(0, 11)
