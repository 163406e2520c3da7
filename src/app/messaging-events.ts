import { $api } from '@/api'
import { config } from '@/config'
import { emit, on } from '@/platform/bus'
import {
  expiredCodes,
  messaging,
  systemAccount,
  type Message,
  type MessagesEvent,
} from '@/platform/messaging'
import { showErrorToast } from '@/platform/system'
import { useBadgeStore } from '@/store/modules/badge'
import { ownDebounce } from '@/utils/debounce'
import { removeConversationItem } from '@/utils/im-conversation-cache'
import {
  clearCurrentUserConversationStorage,
  clearImStorage,
  getImUserInfoStore,
  isFromConsultMessage,
  parseCustomMessage,
} from '@/utils/im-helper'
import { endLogin, expireLogin, getToken, isSigningIn } from '@/utils/login'
import { $reLaunch } from '@/utils/navigator'
import { showAuthService, showConsultMessage, showConsultService } from '@/utils/order-message'
import { ensureUserInfo } from '@/utils/userInfo'

declare module '@/platform/bus' {
  interface AppEvents {
    /** For the open chats. */
    'messages-received': MessagesEvent
    'messages-revoked': MessagesEvent
    /** The messaging login stands, or stands anew after a break; what came before it has passed by. */
    'messages-missed': void
    /** The user was taken out of a group, or it has ended; with the group's id. */
    'removed-from-group': string
    /** What lists of conversations show has changed: by messages, or by what the user did to a conversation. */
    'conversations-changed': void
    /** A client wrote in a consultation, which changes what the personal tab counts. */
    'consultation-received': void
  }
}

/** How long a message stays readable before the login page opens. */
const readingTime = 1500

export function initIM() {
  messaging.subscribe({
    ready() {
      void updateMyProfile()
      emit('messages-missed')
    },
    // The identity stays: with it the client signs in again.
    notReady: () => clearCurrentUserConversationStorage(),
    kickedOut: onKickedOut,
    messageReceived: onMessageReceived,
    messageRevoked: onMessageRevoked,
    error: onError,
  })
  on('conversations-changed', () => void useBadgeStore().updateMsgTotalCount())
}

/** Asks for the own status, which makes a client without a login report error 2024. */
export function getIMLoginStatus() {
  const user = getImUserInfoStore()
  if (user) messaging.getUserStatus([user.id]).catch(() => {})
}

export async function updateMyProfile() {
  const user = await ensureUserInfo()
  if (!user) return
  messaging
    .updateMyProfile({ nick: user.name, avatar: user.avatar })
    .catch((error) => console.log('更新聊天资料失败', error))
}

function onKickedOut() {
  showErrorToast('您被踢下线...')
  void $api.admin.logout()
  endLogin({ delay: readingTime })
}

/** The login itself stays; its user signs in once more. */
function onLoginExpired() {
  const token = getToken()
  showErrorToast('用户登录已过期，请重新登陆')
  setTimeout(() => {
    if (getToken() !== token || isSigningIn()) return
    clearCurrentUserConversationStorage()
    clearImStorage()
    expireLogin()
    $reLaunch({ url: '/pages/login/login' })
  }, readingTime)
}

function onError({ data: { code } }: { data: { code: number } }) {
  if (expiredCodes.includes(code)) onLoginExpired()
  const user = getImUserInfoStore()
  if (code === 2024 && user) {
    messaging.login(user.id, user.sig).then(
      () => {
        console.log('IM重新登录成功')
        refreshConversationLists()
      },
      (error) => console.log('IM重新登录失败', error),
    )
  }
}

/** What a custom message of the service's own opens over the whole screen. */
const popups: Record<string, (extension: Record<string, unknown>) => void> = {
  TYPE_SERVICE_MATE_LAWYER: showConsultMessage,
  TYPE_CONSULT_SERVICE: (extension) => showConsultService({ ...extension, tab: 1 }),
  'system-dynamic': ({ type_code, relate_id }) => {
    if (type_code === 'login_device_confirm') showAuthService({ id: relate_id })
  },
}

function openPopup(message: Message) {
  const { noticeAccounts } = config
  if (message.type !== 'TIMCustomElem') return
  if (noticeAccounts.length && !noticeAccounts.includes(message.from)) return
  const { data, extension } = parseCustomMessage(message)
  if (extension && Object.hasOwn(popups, data)) popups[data](extension)
}

const afterBurst = ownDebounce()
const refreshConversationLists = () => afterBurst(() => emit('conversations-changed'), 500)

function onSystemNotice({ payload }: Message) {
  if (!('groupProfile' in payload)) return
  const { operationType, groupProfile } = payload
  if (operationType !== 4 || groupProfile.to !== getImUserInfoStore()?.id) return
  removeConversationItem(`GROUP${groupProfile.groupID}`)
  emit('removed-from-group', groupProfile.groupID)
  refreshConversationLists()
}

export function onMessageReceived(event: MessagesEvent) {
  for (const message of event.data) {
    if (message.from === systemAccount) {
      onSystemNotice(message)
      continue
    }
    if (isFromConsultMessage(message)) emit('consultation-received')
    openPopup(message)
    refreshConversationLists()
  }
  emit('messages-received', event)
}

function onMessageRevoked(event: MessagesEvent) {
  emit('conversations-changed')
  emit('messages-revoked', event)
}
