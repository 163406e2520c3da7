import { config } from '@/config'
import { on } from './bus'
import { onDeviceMessage } from './device-link'
import { openOutside } from './outside'

let waiting = location.search
let handedBack: object[] | undefined

if (waiting) history.replaceState(history.state, '', location.pathname)

/** What the app was started with, such as "?orderId=7"; it is reported once. */
export function takeLaunchArguments(): string {
  const text = waiting
  waiting = ''
  return text
}

/** Opens the companion in WeChat, where the user picks files of chats. */
export function launchCompanion(query = '') {
  openOutside(`${config.companionURL}?${query}`)
}

onDeviceMessage('companion', ({ callbackFileListOnWxMessage }) => {
  handedBack = callbackFileListOnWxMessage
  // This is a return to the app, also when the companion's window stands beside it.
  if (!document.hidden) document.dispatchEvent(new Event('visibilitychange'))
})

on('login-ended', () => (handedBack = undefined))

/** The stored files that the companion has handed back, once; nothing when it did not bring the user here. */
export function takeHandedBackFiles(): object[] | undefined {
  const files = handedBack
  handedBack = undefined
  return files
}
