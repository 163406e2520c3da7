/*
 * Holds the tabs as one reactive list and opens the shell page on one of them. An address is
 * matched to a tab by its `pagePath`, and only the tab's key travels on, as the `tabKey` of
 * `/pages/index/index`. The badges and `tabbarShown` are module state, so all importers see the
 * same values.
 */
import { reactive, shallowRef } from 'vue'
import { pageUrl } from '@/platform/pages'
import { $navigateTo, $reLaunch } from './navigator'

export const INFORMATION = 'INFORMATION'
export const CASE = 'CASE'
export const AI = 'AI'
export const CONTACTS = 'CONTACTS'
export const PERSONAL = 'PERSONAL'

/**
 * `as const` keeps the literal texts from widening to `string`; `TabKey` is derived from them.
 */
export const tabBarKeyList = [INFORMATION, CASE, AI, CONTACTS, PERSONAL] as const
export type TabKey = (typeof tabBarKeyList)[number]

export interface Tab {
  key: TabKey
  /** Recognises the tab in an address. */
  pagePath: string
  name: string
  icon: `/${string}`
  activeIcon: `/${string}`
  badge?: { value: number; isDot: boolean; position?: { top: string; left: string } }
}

/**
 * The key names the icon files: `CASE` gives `/static/tabbar-icon/tabbar-case-icon.png`, and the
 * active one has `-active` before `.png`.
 */
const tab = (key: TabKey, pagePath: string, name: string, badge?: Tab['badge']): Tab => {
  const icon = `/static/tabbar-icon/tabbar-${key.toLowerCase()}-icon` as const
  return { key, pagePath, name, icon: `${icon}.png`, activeIcon: `${icon}-active.png`, badge }
}

/** Shared by everything that shows a tab bar. */
export const tabBarList: Tab[] = reactive([
  tab(INFORMATION, 'pages/information/index', '消息', {
    value: 0,
    isDot: false,
    position: { top: '-10rpx', left: '30rpx' },
  }),
  tab(CASE, 'pages/case/index', '案件'),
  tab(AI, 'pages/ai/index', 'Tibo助手'),
  tab(CONTACTS, 'pages/contacts/internal-contacts/internal-contacts', '通讯录'),
  tab(PERSONAL, 'pages/personal/index', '我的', { value: 0, isDot: true }),
])

/** Opens the shell on the tab whose own address is given. */
export function switchTab({ url, isReLaunch = false }: { url: string; isReLaunch?: boolean }) {
  // The path may stand anywhere in the address, so a leading slash or a query does not matter; an
  // address of no tab opens nothing.
  const key = tabBarList.find(({ pagePath }) => url.includes(pagePath))?.key
  if (!key) return
  const open = isReLaunch ? $reLaunch : $navigateTo
  open({ url: pageUrl('/pages/index/index', { tabKey: key }) })
}

export const tabbarShown = shallowRef(true)
export const showTabbar = () => void (tabbarShown.value = true)
export const hideTabbar = () => void (tabbarShown.value = false)

export const $TabBar = {
  INFORMATION,
  CASE,
  AI,
  CONTACTS,
  PERSONAL,
  tabBarKeyList,
  tabBarList,
  switchTab,
  showTabbar,
  hideTabbar,
} as const
