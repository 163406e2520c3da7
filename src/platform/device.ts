/*
 * Works out platform, model and system from the user agent at load, and joins them with current
 * measurements on request. Browser hints may replace model and system a little later, so an early
 * getSystemInfo can still give the user agent's values.
 */
import { config } from '@/config'

type PlatformName = 'ios' | 'android'

/**
 * A configured platform wins. "Macintosh" counts as ios because iPads can present themselves as
 * Macs.
 */
export const platformName: PlatformName =
  config.platform || (/iPhone|iPad|iPod|Macintosh/.test(navigator.userAgent) ? 'ios' : 'android')

interface DeviceHints {
  model: string
  platformVersion: string
}

declare global {
  interface Navigator {
    userAgentData?: { getHighEntropyValues(names: (keyof DeviceHints)[]): Promise<DeviceHints> }
  }
}

/** The phone's name. Newer Android browsers tell it only when asked, and no longer in their user agent. */
const phone = { model: readModel(navigator.userAgent), system: readSystem(navigator.userAgent) }
navigator.userAgentData
  ?.getHighEntropyValues(['model', 'platformVersion'])
  .then(({ model, platformVersion }) => {
    // An empty model leaves both values as read from the user agent. Trailing zeros go: "14.0.0"
    // becomes "14", while "6.5" stays.
    if (model) Object.assign(phone, { model, system: `Android ${platformVersion.replace(/(\.0)+$/, '')}` })
  })
  .catch(console.error)

interface SystemInfo {
  platform: PlatformName
  model: string
  system: string
  windowWidth: number
  windowHeight: number
  statusBarHeight: number
  safeAreaInsets: { top: number; right: number; bottom: number; left: number }
}

export function getSystemInfo(): SystemInfo {
  const { clientWidth, clientHeight } = document.querySelector('#app') ?? document.documentElement
  const safeAreaInsets = readInsets()
  return {
    platform: platformName,
    ...phone,
    windowWidth: clientWidth,
    windowHeight: clientHeight,
    statusBarHeight: safeAreaInsets.top,
    safeAreaInsets,
  }
}

/** Android browsers name the model after the system, or hide it behind a single letter. */
function readModel(agent: string) {
  // "Android 9; MI 6" gives "MI 6". The lone "K" is too short, and the second pattern skips Linux,
  // so "Android" remains; an iPhone gives "iPhone".
  const model = /Android[^;)]*; ([^;)]{2,})/.exec(agent) ?? /^[^(]*\((?!Linux)([^;)]+)/.exec(agent)
  return model?.[1] ?? 'Android'
}

function readSystem(agent: string) {
  // "OS 17_5" becomes "OS 17.5"; without a digit after the name, the platform name stands in.
  return /(?:Android|OS) ([\d._]+)/.exec(agent)?.[0].replaceAll('_', '.') ?? platformName
}

function readInsets() {
  const style = getComputedStyle(document.documentElement)
  // An unset property parses to NaN, which becomes 0.
  const inset = (side: string) => parseFloat(style.getPropertyValue(`--safe-area-${side}`)) || 0
  return { top: inset('top'), right: inset('right'), bottom: inset('bottom'), left: inset('left') }
}

export function vibrate(milliseconds = 15) {
  navigator.vibrate?.(milliseconds)
}
