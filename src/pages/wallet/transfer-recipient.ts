import type { Colleague } from '@/api/common'

/** Somebody who gets money, once an amount was typed. */
export interface TransferRecipient extends Colleague {
  money?: string | number
}

/** Hands the recipients back to the page on which they were chosen. */
export const recipientsEvent = 'transfer-recipients'
