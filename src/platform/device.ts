import { config } from '@/config'

type PlatformName = 'ios' | 'android'

export const platformName: PlatformName =
  config.platform || (/iPhone|iPad|iPod|Macintosh/.test(navigator.userAgent) ? 'ios' : 'android')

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
    model: readModel(navigator.userAgent),
    system: /(?:Android|OS) ([\d._]+)/.exec(navigator.userAgent)?.[0].replaceAll('_', '.') ?? platformName,
    windowWidth: clientWidth,
    windowHeight: clientHeight,
    statusBarHeight: safeAreaInsets.top,
    safeAreaInsets,
  }
}

/** Android browsers name the model after the system, or hide it behind a single letter. */
function readModel(agent: string) {
  const model = /Android[^;)]*; ([^;)]{2,})/.exec(agent) ?? /^[^(]*\((?!Linux)([^;)]+)/.exec(agent)
  return model?.[1] ?? 'Android'
}

function readInsets() {
  const style = getComputedStyle(document.documentElement)
  const inset = (side: string) => parseFloat(style.getPropertyValue(`--safe-area-${side}`)) || 0
  return { top: inset('top'), right: inset('right'), bottom: inset('bottom'), left: inset('left') }
}

export function vibrate(milliseconds = 15) {
  navigator.vibrate?.(milliseconds)
}
