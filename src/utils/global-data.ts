import type { PushPayload } from './push-payload'

/** A matched consultation that waits for the next page that shows it; that page empties the slot. */
export const globalData: { IM_SERVICE_MATE_LAWYER_DATA?: PushPayload } = {}
