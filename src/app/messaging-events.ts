import { $api } from '@/api'
import { config } from '@/config'
import {
  expiredCodes,
  messaging,
  systemAccount,
  type Message,
  type MessagesEvent,
} from '@/platform/messaging'
import { showErrorToast } from '@/platform/system'
import { useBadgeStore } from '@/store/modules/badge'
import { useImStore } from '@/store/modules/im'
import { useRootStore } from '@/store/modules/root'
import { removeConversationItem } from '@/utils/im-conversation-cache'
import {
  clearCurrentUserConversationStorage,
  clearImStorage,
  getImUserInfoStore,
  isFromConsultMessage,
  parseCustomMessage,
} from '@/utils/im-helper'
import { endLogin, getToken, isSigningIn } from '@/utils/login'
import { $reLaunch } from '@/utils/navigator'
import { showAuthService, showConsultMessage, showConsultService } from '@/utils/order-message'
import { getUserInfo } from '@/utils/userInfo'

/** How long a message stays readable before the login page opens. */
const readingTime = 1500

export function initIM() {
  messaging.subscribe({
    ready: onSDKReady,
    notReady: onSdkNotReady,
    kickedOut: onKickedOut,
    messageReceived: onMessageReceived,
    messageRevoked: onMessageRevoked,
    error: onError,
  })
}

/** Asks for the own status, which makes a client without a login report error 2024. */
export function getIMLoginStatus() {
  const user = getImUserInfoStore()
  if (user) messaging.getUserStatus([user.id]).catch(() => {})
}

function onSDKReady() {
  const { name = '', avatar = '' } = getUserInfo() ?? {}
  messaging.updateMyProfile({ nick: name, avatar }).catch((error) => console.log('更新聊天资料失败', error))
}

function onSdkNotReady() {
  clearCurrentUserConversationStorage()
  clearImStorage()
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
    $reLaunch({ url: '/pages/login/login' })
  }, readingTime)
}

function onError({ data: { code } }: { data: { code: number } }) {
  if (expiredCodes.includes(code)) onLoginExpired()
  const user = getImUserInfoStore()
  if (code === 2024 && user) {
    messaging.login(user.id, user.sig).then(
      () => console.log('IM重新登录成功'),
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

function refreshConversationList(message?: Message) {
  const im = useImStore()
  const page = im.conversationListPageInstance
  setTimeout(() => {
    if (im.conversationListPageInstance === page) page?.updateConversationList(message)
  }, 500)
}

function onSystemNotice({ payload }: Message) {
  if (!('groupProfile' in payload)) return
  const { operationType, groupProfile } = payload
  if (operationType !== 4 || groupProfile.to !== getImUserInfoStore()?.id) return
  removeConversationItem(`GROUP${groupProfile.groupID}`)
  refreshConversationList()
}

export function onMessageReceived(event: MessagesEvent) {
  for (const message of event.data) {
    if (message.from === systemAccount) {
      onSystemNotice(message)
      continue
    }
    if (isFromConsultMessage(message)) useRootStore().personalIndexPageInstance?.getUserProfile()
    openPopup(message)
    refreshConversationList(message)
  }
  void useBadgeStore().updateMsgTotalCount()
  useImStore().chatPageInstance?.messageReceived(event)
}

function onMessageRevoked(event: MessagesEvent) {
  const { conversationListPageInstance, chatPageInstance } = useImStore()
  event.data.forEach(() => conversationListPageInstance?.updateConversationList())
  chatPageInstance?.messageRevoked(event)
}
