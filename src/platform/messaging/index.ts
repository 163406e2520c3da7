/*
 * Gathers the messaging modules behind one import and creates the client its importers share.
 */
import { config } from '@/config'
import { MessagingClient } from './client'

export * from './message'
export { expiredCodes, type MessagesEvent } from './client'
export type { ServiceError } from './session'

export const messaging = new MessagingClient(config.imURL, config.SDKAPPID)
