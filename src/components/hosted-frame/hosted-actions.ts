/** What a hosted page has posted; its fields can hold anything. */
export interface HostedMessage {
  action: string
  [field: string]: unknown
}

/** What the app does for a hosted page, by the names that the page posts. */
export type HostedActions = Record<string, (message: HostedMessage) => unknown>
