import type { Draft, Message, MessageType, Profile } from './message'
import { startSession, type EventName, type ServiceError, type Session } from './session'

export type MessagesEvent = { data: Message[] }

interface MessagingHandlers {
  /** The login stands, also anew after a break of the line. */
  ready: () => void
  /** The service has ended the login. */
  notReady: () => void
  /** The account is in use elsewhere. */
  kickedOut: () => void
  messageReceived: (event: MessagesEvent) => void
  messageRevoked: (event: MessagesEvent) => void
  error: (event: { data: ServiceError }) => void
}

const notLoggedIn = { code: 2024, message: '尚未登录' }
/** The signature is no longer accepted. */
export const expiredCodes = [20002, 70001]

/** The messaging service's client: one login at a time. A login that was replaced reports nothing any more. */
export class MessagingClient {
  private handlers?: MessagingHandlers
  private session?: Session
  private userID = ''
  private profile: Profile = { nick: '', avatar: '' }

  constructor(
    private readonly address: string,
    private readonly appId: number,
  ) {}

  subscribe(handlers: MessagingHandlers) {
    this.handlers = handlers
  }

  async login(userID: string, userSig: string) {
    this.logout()
    const credentials = { appId: this.appId, userID, userSig }
    this.userID = userID
    this.session = startSession(this.address, credentials, (event, data) => this.report(event, data))
    await this.session.loggedIn
  }

  logout(reason?: ServiceError) {
    this.session?.close(reason)
    this.session = undefined
  }

  async updateMyProfile(profile: Profile) {
    await this.call('updateProfile', profile)
    this.profile = profile
  }

  getUserStatus(userIDs: string[]) {
    return this.call<{ userID: string; online: boolean }[]>('getStatus', userIDs)
  }

  createMessage<T extends MessageType>({ cloudCustomData = '', ...draft }: Draft<T>): Message<T> {
    const time = Math.floor(Date.now() / 1000)
    const random = Math.floor(Math.random() * 2 ** 32)
    return {
      ...draft,
      ...this.profile,
      ID: `${this.userID}-${time}-${random}`,
      conversationID: draft.conversationType + draft.to,
      from: this.userID,
      flow: 'out',
      time,
      sequence: 0,
      random,
      status: 'unSend',
      cloudCustomData,
      isRevoked: false,
    } as Message<T>
  }

  /** Gives the message as the service keeps it. */
  sendMessage<T extends MessageType>(message: Message<T>) {
    return this.call<Message<T>>('send', message)
  }

  private async call<Answer>(name: string, body: unknown): Promise<Answer> {
    // Whoever hears of it may log in again, and the call goes out with that login.
    if (!this.session) this.handlers?.error({ data: notLoggedIn })
    if (!this.session) throw notLoggedIn
    return this.session.call<Answer>(name, body)
  }

  private report(event: EventName, data: unknown) {
    const failure = event === 'error' ? (data as ServiceError) : undefined
    if (event === 'ready') this.profile = data as Profile
    if (event === 'notReady' || event === 'kickedOut') this.logout()
    if (failure && expiredCodes.includes(failure.code)) this.logout(failure)
    this.handlers?.[event]({ data } as never)
  }
}
