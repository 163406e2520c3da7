import { $api } from '@/api'
import { setAppBadge } from '@/platform/badge'
import { onDeviceMessage } from '@/platform/device-link'
import { takeLaunchArguments } from '@/platform/launch'
import { pageUrl } from '@/platform/pages'
import { reload } from '@/platform/reload'
import { onChangeElsewhere } from '@/platform/storage'
import { useAppStore } from '@/store/modules/app'
import { useRootStore } from '@/store/modules/root'
import { getToken } from '@/utils/login'
import { $navigateTo } from '@/utils/navigator'
import { fakeSleep } from '@/utils/plain'
import { setupRouterIntercept } from '@/utils/router-intercept'
import { updateBadgeCount } from '@/utils/system-badge-helper'
import { findToDo } from '@/utils/to-do'
import { getUserInfo } from '@/utils/userInfo'
import { getIMLoginStatus, initIM, updateMyProfile } from './messaging-events'
import { handlePush, pushInfoArray } from './push'
import { checkUnreadRemind, setToDoRead } from './reminders'

/** The first marker in the launch arguments decides; its value is everything after it. */
const deepLinks = [
  { marker: '?orderId=', url: (order_id: string) => pageUrl('/pages/order/order-info', { order_id }) },
  { marker: '?payment_id=', url: (id: string) => pageUrl('/pages/payment/detail', { id }) },
  { marker: '?task_id=', url: (id: string) => pageUrl('/pages/order/task-detail', { id }) },
]

export function launch() {
  onDeviceMessage('push', handlePush)
  initIM()
  setupRouterIntercept()
  useRootStore().setAppFn({ name: 'appCheckRemind', fn: checkUnreadRemind })
  useRootStore().setAppFn({ name: 'appOpenDeepLink', fn: openDeepLink })
  useAppStore().getSafeArea()
  // All windows share one login; this one's pages belong to the former.
  onChangeElsewhere('token', reload)
  document.addEventListener('visibilitychange', () => (document.hidden ? hide() : show()))
  // Only a call without an answer shows that a line is dead.
  setInterval(() => document.hidden || getIMLoginStatus(), 30_000)
  void show()
}

async function show() {
  if (getToken()) {
    if (!getUserInfo()) void updateMyProfile()
    await fakeSleep(1000)
    await markFirstPushRead()
    checkUnreadRemind()
    updateBadgeCount()
  }
  getIMLoginStatus()
  setLoginStatus(1)
}

function hide() {
  if (getToken()) updateBadgeCount()
  else setAppBadge(0)
  setLoginStatus(0)
}

/** Of the pushes that led back to the app, only the first is marked read, and only a to-do has such a mark. */
async function markFirstPushRead() {
  const [first] = pushInfoArray.splice(0)
  if (findToDo(first?.type_code ?? '')) await setToDoRead(first.id)
}

/** Each shell calls it as it opens, so a link that came while nobody was signed in waits for the sign-in. */
function openDeepLink() {
  const text = takeLaunchArguments()
  const link = deepLinks.find(({ marker }) => text.includes(marker))
  const [, value, more] = link ? text.split(link.marker) : []
  if (link && value && more === undefined) $navigateTo({ url: link.url(value) })
}

/** 1 online, 0 offline. */
const setLoginStatus = (status: 0 | 1) => void $api.user.setLoginStatus({ status })
